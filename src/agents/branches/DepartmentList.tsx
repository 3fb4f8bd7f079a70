/*
 * Shows the searchable shop list on top of DepartmentListModel. Text from the search bar goes to
 * the model's search(), which restarts the paging, and the paging's listProps bring the rows back
 * to PageList. The screen is an observer, so it draws again when the observable state it reads
 * changes. Each row opens its shop, and has separate buttons for the map and the phone.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { Department } from '#/core/records/agent';
import { useModel } from '#/core/screen';
import { openShop, ShopButtons } from '#/ui/agent/NearbyShopRow';
import { FilterBar } from '#/ui/filter/FilterBar';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { TapArea } from '#/ui/Tap';
import { Figures, shopFigures } from '../Figures';
import { DepartmentListModel, distanceText } from './DepartmentList.model';

export default observer(function DepartmentListScreen() {
  const list = useModel((visit) => new DepartmentListModel(visit));
  // The bar has no filter items and serves for the search alone, so the first argument of onSearch
  // is ignored.
  return (
    <RenderRoot>
      <PageHeader title="找门店" noSplit />
      <FilterBar
        items={[]}
        searchType={1}
        placeholder="请输入门店名进行查询"
        onSearch={(_, text) => list.search(text)}
      />
      <PageList {...list.paging.listProps} renderItem={({ item }) => <ShopRow shop={item} />} />
    </RenderRoot>
  );
});

function ShopRow({ shop }: { shop: Department }) {
  // An empty name falls back to "门店" for the label, so that the row still has one; the visible
  // title stays empty. The distance is blank when the model removed it for want of a position.
  return (
    <TapArea label={shop.name || '门店'} onPress={() => openShop(shop)} style={styles.row}>
      <View style={styles.head}>
        <View style={styles.lines}>
          <View style={styles.nameLine}>
            <Title text={shop.name} style={styles.name} />
            <Facts text={distanceText(shop.distant)} style={styles.distance} />
          </View>
          <Facts text={shop.address} />
        </View>
        <ShopButtons shop={shop} mapIcon="app_icon_location.png" phoneIcon="app_icon_phone.png" />
      </View>
      <Figures figures={shopFigures(shop)} style={styles.figures} />
    </TapArea>
  );
}

/**
 * The name line aligns on the baseline because its two texts differ in size. The distance does not
 * shrink, so a long name cannot squeeze it.
 */
const styles = StyleSheet.create({
  row: { gap: 12, padding: 15, borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  head: { ...CFlex.row, ...CFlex.sc, gap: 16 },
  lines: { flex: 1, gap: 4 },
  nameLine: { ...CFlex.row, alignItems: 'baseline', gap: 8 },
  name: { fontSize: 18, lineHeight: 24 },
  distance: { flexShrink: 0, color: CColor.CommonDarkGray },
  figures: { paddingVertical: 10, borderRadius: 6, backgroundColor: CColor.PaleGray },
});
