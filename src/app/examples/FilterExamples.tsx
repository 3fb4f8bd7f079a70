/*
 * Shows a filter bar with two hand-made entries and, below it, the query it yields as JSON. The
 * model joins three parts: the filter calls restart, restart writes the query into an observable
 * box, and the observer component redraws from that box.
 */
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { type ScreenVisit, useModel } from '#/core/screen';
import { FilterBar } from '#/ui/filter/FilterBar';
import type { FilterItem } from '#/ui/filter/filterItem';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createSearchObject } from '#/ui/filter/writers';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/** The entries that no list offers, a date and a locked one, with the query that the last search wrote. */
export default observer(function FilterExamples() {
  const { filter, sent } = useModel(dealFilter);
  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="筛选栏" showSplit />
      <FilterBar {...filter.barProps} placeholder="请输入小区名进行查询" />
      <Text style={styles.query}>{sent.get()}</Text>
    </LAYOUT.RenderView>
  );
});

function dealFilter(visit: ScreenVisit) {
  // Months count from zero, so the earliest day is 1 January 2020; the latest is the moment the
  // model is made.
  const days = { minDate: new Date(2020, 0, 1), maxDate: new Date() };
  const items: FilterItem[] = [
    { key: 'day', name: '日期', title: '成交日期', type: 'date_picker', value: { date: new Date() }, data: days },
    { key: 'shop', name: '门店', title: '门店', type: 'single_choose', value: {}, data: [], canEdit: false },
  ];
  const sent = observable.box('');
  // Names `filter` before it is assigned, which works because the body runs only when called. The
  // two refer to each other, so `filter` carries a written type that TypeScript could not infer.
  const restart = () => runInAction(() => sent.set(JSON.stringify(filter.query)));
  const filter: ListFilter = new ListFilter(visit, { subject: () => ({}), write: createSearchObject, restart });
  filter.load(async () => items);
  return { filter, sent };
}

const styles = StyleSheet.create({
  query: { padding: 15, fontSize: 12, color: CColor.CommonDarkGray },
});
