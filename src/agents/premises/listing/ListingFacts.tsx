/*
 * Draws the facts block of a shop's or office's details: title, key figures, a table of
 * properties, the house number and the address. All values come from the page model's `data`, and
 * the price depends on its `tradeType`. The links lead to a map, a complaint form, the agent's
 * consultation and a list of premises for rent.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { RENT, type RealHouse } from '#/core/records/house';
import { Arrow, Block, BlockButton, Divider, Fact, KeyFigures } from '#/ui/detail/Block';
import { KINDS } from '#/ui/house/premisesKinds';
import { Icon } from '#/ui/Icon';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { askingPrice } from '../premisesTexts';
import type { ShopDetailsModel } from './ShopDetails.model';

/**
 * Label and record field, in display order; at half the width each, the ten facts stand in pairs.
 * `as const` keeps the field names literal, so the compiler can check `data[field]` against the
 * record.
 */
const FACTS = [
  ['土地性质: ', 'landNature'],
  ['租凭税承担方: ', 'leasingTaxPaye'],
  ['消防通道: ', 'fireEscape'],
  ['现状: ', 'presentSituation'],
  ['水: ', 'waterType'],
  ['开间: ', 'openRoom'],
  ['物管费: ', 'propertyCost'],
  ['递增: ', 'increasing'],
  ['层高: ', 'floorHeight'],
  ['进深: ', 'depth'],
] as const;

export const ListingFacts = observer(function ListingFacts({ page }: { page: ShopDetailsModel }) {
  const { data } = page;
  const { amount, unit } = askingPrice(data, page.tradeType);
  // Reached only with a latitude, because the address row is disabled without one and then shows
  // no arrow either. A missing longitude is sent as 0.
  const openMap = () =>
    push('mapPublicSupport', { estateName: data.estateName, latitude: data.lat, longitude: data.lng ?? 0 });
  const complain = () => push('houseComplaint', { guid: page.guid, houseNo: data.houseNo, tradeType: page.tradeType });
  // Empty values appear as '--'. In the table this includes a numeric 0, since the test is for
  // truthiness. The deposit line is there only once the page has an agent, and
  // `consultationDetails` is handed over as a bare function, so it must work without being called
  // on `page`.
  return (
    <Block>
      <Text role="heading" numberOfLines={2} style={styles.title}>
        {data.title}
      </Text>
      <View style={styles.risk}>
        <Icon name="exclamation-circle" size={12} color={CColor.CommonDarkGray} />
        <Text style={styles.riskText}>风险提示</Text>
      </View>
      <KeyFigures
        color={CColor.CommonRed}
        size={19}
        figures={[
          [withUnit(amount, unit) || '--', '价格'],
          [withUnit(data.buildingArea, '㎡') || '--', '面积'],
          [data.propertyType || '--', '类型'],
        ]}
      />
      <Divider />
      <View style={styles.facts}>
        {FACTS.map(([label, field]) => (
          <Fact key={field} label={label} value={String(data[field] || '--')} style={styles.half} />
        ))}
      </View>
      <View style={styles.number}>
        <Fact label="房源编号：" value={data.houseNo ?? ''} style={styles.whole} />
        <Tap hitSlop={8} onPress={complain}>
          <Text style={styles.link}>举报</Text>
        </Tap>
      </View>
      {page.agent && (
        <Tap hitSlop={4} onPress={page.consultationDetails} style={styles.row}>
          <Text style={styles.label}>押金:</Text>
          <Text style={styles.link}>咨询详情</Text>
        </Tap>
      )}
      <Tap hitSlop={4} disabled={!data.lat} onPress={openMap} style={styles.row}>
        <Text style={styles.label}>位置:</Text>
        <Text numberOfLines={1} style={styles.address}>
          {data.address}
        </Text>
        {!!data.lat && <Arrow />}
      </Tap>
      <BlockButton text="查看在租房全部房源" onPress={() => openAllForRent(data)} />
    </Block>
  );
});

/** Those of its own kind: all shops, or all offices. */
function openAllForRent({ propertyTypeCode }: RealHouse): void {
  // The search looks for rentals whatever trade type the page has, so a listing for sale leads to
  // rentals too. The comparison is strict: a code held as text would not match a numeric
  // `houseType`. Without a match the general rental list opens.
  const kind = KINDS.find(({ tradeType, houseType }) => tradeType === RENT && houseType === propertyTypeCode);
  if (kind) push('houseListByType', { title: kind.title, tradeType: kind.tradeType, houseType: kind.houseType });
  else push('rentHouseList');
}

/**
 * `address` takes the remaining width, so a long address is cut to one line and the arrow stays at
 * the right edge. `whole` does the same for the house number beside the complaint link.
 */
const styles = StyleSheet.create({
  title: { ...CStyle.weightFont, fontSize: 20, lineHeight: 28 },
  risk: { ...CFlex.row, ...CFlex.sc, gap: 4, marginTop: 6, marginBottom: 14 },
  riskText: { fontSize: 12, color: CColor.CommonDarkGray },
  facts: { ...CFlex.row, ...CFlex.warp },
  half: { width: '50%' },
  whole: { flex: 1 },
  row: { ...CFlex.row, ...CFlex.sc, gap: 4, height: 32 },
  number: { ...CFlex.row, alignItems: 'center', justifyContent: 'space-between' },
  label: { fontSize: 14, color: CColor.CommonDarkGray },
  link: { fontSize: 14, fontWeight: '500', color: CColor.CommonPurple },
  address: { flex: 1, fontSize: 14, color: CColor.CommonBlack },
});
