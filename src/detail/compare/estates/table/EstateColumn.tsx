/*
 * Draws what stands in a column of the estate comparison: the card at its head and the value in
 * each parameter row. The card sends its taps straight to the comparison model, while a value gets
 * its estate and a callback as props. Empty texts from the wording helpers turn into grey
 * placeholders in `Price`. Sizes come from `CELL`, from which `estateRows` also reckons the height
 * of a row, so drawing and reckoning have to change together.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Cover } from '#/ui/row/Cover';
import { labelled, withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { PinBadge, RemoveButton } from '../../controls';
import type { EstateComparisonInfoModel } from './EstateComparisonInfo.model';
import { CELL } from './estateRows';
import { type DetailedEstate, getSellStateDesc, houseTypeTexts, noneOf, type Parameter } from './parameters';

/** No other text makes a tag. */
const TAG_COLORS = new Map<string | undefined, string>([
  ['待售', CColor.CommonRed],
  ['商业', '#A9DDE7'],
  ['别墅', CColor.CommonGreen],
  ['住宅', CColor.CommonOrgin],
  ['在售', CColor.CommonPurple],
  ['售罄', CColor.CommonGray],
]);

interface CardProps {
  comparison: EstateComparisonInfoModel;
  estate: DetailedEstate;
}

/**
 * An observer, since it reads `comparison.pinned` while drawing and has to follow a pin. The
 * remove and pin buttons stand beside the large tap area, not inside it, which keeps their presses
 * apart from opening the estate.
 */
export const EstateCard = observer(function EstateCard({ comparison, estate }: CardProps) {
  // Compared by identity: `pinned` is the object at the head of `data`, so a copy of the estate
  // would not count as pinned.
  const isPinned = estate === comparison.pinned;
  return (
    <View style={styles.card}>
      <Tap onPress={() => comparison.enterDetail(estate)} style={styles.cardBody}>
        <Cover source={estate.coverImage} style={styles.cover} />
        <Text numberOfLines={1} style={styles.name}>
          {estate.name}
        </Text>
        <View style={styles.tags}>
          <Tag text={getSellStateDesc(estate)} />
          <Tag text={estate.propertyTypeDesc} />
        </View>
        <Text numberOfLines={1} style={styles.aside}>
          {estate.regionDesc || noneOf(null)}
        </Text>
        <Price text={labelled('均价 ', estate.averagePrice, '元/平')} otherwise="暂无均价" />
      </Tap>
      <RemoveButton label={`移除${estate.name ?? ''}`} onPress={() => comparison.remove(estate)} />
      <PinBadge
        label={isPinned ? '取消已钉住' : '钉在左侧'}
        isPinned={isPinned}
        onPress={() => comparison.handleDingBtn(estate)}
      />
    </View>
  );
});

interface ValueProps {
  parameter: Parameter;
  estate: DetailedEstate;
  onAsk: (estate: DetailedEstate) => void;
}

/**
 * Not an observer, so late details reach it through its props: the model's `merge` puts a new
 * estate object in `data` instead of changing the old one.
 */
export function ParameterValue({ parameter, estate, onAsk }: ValueProps) {
  if (parameter.look === 'text') return <Text style={styles.value}>{parameter.text(estate)}</Text>;

  if (parameter.look === 'averagePrice') {
    // Price 18, margin 6 and button 24 make 48, which fits the fixed height of 76 that
    // `estateRows` gives this row.
    return (
      <View style={CFlex.cc}>
        <Price text={withUnit(estate.averagePrice, '元/平')} otherwise="暂无均价" />
        <Tap hitSlop={10} onPress={() => onAsk(estate)} style={styles.ask}>
          <Text style={styles.askText}>询底价</Text>
        </Tap>
      </View>
    );
  }

  // Before the house types have loaded this reads `--`; an empty list reads `暂无信息`.
  if (!estate.houseTypes?.length) return <Text style={styles.value}>{noneOf(estate.houseTypes)}</Text>;
  // Each house type takes 66 below a padding of 8; the row is reckoned as 66 each plus 16, so
  // three make 214. `!!area` keeps an empty string from landing directly in a `View`, where text
  // is not allowed.
  return (
    <View style={styles.houseTypes}>
      {estate.houseTypes.map(houseTypeTexts).map(({ layout, area, price }, index) => (
        <View key={index} style={styles.houseType}>
          <Text style={styles.value}>{layout}</Text>
          {!!area && <Text style={styles.aside}>{area}</Text>}
          <Price text={price} otherwise="暂无总价" />
        </View>
      ))}
    </View>
  );
}

/**
 * Also filters: sell state 0, for instance, has no description, so `text` is undefined, finds no
 * colour and draws nothing.
 */
function Tag({ text }: { text: string | undefined }) {
  const backgroundColor = TAG_COLORS.get(text);
  if (!backgroundColor) return null;
  return (
    <View style={[CStyle.tag_wrap_new, { backgroundColor }]}>
      <Text style={styles.tagText}>{text}</Text>
    </View>
  );
}

function Price({ text, otherwise }: { text: string; otherwise: string }) {
  return (
    <Text numberOfLines={1} style={text ? styles.price : styles.aside}>
      {text || otherwise}
    </Text>
  );
}

/**
 * `value` has to keep the padding and font size of `CELL`: `linesOf` works out the line breaks
 * from them, and other numbers here would let a long text outgrow its row.
 */
const styles = StyleSheet.create({
  card: { flex: 1, justifyContent: 'space-between' },
  cardBody: { gap: 2 },
  cover: { height: 60, marginBottom: 3 },
  name: { ...CStyle.weightFont, fontSize: 14, lineHeight: 20 },
  tags: { ...CFlex.row, gap: 4, height: 16 },
  tagText: { fontSize: 10, color: CColor.CommonWhite },
  aside: { fontSize: 11, lineHeight: CELL.lineHeight, color: CColor.CommonDarkGray },
  price: { fontSize: 13, lineHeight: CELL.lineHeight, fontWeight: 'bold', color: CColor.CommonRed },
  value: {
    paddingHorizontal: CELL.padding,
    textAlign: 'center',
    fontSize: CELL.fontSize,
    lineHeight: CELL.lineHeight,
    color: CColor.CommonBlack,
  },
  ask: {
    ...CFlex.cc,
    height: 24,
    marginTop: 6,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: CColor.CommonPurple,
  },
  askText: { fontSize: 12, color: CColor.CommonPurple },
  houseTypes: { flex: 1, paddingTop: CELL.padding },
  houseType: { ...CFlex.cc, height: CELL.houseTypeHeight },
});
