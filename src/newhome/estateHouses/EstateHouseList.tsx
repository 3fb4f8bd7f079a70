/*
 * Draws the list that the sale and rent screens share: a header, the filter bar, the paged houses
 * and, when the model knows an agent, a bar to reach them. The trade type comes from the wrapping
 * screen and decides both what the model asks for and how a house is drawn.
 */
import { observer } from 'mobx-react-lite';
import { isValidElement } from 'react';
import { StyleSheet } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import type { EstateHousesParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { FilterBar } from '#/ui/filter/FilterBar';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { HouseListRow } from '#/ui/house/HouseListRow';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { EstateHouseListModel } from './EstateHouseList.model';

/** The houses of one estate, for sale or for rent. */
export const EstateHouseList = observer(function EstateHouseList(props: EstateHousesParams & { tradeType: number }) {
  const { tradeType, estateName, leftComponent } = props;
  const page = useModel((visit) => new EstateHouseListModel(visit, tradeType, props));

  // Houses marked personHouse get a row, whether or not they have a guid. The others get a card,
  // and without a guid they draw nothing.
  function renderHouse({ item }: { item: RealHouse & { personHouse?: boolean } }) {
    if (item.personHouse) return <HouseListRow item={item} tradeType={tradeType} />;
    return item.guid ? <HouseListCard item={item} tradeType={tradeType} /> : null;
  }

  // The leftComponent comes with the route's parameters, so it is handed on only if it is a React
  // element; otherwise the header gets undefined.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title={estateName} leftComponent={isValidElement(leftComponent) ? leftComponent : undefined} />
      <FilterBar {...page.filter.barProps} searchType={props.searchKey ? 1 : 0} placeholder="请输入小区名进行查询" />
      <PageList
        {...page.paging.listProps}
        renderItem={renderHouse}
        showFooterComponent={<PagingFooter paging={page.paging} />}
      />
      {page.agent && <DetailAgentBar agent={page.agent} />}
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
});
