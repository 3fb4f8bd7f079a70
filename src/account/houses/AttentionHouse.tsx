/*
 * Shows the houses or projects the customer follows, with tabs to switch and a swipe to unfollow.
 * The current tab picks the list, the way a row is drawn and the method that unfollows it; the
 * rest is shared.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { useModel } from '#/core/screen';
import { ListEstateItemView } from '#/ui/estate/estateKit';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { ListTabs } from '#/ui/list/ListTabs';
import { NoticeBar } from '#/ui/list/NoticeBar';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import type { Paging } from '#/ui/paging';
import { SwipeRow } from '#/ui/SwipeRow';
import { AttentionHouseModel, FOLLOW_TABS } from './AttentionHouse.model';

export default observer(function AttentionHouseScreen() {
  const follows = useModel((visit) => new AttentionHouseModel(visit));
  const { tradeType } = follows.tab;
  // The keys differ, so going between houses and projects mounts a new list and no scroll position
  // or swiped row carries over. Sale and rent share a key and therefore keep the same list. Inside
  // the first branch tradeType is known to be set, as HouseListCard is given it.
  return (
    <RenderRoot>
      <PageHeader title="关注房源" noSplit />
      <ListTabs tabs={FOLLOW_TABS} current={follows.tab} onChoose={follows.handleNav} />
      <NoticeBar text="滑动可取消关注" />
      {tradeType ? (
        <FollowedList
          key="houses"
          paging={follows.houses}
          draw={(house) => <HouseListCard item={house} tradeType={tradeType} />}
          onUnfollow={follows.removeHouseAttention}
        />
      ) : (
        <FollowedList
          key="projects"
          paging={follows.projects}
          draw={(project) => <ListEstateItemView source={project} />}
          onUnfollow={follows.removeEstateAttention}
        />
      )}
    </RenderRoot>
  );
});

interface ListProps<Row> {
  paging: Paging<Row>;
  draw: (row: Row) => ReactNode;
  onUnfollow: (row: Row) => unknown;
}

/**
 * Generic over the row, so houses and projects share the swipe and its question. The unfollow runs
 * as the action of SwipeRow, with the row it was drawn for.
 */
const FollowedList = observer(function FollowedList<Row>({ paging, draw, onUnfollow }: ListProps<Row>) {
  return (
    <PageList
      {...paging.listProps}
      showScroll={false}
      renderItem={({ item }) => (
        <SwipeRow record={item} action="取消关注" question="确定要取消关注该房源?" onAction={() => onUnfollow(item)}>
          {draw(item)}
        </SwipeRow>
      )}
    />
  );
});
