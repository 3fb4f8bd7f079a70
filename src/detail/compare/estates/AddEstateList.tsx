/*
 * Shows the estates that the customer follows, each with a mark to tick, above a button that adds
 * the ticked ones. The model does the loading, marking and storing; the page only passes rows down
 * and presses up.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { ComparisonEstateItem } from '#/ui/estate/estateKit';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { FooterButton } from '../controls';
import { AddEstateListModel } from './AddEstateList.model';

export default observer(function AddEstateList(params: RouteParams['addEstateList']) {
  // Its methods are passed on bare, as in onPress, so they depend on makeModel to keep them bound.
  const picker = useModel((visit) => new AddEstateListModel(visit, params));
  // The data given after listProps wins over any in it, which is how the rows get their marks. The
  // button stays disabled until something is ticked.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="关注楼盘" />
      <View style={styles.list}>
        <PageList
          {...picker.paging.listProps}
          data={picker.data}
          renderItem={({ item, index }) => (
            <ComparisonEstateItem estate={item} index={index} handleLeftIcon={picker.handleLeftIcon} />
          )}
          showFooterComponent={<PagingFooter paging={picker.paging} />}
        />
      </View>
      <FooterButton label="添加楼盘" disabled={picker.chooseEstate.length === 0} onPress={picker.addEstateList} />
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  list: { flex: 1 },
});
