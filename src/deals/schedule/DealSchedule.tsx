/*
 * Draws the schedule as a header, one body and, for an online sale, a bar of tabs. The model holds
 * the index of the current tab; the table below turns it into the title and the component to show,
 * and a tap on the bar writes a new index back. The body is built inside the loading wrapper of
 * the deal, so the tabs can rely on the deal's request having come first.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { DealScheduleModel } from './DealSchedule.model';
import { DealTab } from './DealTab';
import { GuideTab, PromiseTab, VideoCover, VideoTab } from './serviceTabs';

/**
 * The position in this table is the tab's number in the model and in the route, so the order must
 * not change on its own: the film has to stay at index 2, where the model sends her to watch it.
 */
const TABS = [
  { title: '交易详情', icon: 'profile', Body: DealTab },
  { title: '服务承诺', icon: 'safety-certificate', Body: PromiseTab },
  { title: '风险视频', icon: 'play-circle', Body: VideoTab },
  { title: '服务指南', icon: 'book', Body: GuideTab },
] as const;

export default observer(function DealScheduleScreen(params: RouteParams['dealSchedule']) {
  const page = useModel((visit) => new DealScheduleModel(visit, params));
  // An index outside the table falls back to the deal tab.
  const { title, Body } = TABS[page.tab] ?? TABS[0];
  return (
    <RenderRoot>
      <PageHeader title={title} />
      <View style={[cards.grow, cards.page]}>
        <WhenLoaded record={page.deal} waiting={page.isCovered ? <VideoCover /> : <View />} none={null}>
          {() => <Body page={page} />}
        </WhenLoaded>
      </View>
      {page.hasTabBar && <TabBar current={page.tab} onChoose={page.showTab} />}
      <SafeBottom />
    </RenderRoot>
  );
});

function TabBar({ current, onChoose }: { current: number; onChoose: (tab: number) => void }) {
  return (
    <View role="tablist" style={styles.bar}>
      {TABS.map(({ title, icon }, index) => {
        const isCurrent = index === current;
        const color = isCurrent ? CColor.CommonPurple : CColor.CommonDarkGray;
        // Titles serve as keys because they differ from each other and the order is fixed.
        return (
          <Tap key={title} role="tab" aria-selected={isCurrent} onPress={() => onChoose(index)} style={styles.tab}>
            {isCurrent ? (
              <Icon name={icon} filled size={22} color={color} />
            ) : (
              <Icon name={icon} size={22} color={color} />
            )}
            <Text style={[styles.name, { color }]}>{title}</Text>
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...CFlex.row, borderTopWidth: 1, borderTopColor: CColor.CommonGray, backgroundColor: CColor.CommonWhite },
  tab: { ...CFlex.cc, flex: 1, height: 54, gap: 3 },
  name: { fontSize: 11 },
});
