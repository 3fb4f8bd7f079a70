/*
 * Draws the page of houses for sale by handing one model to the search bar, the filtered list and
 * the floating red envelope. The entries for buyers are drawn above the filter bar, and the rows
 * are drawn by the shared mixed-row function. Opening a house is reported back to the model, which
 * then stops offering live viewings.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { FilteredList } from '#/ui/filter/FilteredList';
import { cardGrid } from '#/ui/list/cardGrid';
import { drawMixedRow } from '#/ui/list/doGroupList';
import { RedEnvelopeFloat } from '#/ui/list/floating/RedEnvelopeFloat';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { MessageButton, SearchEntry, TopBar } from '#/ui/page/topBar';
import { CColor } from '#/ui/style';
import { BuyerEntries } from './BuyerEntries';
import { SellHouseListModel } from './SellHouseList.model';

export default observer(function SellHouseList(params: RouteParams['sellHouseList']) {
  const page = useModel((visit) => new SellHouseListModel(visit, params));
  // Taken off the model and called without it, so it must stay bound to its page.
  const { list, handleHouseItem } = page;
  const { recommendAgent } = list;
  // Clearing the search entry is a search for the empty text; the other filters are not touched
  // here.
  return (
    <RenderRoot style={styles.page}>
      <TopBar>
        <SearchEntry
          tradeType={SALE}
          text={list.filter.text}
          hint="输入小区或商圈名"
          onClear={() => list.filter.searchFor('')}
        />
        <MessageButton />
      </TopBar>
      <FilteredList
        {...cardGrid(list)}
        above={<BuyerEntries page={page} />}
        bar={list.filter.barProps}
        header={<View style={styles.gap} />}
        renderItem={({ item }) => drawMixedRow({ item, recommendAgent, tradeType: SALE, handleHouseItem })}
        onRefresh={page.refresh}
      />
      <RedEnvelopeFloat {...page.redEnvelope.floatProps} />
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  gap: { height: 12 },
});
