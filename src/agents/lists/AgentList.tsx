/*
 * Lists agents page by page, either those of one shop or the wider selection, with a sort bar
 * above the rows. The screen builds an `AgentListModel` from the route's parameters and spreads
 * the model's filter and paging props into the shared widgets, so typing, sorting and loading go
 * through that one model. Text typed in the search line waits in the filter until it is submitted,
 * whereas a sort is chosen through the bar.
 */
import { observer } from 'mobx-react-lite';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { oneDecimal } from '#/ui/agent/score';
import { FilterBar } from '#/ui/filter/FilterBar';
import { SearchField } from '#/ui/form/SearchField';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ListWithBackToTop } from '../ListWithBackToTop';
import { AgentListModel } from './AgentList.model';
import { PortraitRow } from './PortraitRow';

export default observer(function AgentListScreen(params: RouteParams['agentList']) {
  const list = useModel((visit) => new AgentListModel(visit, params));
  // `departmentName` counts only together with `isDepartment`; without the flag, or with an empty
  // name, the heading falls back to the general one. The flag also takes away the search line.
  const { isDepartment, departmentName } = params;
  return (
    <RenderRoot>
      <PageHeader title={isDepartment ? '门店经纪人' : '直选经纪人'} noSplit={!isDepartment} />
      {!isDepartment && <SearchLine list={list} />}
      <View style={styles.heading}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {(isDepartment && departmentName) || '全部经纪人'}
        </Text>
        <View style={styles.sort}>
          <FilterBar {...list.filter.barProps} borderBottomColor="transparent" />
        </View>
      </View>
      <ListWithBackToTop
        {...list.paging.listProps}
        renderItem={({ item }) => (
          <PortraitRow
            agent={item}
            name={item.trueName || '未完善信息'}
            employer={item.departmentName || Constants.REGISTERED_COMPANY_NAME}
            figures={{ 历史成交: item.dealCount ?? 0, 用户评价: oneDecimal(item.score) ?? 0, 评分: item.score ?? '' }}
          />
        )}
      />
    </RenderRoot>
  );
});

/**
 * An observer of its own, because it reads the chosen city and the field's props itself. Changes
 * to these can redraw this line without drawing the whole screen again.
 */
const SearchLine = observer(function SearchLine({ list }: { list: AgentListModel }) {
  function search() {
    Keyboard.dismiss();
    // Hands the typed text over to the query. Until then, further pages are still requested
    // without it.
    list.filter.submit();
  }

  return (
    <View style={styles.search}>
      <Text style={CStyle.label}>{list.chosen.city?.city ?? '乐山市'}</Text>
      <SearchField {...list.filter.fieldProps} placeholder="输入经纪人姓名或电话" />
      <Tap onPress={search} style={styles.button}>
        <Text style={styles.buttonText}>搜索</Text>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  search: { ...CFlex.row, ...CFlex.sc, gap: 10, paddingLeft: 15 },
  button: { ...CFlex.cc, height: 44, paddingLeft: 4, paddingRight: 15 },
  buttonText: { fontSize: 15, color: CColor.CommonPurple },
  heading: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, height: 48, paddingLeft: 15 },
  title: { ...CStyle.weightFont, flex: 1, fontSize: 18 },
  sort: { width: 140 },
});
