import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { getEstateParams, getNewEstateParams, getSellSearchParams, getShopSearchParams } from '#/ui/filter/builders';
import { FilterBar } from '#/ui/filter/FilterBar';
import type { FilterItem } from '#/ui/filter/filterItem';
import { ListFilter } from '#/ui/filter/ListFilter';
import {
  createEstateSearchObject,
  createNewEstateSearch,
  createSearchObject,
  createShopSearchParam,
  type QueryWriter,
} from '#/ui/filter/writers';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/** The bar of each kind of list, with the query that its last search wrote. */
export default function FilterExamples() {
  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="筛选栏" showSplit />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.page}>
        <Bar
          title="租房"
          build={() => getSellSearchParams(1, true, [], { showRentType: true })}
          write={createSearchObject}
        />
        <Bar
          title="小区"
          build={getEstateParams}
          write={(_, items) => createEstateSearchObject({}, items)}
          searchType={1}
        />
        <Bar title="商铺" build={getShopSearchParams} write={createShopSearchParam} />
        <Bar title="新房" build={() => getNewEstateParams('')} write={createNewEstateSearch} searchType={99} />
        <Bar title="成交" build={dealFilters} write={createSearchObject} />
      </ScrollView>
    </LAYOUT.RenderView>
  );
}

async function dealFilters(): Promise<FilterItem[]> {
  const days = { minDate: new Date(2020, 0, 1), maxDate: new Date() };
  return [
    { key: 'day', name: '日期', title: '成交日期', type: 'date_picker', value: { date: new Date() }, data: days },
    { key: 'shop', name: '门店', title: '门店', type: 'single_choose', value: {}, data: [], canEdit: false },
  ];
}

interface BarProps {
  title: string;
  build: () => Promise<FilterItem[]>;
  write: QueryWriter;
  searchType?: number;
}

const Bar = observer(function Bar({ title, build, write, searchType }: BarProps) {
  const { filter, sent } = useModel((visit) => {
    const sent = observable.box('');
    const restart = () => runInAction(() => sent.set(JSON.stringify(filter.query)));
    const filter: ListFilter = new ListFilter(visit, { query: {}, write, restart });
    filter.load(build());
    return { filter, sent };
  });
  return (
    <View testID={title}>
      <Text style={styles.note}>{`${title} ${sent.get()}`}</Text>
      <FilterBar {...filter.barProps} searchType={searchType} placeholder="请输入小区名进行查询" />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  note: { paddingHorizontal: 15, paddingTop: 16, paddingBottom: 8, fontSize: 12, color: CColor.CommonDarkGray },
});
