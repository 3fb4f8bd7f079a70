/*
 * Draws the form on which an owner picks a number of days and pays for them with coins. The screen
 * creates one model and hands it to the blocks for the house, the durations, the bill and the
 * bottom bar. Each block is an observer and redraws by itself when the fields it reads change,
 * while taps go back into the model's methods. The form appears once the options are there.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { showAlert } from '#/platform/dialogs';
import { companion } from '#/services/herAgents';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { ListRow } from '#/ui/row/frames';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { HouseSetToTopModel } from './HouseSetToTop.model';
import { TopRules } from './TopRules';

/**
 * The blocks get the model and not single values, so MobX can track in each block just what that
 * block reads.
 */
type Block = { page: HouseSetToTopModel };

export default observer(function HouseSetToTopScreen(params: RouteParams['houseSetToTop']) {
  const page = useModel((visit) => new HouseSetToTopModel(visit, params));
  // Kept in a constant because it serves two branches below: the coins loaded, and the case of
  // none. The form can do without a balance record, as the model then counts 0.
  const form = (
    <>
      <Tap onPress={explain} style={styles.banner}>
        <Text style={styles.bannerText}>
          信息置顶，排名提前到第一页，获得海量曝光，效果翻倍，赶快来试试吧!
          <Text style={styles.link}>什么是置顶？</Text>
        </Text>
      </Tap>
      <ScrollView style={styles.body}>
        <House page={page} />
        <Durations page={page} />
        <Bill page={page} />
      </ScrollView>
      <BottomBar page={page} />
      <SafeBottom />
    </>
  );
  // The options guard the outside: without them there is nothing to choose, so their empty case
  // shows null. The rules lie outside both guards and depend on showsRules alone.
  return (
    <RenderRoot>
      <PageHeader title="置顶" />
      <WhenLoaded record={page.config} none={null}>
        {() => (
          <WhenLoaded record={page.coins} none={form}>
            {() => form}
          </WhenLoaded>
        )}
      </WhenLoaded>
      <TopRules show={page.showsRules} onClose={() => page.setShowsRules(false)} />
    </RenderRoot>
  );
});

/**
 * Needs nothing from the model, so it stands outside the component and stays the same function
 * from render to render.
 */
function explain() {
  showAlert('什么是置顶', '置顶信息显示在列表页置顶展示区域内, 一 轮最多展示20套, 每隔15分钟轮番展示。', [
    { text: '确认' },
  ]);
}

const House = observer(function House({ page }: Block) {
  // All of these may be missing, as the model falls back to an empty house; the number then shows
  // as '--'.
  const { guid, tradeType, coverImage, houseNo, title } = page.house;
  const cover = (
    <Cover source={coverImage} style={styles.cover}>
      <CoverBadge text={page.badge} />
    </Cover>
  );
  // The keys of companion() are spread last, so they would win over a guid or tradeType given
  // before them.
  return (
    <ListRow cover={cover} onPress={() => push('houseDetail', { guid, tradeType, ...companion() })}>
      <View style={styles.houseLines}>
        <Text style={styles.heading}>{houseNo || '--'}</Text>
        <Text style={styles.note}>{page.facts}</Text>
        <Text numberOfLines={1} style={styles.note}>
          {title}
        </Text>
      </View>
    </ListRow>
  );
});

/**
 * The position serves as the key, since prices need not differ between options. An option without
 * days or price still gets its row, with '--' in the gap.
 */
const Durations = observer(function Durations({ page }: Block) {
  return (
    <View role="radiogroup" style={styles.block}>
      <View style={styles.row}>
        <Text style={styles.heading}>置顶时长</Text>
      </View>
      {page.options.map((option, place) => {
        // Converted like the price in choose, so a topSpend of '100' matches the held 100. An
        // undefined topSpend gives NaN, which equals nothing, so such a row does not look chosen
        // before a choice is made.
        const isChosen = Number(option.topSpend) === page.price;
        return (
          <Tap key={place} role="radio" aria-checked={isChosen} onPress={() => page.choose(option)} style={styles.row}>
            <Text style={styles.label}>{`${option.topDays ?? '--'} 天`}</Text>
            <Text style={styles.price}>{`￥${option.topSpend ?? '--'}`}</Text>
            <ChoiceMark state={Number(isChosen)} />
          </Tap>
        );
      })}
    </View>
  );
});

