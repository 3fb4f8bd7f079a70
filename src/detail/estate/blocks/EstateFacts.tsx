/*
 * Shows an estate's basic facts, its rank if it has one, and three shortcuts to homes for sale,
 * homes for rent and live viewing. The facts come from the estate passed in, while the rank is
 * read from the model's separate loader and so can appear later. Taps go straight to the model,
 * which decides where they lead.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { Estate } from '#/core/records/estate';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Arrow, Block, Fact } from '#/ui/detail/Block';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Band } from '../../blocks/Band';
import type { EstateDetailModel } from '../EstateDetail.model';
import { TRADE_TABS } from '../tables';

const GOLD = '#A8681C';

/** Age, size and companies of the estate, its place on a board, and the ways to all that it has on offer. */
export const EstateFacts = observer(function EstateFacts({
  page,
  estate,
}: {
  /**
   * Both are passed although the model holds the estate too: its data may be undefined, whereas
   * this prop is certain to be there.
   */
  page: EstateDetailModel;
  estate: Estate;
}) {
  // The rank's value is the position and its name the kind of board. Until the ranking is loaded,
  // or if it fails, both are undefined and the band is left out.
  const { value: place, name } = page.top.value ?? {};
  const [forSale, forRent] = TRADE_TABS;
  // Missing or 0 figures read '--', so an unknown year gives '--年'. The double negation on place
  // matters: a bare 0 would be rendered as text outside a Text, which React Native rejects. With
  // area2 '甲区', name '人气' and place 3 the band reads '甲区人气小区第3名'.
  return (
    <Block style={styles.card}>
      <View style={styles.pairs}>
        <Fact label="建成年代 " value={`${estate.completeYear || '--'}年`} style={styles.half} />
        <Fact label="交易权属 " value="商品房" style={styles.half} />
        <Fact label="小区楼栋 " value={`${estate.buildingNum || '--'}栋`} style={styles.half} />
        <Fact label="小区户数 " value={`${estate.roomNum || '--'}户`} style={styles.half} />
      </View>
      <Fact label="开发企业 " value={estate.devCompany || '--'} style={styles.fact} />
      <Fact label="物业公司 " value={estate.mgtCompany || '--'} style={styles.fact} />
      {!!place && (
        <View style={styles.ranking}>
          <Band
            text={`${estate.area2 ?? ''}${name ?? ''}小区第${place}名`}
            height={32}
            ground="app_other_estate_detail_bg.png"
            icon="app_icon_estate_detail_hot.png"
            color={GOLD}
            onPress={page.openRanking}
          >
            <Arrow color={GOLD} />
          </Band>
        </View>
      )}
      <View style={styles.shortcuts}>
        <Shortcut label="在售房源" icon="sell" onPress={() => page.openAllHouses(forSale)} />
        <Shortcut label="在租房源" icon="rent" onPress={() => page.openAllHouses(forRent)} />
        <Shortcut label="直播看房" icon="video" onPress={page.openLive} />
      </View>
    </Block>
  );
});

/**
 * The icon is the varying part of a file name: 'sell' gives app_icon_estate_detail_sell.png.
 */
function Shortcut({ label, icon, onPress }: { label: string; icon: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.shortcut}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_estate_detail_${icon}.png`} style={styles.icon} />
      <Text style={styles.label}>{label}</Text>
    </Tap>
  );
}

/**
 * Half the width together with wrapping puts the four short facts in two rows of two.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 12 },
  pairs: { ...CFlex.row, ...CFlex.warp },
  fact: { gap: 6 },
  half: { gap: 6, width: '50%' },
  ranking: { marginTop: 8 },
  shortcuts: { ...CFlex.row, marginTop: 16 },
  shortcut: { flex: 1, alignItems: 'center', gap: 6 },
  icon: { width: 42, height: 42 },
  label: { fontSize: 13, color: CColor.CommonBlack },
});
