/*
 * Draws the card with a project's name, sale state, prices, size, opening day, tenure and address.
 * Its facts come from the project passed in; the page model is used only to put the opening
 * question to an agent. Missing values become placeholder texts, so the rows stay in place
 * whatever the project lacks.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { showAlert } from '#/platform/dialogs';
import { Arrow, Block, Divider, Fact } from '#/ui/detail/Block';
import { HelpSign } from '#/ui/detail/HelpSign';
import { totalPriceRange } from '#/ui/estate/estateTexts';
import { dayOf, NO_DATA, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FactRow } from '../../FactRow';
import { StateChip } from '../../houseTypes/houseTypeParts';
import { aboutOpening } from '../questions';
import { type ProjectBlockProps, placeOf } from './blockProps';

/**
 * Returns a handler rather than showing the alert, so the ones below are built once for the module
 * and stay the same between renders.
 */
const explain = (title: string, text: string) => () => showAlert(title, text, [{ text: '我知道了' }]);
const explainPrice = explain('总价', '该价格为参考价，实际价格以开发商价格 为准');
const explainTenure = explain(
  '产权年限',
  '此处列示的产权年限指士地使用权出让年 限，具体该房源剩余土地使用权年限需详 细咨询开发商',
);

/** The card under the pictures: name, prices and the first facts. */
export const EstateInfo = memo(function EstateInfo({ page, project }: ProjectBlockProps) {
  // Undefined for a project without a position; a tap on the address then does nothing.
  const place = placeOf(project);
  // The rooms may start with a slash, which is cut off: "/3/4" reads "3/4居". Missing or empty
  // rooms read "0居", and a missing area "--m²". The price texts fall back to NO_DATA when withUnit
  // gives an empty one.
  return (
    <Block style={styles.card}>
      <View style={styles.head}>
        <Text role="heading" numberOfLines={1} style={styles.name}>
          {project.name}
        </Text>
        <StateChip text={project.sellStateDesc} />
      </View>
      <View style={styles.figures}>
        <Figure value={withUnit(project.averagePrice, ' 元/平') || NO_DATA} caption="参考均价" />
        <Tap onPress={explainPrice}>
          <Figure value={withUnit(totalPriceRange(project), '万') || NO_DATA} caption="参考总价 " hasHelp />
        </Tap>
        <Figure value={`${project.areas || '--'}m²`} caption={`${project.rooms?.replace(/^\//, '') || 0}居`} />
      </View>
      <Divider style={styles.divider} />
      <FactRow
        label="开盘时间："
        value={dayOf(project.firstSellTime) || '--'}
        onPress={() => page.ask(aboutOpening(project.name))}
      >
        <Text style={styles.ask}>{'开盘咨询 '}</Text>
        <Arrow color={CColor.CommonRed} />
      </FactRow>
      <View style={CFlex.row}>
        <Fact label="用途：" value={project.propertyTypeDesc || '--'} style={styles.half} />
        <FactRow label="产权：" value={project.useLimitDesc || '--'} onPress={explainTenure} style={styles.half}>
          <View style={styles.help}>
            <HelpSign />
          </View>
          <Arrow />
        </FactRow>
      </View>
      <FactRow
        label="地址："
        value={project.address || '--'}
        onPress={() => place && push('mapPublicSupport', place)}
      />
    </Block>
  );
});

/**
 * The help sign is only drawn here. The tap that explains the figure belongs to whatever wraps it,
 * as with the total price.
 */
function Figure({ value, caption, hasHelp }: { value: string; caption: string; hasHelp?: boolean }) {
  return (
    <View style={styles.figure}>
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      <View style={styles.captionRow}>
        <Text style={styles.caption}>{caption}</Text>
        {hasHelp && <HelpSign />}
      </View>
    </View>
  );
}

/**
 * The name and the figures may shrink, so a long name is cut to one line and leaves room for the
 * state chip beside it. The two halves share their row evenly.
 */
const styles = StyleSheet.create({
  card: { marginTop: 10, paddingBottom: 12 },
  head: { ...CFlex.row, ...CFlex.sc, gap: 8, marginBottom: 16 },
  name: { flexShrink: 1, fontSize: 22, lineHeight: 30, fontWeight: 'bold', color: CColor.CommonBlack },
  figures: { ...CFlex.row, ...CFlex.sbs, gap: 8 },
  figure: { flexShrink: 1, gap: 4 },
  value: { fontSize: 17, lineHeight: 24, fontWeight: 'bold', color: CColor.CommonRed },
  captionRow: { ...CFlex.row, ...CFlex.sc },
  caption: { fontSize: 12, lineHeight: 16, color: CColor.CommonDarkGray },
  divider: { marginBottom: 6 },
  ask: { fontSize: 13, color: CColor.CommonRed },
  half: { flex: 1 },
  help: { marginRight: 6 },
});
