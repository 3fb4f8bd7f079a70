import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { FilteredList } from '#/ui/filter/FilteredList';
import { SALE } from '#/ui/house/houseTexts';
import { drawMixedRow } from '#/ui/list/doGroupList';
import { RedEnvelopeFloat } from '#/ui/list/floating/RedEnvelopeFloat';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { useLater } from '#/ui/useLater';
import { houseGrid } from '../lists/houseGrid';
import { MessageButton, SearchEntry, TopBar } from '../lists/topBar';
import { BuyerEntries } from './BuyerEntries';
import { SellHouseListModel } from './SellHouseList.model';

export { rehearsal } from './rehearsal';

export default observer(function SellHouseList(params: RouteParams['sellHouseList']) {
  const page = useModel((visit) => new SellHouseListModel(visit, params));
  const { list, handleHouseItem } = page;
  const { recommendAgent } = list;
  // The list is drawn while the first requests are on their way, instead of holding them up.
  const hasAsked = useLater(0);
  return (
    <RenderRoot style={styles.page}>
      <TopBar>
        <SearchEntry tradeType={SALE} text={page.estateName} hint="输入小区或商圈名" />
        <MessageButton />
      </TopBar>
      {hasAsked && (
        <FilteredList
          {...houseGrid(list)}
          above={<BuyerEntries page={page} />}
          bar={list.filter.barProps}
          header={<View style={styles.gap} />}
          renderItem={({ item }) => drawMixedRow({ item, recommendAgent, tradeType: SALE, handleHouseItem })}
          onRefresh={page.refresh}
        />
      )}
      <RedEnvelopeFloat {...page.redEnvelope.floatProps} />
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  gap: { height: 12 },
});
