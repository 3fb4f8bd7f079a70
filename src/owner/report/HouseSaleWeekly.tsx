/*
 * Renders the estate's sales report as one list whose header carries the tabs and the summary
 * figures. A tap on a tab goes to the model, which changes its counts, and the observer redraws
 * the header; the houses below stay the same for both tabs.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PageList } from '#/ui/list/PageList';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { OwnerPage } from '../parts/OwnerPage';
import { FigureRow } from './FigureRow';
import { HouseSaleWeeklyModel, TABS } from './HouseSaleWeekly.model';
import { NeighbourRow } from './NeighbourRow';

/** How the estate of an owner's house is selling. */
export default observer(function HouseSaleWeeklyScreen(params: RouteParams['houseSaleWeekly']) {
  const page = useModel((visit) => new HouseSaleWeeklyModel(visit, params));
  // Built inside the observer's own render, so that reading the tab and the counts here subscribes
  // this screen to them. Moved out to a plain component, those reads would no longer be tracked.
  const header = (
    <View style={styles.header}>
      <View role="tablist" style={styles.tabs}>
        {TABS.map((tab) => (
          <Tap
            key={tab}
            role="tab"
            aria-selected={tab === page.tab}
            onPress={() => page.chooseTab(tab)}
            style={[styles.tab, tab === page.tab && styles.chosen]}
          >
            <Text style={[styles.tabText, tab === page.tab && styles.chosenText]}>{tab}</Text>
          </Tap>
        ))}
      </View>
      <FigureRow figures={page.counts} />
    </View>
  );
  // isLoaded stands after the spread and so overrides a value of that name from listProps.
  return (
    <OwnerPage title="房屋销售周报">
      <PageList
        {...page.houses.listProps}
        isLoaded
        header={header}
        renderItem={({ item }) => <NeighbourRow house={item} />}
        emptyComponentText=" 暂无房源 "
      />
    </OwnerPage>
  );
});

const styles = StyleSheet.create({
  header: { padding: 15, paddingBottom: 4, gap: 12 },
  tabs: { ...CFlex.row, gap: 10 },
  tab: { ...CFlex.cc, flex: 1, height: 42, borderRadius: 8 },
  chosen: { backgroundColor: CColor.PalePurple },
  tabText: { fontSize: 15, color: CColor.CommonBlack },
  chosenText: { fontWeight: 'bold', color: CColor.CommonPurple },
});