/**
 * Sets the price beside the balance, both 0 as long as nothing is chosen or loaded. The checkbox
 * and the text next to it are separate taps: the first toggles the consent, the second opens the
 * rules, so reading them does not count as agreeing.
 */
const Bill = observer(function Bill({ page }: Block) {
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Text style={styles.label}>费用总计</Text>
        <Text style={styles.price}>{page.price}</Text>
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>我的福利津贴</Text>
        <Text style={styles.heading}>{page.balance}</Text>
      </View>
      <View style={styles.row}>
        <Tap role="checkbox" label="同意推广规则" aria-checked={page.agrees} hitSlop={12} onPress={page.toggleConsent}>
          <ChoiceMark state={Number(page.agrees)} size={18} />
        </Tap>
        <Tap hitSlop={{ top: 12, bottom: 12 }} onPress={() => page.setShowsRules(true)}>
          <Text style={styles.note}>
            我已阅读并同意<Text style={styles.link}>《推广规则》</Text>
          </Text>
        </Tap>
      </View>
    </View>
  );
});

/**
 * With 95 coins and a price of 100 the way to the coin centre takes the place of the order button.
 * The balance is loaded again on return, and from 100 on the button is back.
 */
const BottomBar = observer(function BottomBar({ page }: Block) {
  if (!page.canAfford) {
    return (
      <View style={styles.bar}>
        <Tap onPress={() => push('welfareAllowance', { isShowTask: true })} style={[CStyle.button, styles.wide]}>
          <Text style={styles.buttonText}>余额不足，去赚福利津贴</Text>
        </Tap>
      </View>
    );
  }
  // The button can be tapped before a choice or the consent; order makes those checks and names
  // what is lacking. Until a price is chosen the amount reads '--', because 0 is falsy.
  return (
    <View style={styles.bar}>
      <Text style={styles.label}>
        {'实付金额：    '}
        <Text style={styles.total}>{page.price || '--'}</Text>
      </Text>
      <Tap onPress={page.order} style={[CStyle.button, styles.confirm]}>
        <Text style={styles.buttonText}>{'确  定'}</Text>
      </Tap>
    </View>
  );
});

/**
 * The label takes the free width of its row, which pushes the price or mark after it to the right
 * edge. In the bottom bar, wide lets the lone button fill the row, while confirm keeps a fixed 130
 * beside the amount.
 */
const styles = StyleSheet.create({
  banner: { paddingHorizontal: 15, paddingVertical: 10, backgroundColor: '#FFF7F0' },
  bannerText: { fontSize: 13, lineHeight: 20, color: CColor.CommonOrgin },
  link: { color: CColor.CommonPurple },
  body: { backgroundColor: CColor.CommonBackground },
  cover: { width: 120, height: 90 },
  houseLines: { flex: 1, justifyContent: 'space-evenly' },
  block: { marginTop: 10, paddingHorizontal: 15, paddingVertical: 4, backgroundColor: CColor.CommonWhite },
  row: { ...CFlex.row, ...CFlex.sc, gap: 12, height: 46 },
  heading: { ...CStyle.weightFont, fontSize: 16 },
  label: { ...CStyle.label, flex: 1 },
  note: { fontSize: 13, color: CColor.CommonGeneralGray },
  price: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonOrginRed },
  total: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonOrginRed },
  bar: { ...CFlex.row, ...CFlex.sc, paddingHorizontal: 15, paddingVertical: 10 },
  wide: { flex: 1 },
  confirm: { width: 130 },
  buttonText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
});
