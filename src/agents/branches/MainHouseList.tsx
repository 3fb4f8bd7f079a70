/*
 * Lists the estates in which one shop mainly sells, page by page, with a MainEstate block for
 * each. The route gives the shop's guid and the remaining fields that the service call takes as
 * its first argument.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { Block } from '#/ui/detail/Block';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { ListWithBackToTop } from '../ListWithBackToTop';
import { startPaging } from '../pagingWithToast';
import { MainEstate } from './MainEstate';

export default observer(function MainHouseListScreen({ departmentGuid, ...shop }: RouteParams['mainHouseList']) {
  // The page's own fields are spread into the query next to departmentGuid, so page number and
  // page size come from the paging.
  const estates = useModel((visit) =>
    startPaging(visit, (page) => AgentCustomerService.loadMainEstate(shop, { departmentGuid, ...page })),
  );
  // An item of this list is itself a list, the houses of one estate, which is why it goes through
  // rowsOf before MainEstate takes it.
  return (
    <RenderRoot>
      <PageHeader title="主营小区" />
      <ListWithBackToTop
        {...estates.listProps}
        renderItem={({ item }) => (
          <Block style={styles.card}>
            <MainEstate houses={rowsOf(item)} />
          </Block>
        )}
      />
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  card: { marginTop: 12, marginBottom: 0, marginHorizontal: 12, borderWidth: 1, borderColor: CColor.CommonGray },
});
