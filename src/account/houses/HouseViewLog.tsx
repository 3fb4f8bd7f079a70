/*
 * Shows the browsing history by day, with tabs for sale and rent. The model supplies a single flat
 * list in which a string is a day heading and an object is a house. Loading further pages is
 * driven by the paging, while the rows drawn are the model's derived ones.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { FooterList } from '#/ui/list/FooterList';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { HISTORY_TABS, HouseViewLogModel } from './HouseViewLog.model';

export default observer(function HouseViewLogScreen() {
  const history = useModel((visit) => new HouseViewLogModel(visit));
  const { paging, tab } = history;
  // The type of a row, 'string' or 'object', keeps headings and cards apart when the list reuses
  // its cells, and the same test picks what to draw. With no rows, the customer is offered the way
  // to the house list of the current tab.
  return (
    <RenderRoot>
      <PageHeader title="浏览记录" noSplit />
      <ListTabs tabs={HISTORY_TABS} current={tab} onChoose={history.handleNav} />
      <FooterList
        paging={paging}
        data={history.rows}
        getItemType={(row) => typeof row}
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <Text role="heading" style={styles.day}>
              {item}
            </Text>
          ) : (
            <HouseListCard item={item} tradeType={tab.tradeType} />
          )
        }
        showEmptyComponent={<NoHistory onLook={history.goLooking} />}
      />
    </RenderRoot>
  );
});

function NoHistory({ onLook }: { onLook: () => void }) {
  return (
    <View style={styles.empty}>
      <RenderEmpty emptyComponentText="- 暂无浏览记录 -" />
      <SubmitButton label="去看房" onPress={onLook} style={styles.look} />
    </View>
  );
}

/**
 * The heading has no vertical padding; its line height of 34 alone makes the band.
 */
const styles = StyleSheet.create({
  day: {
    paddingHorizontal: 10,
    fontSize: 13,
    lineHeight: 34,
    color: CColor.CommonGeneralGray,
    backgroundColor: '#F7F7F9',
  },
  empty: { paddingTop: 100 },
  look: { alignSelf: 'center', width: 160, height: 44 },
});
