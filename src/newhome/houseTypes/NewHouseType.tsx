/*
 * Lists a project's house types under a strip of tabs for the room counts, with an agent's bar
 * below once there is an agent. Choosing a tab goes straight to the tabbed rows, whose state then
 * feeds the titles, the list and the waiting sign. A press on a row goes to the model, which knows
 * whether the list is for browsing or for choosing.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import type { EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import { facing, roomLayout } from '#/ui/estate/houseTypeTexts';
import { PageList } from '#/ui/list/PageList';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { frames, ListRow } from '#/ui/row/frames';
import { Facts } from '#/ui/row/lines';
import { NO_DATA } from '#/ui/row/wording';
import { CColor, CStyle } from '#/ui/style';
import { PROJECT } from '../EstateConsult';
import { FloorPlan, HouseTypePrice, StateChip, TitleLine } from './houseTypeParts';
import { NewHouseTypeModel } from './NewHouseType.model';

export default observer(function NewHouseType(params: RouteParams['newHouseType']) {
  const page = useModel((visit) => new NewHouseTypeModel(visit, params));
  const { tabs, agent } = page;

  // The model asks for all pages of a tab together, so the list is declared loaded and has no next
  // page to wait for. An empty tab shows the plain text if rows.shown is set; otherwise a failure
  // view takes its place, and its retry goes back to the first tab, the one for all rooms.
  return (
    <RenderRoot style={styles.page}>
      <RenderHeader title="户型列表" />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
        <BlockTabs titles={tabs.titles} chosen={tabs.rows.chosen} onChoose={tabs.rows.choose} style={styles.tabs} />
      </ScrollView>
      <PageList
        isLoaded
        data={tabs.houseTypes}
        isWaiting={tabs.rows.isPending}
        emptyComponentText="暂无户型介绍"
        showEmptyComponent={tabs.rows.shown ? undefined : <LoadFailure onRetry={() => tabs.rows.choose(0)} />}
        renderItem={({ item }) => <Row houseType={item} onPress={() => page.press(item)} />}
      />
      {agent && (
        <DetailAgentBar agent={agent} houseGuid={params.estateGuid} tradeType={PROJECT} sendEstateMsg={page.greet} />
      )}
    </RenderRoot>
  );
});

/**
 * A house type with no room count, or with 0, gets a '0' in front of its layout text, so the title
 * does not begin without a number. A missing area reads '建面--m²'.
 */
function Row({ houseType, onPress }: { houseType: EstateHouseType; onPress: () => void }) {
  return (
    <ListRow
      onPress={onPress}
      style={[frames.divided, styles.row]}
      cover={<FloorPlan of={houseType} style={styles.plan} />}
    >
      <TitleLine text={(houseType.room ? '' : '0') + roomLayout(houseType, '')}>
        <StateChip text={houseType.sellStateDesc} />
      </TitleLine>
      <Facts text={`建面${houseType.buildingArea || '--'}m²  朝向${facing(houseType)}`} />
      <HouseTypePrice of={houseType} otherwise={NO_DATA} />
    </ListRow>
  );
}

/**
 * A ScrollView grows to fill its parent by default; flexGrow 0 holds the strip to the height of
 * its tabs and leaves the remaining space to the list.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  strip: { ...CStyle.border_bottom, flexGrow: 0 },
  tabs: { paddingHorizontal: 15, paddingTop: 8, paddingBottom: 6 },
  row: { alignItems: 'center' },
  plan: { width: 110, height: 84 },
});
