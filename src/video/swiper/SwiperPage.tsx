/*
 * Shows recommended houses as full-screen pages, with the house's details and the contact buttons
 * laid over the current one. A single SwiperPageModel, made for the visit, holds the list, the
 * current page, the chosen medium, the follow state and the share flag. The components here read
 * it as observers and send taps back to it. The list loader's `loadData` serves both the retry
 * pill and a turn past the last page.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { RENT } from '#/core/records/house';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { CHOSEN_CITY } from '#/services/place';
import { Avatar } from '#/ui/agent/Avatar';
import { appPictures } from '#/ui/appPictures';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { swiperFacts } from '../houseFacts';
import { Controls, LightStatusBar, NIGHT, RetryPill, SideColumn, TopBar, TopTabs, Waiting } from '../overVideo';
import { ContactButtons, FollowButton } from '../pager/HouseButtons';
import { HouseTeaser } from '../pager/HouseTeaser';
import { Pager } from '../pager/Pager';
import { HouseMedia } from './HouseMedia';
import { SwiperPageModel } from './SwiperPage.model';

export default observer(function SwiperPageScreen() {
  const page = useModel((visit) => new SwiperPageModel(visit));
  // Until `start` is true there is just the waiting sign. After that an empty list shows the retry
  // pill if the load failed and the empty notice if it did not. A failure with houses already in
  // `data` leaves the pager as it is, because the pill is tied to an empty list.
  const { data, start, hasFailed, loadData } = page.houses;
  return (
    <View style={styles.page}>
      <LightStatusBar />
      {!start && <Waiting />}
      {start && data.length === 0 && (hasFailed ? <RetryPill onPress={loadData} /> : <NoHouses />)}
      {data.length > 0 && (
        <Pager
          items={data}
          keyOf={({ guid }) => guid}
          current={page.current}
          onTurn={page.turnTo}
          onPastEnd={loadData}
          renderPage={(house, isCurrent) => <HouseMedia page={page} house={house} isCurrent={isCurrent} />}
        >
          <HouseControls page={page} />
        </Pager>
      )}
      <Controls>
        <TopBar>{page.house && <TopTabs tabs={page.media} current={page.medium} onChoose={page.choose} />}</TopBar>
      </Controls>
      <ShareModal
        show={page.showShare}
        about={page.house ?? CHOSEN_CITY}
        shareWechat={page.shareWechat}
        shareTimeLine={page.shareTimeLine}
        closeModal={() => page.setShowShare(false)}
      />
    </View>
  );
});

/**
 * Being an observer of its own, it redraws when the agent or the follow state changes, without the
 * screen having to render the pager again.
 */
const HouseControls = observer(function HouseControls({ page }: { page: SwiperPageModel }) {
  // `collectionAgent` decides what the avatar offers: when it is set, the label names the agent's
  // home page and the plus is gone; otherwise the label offers to follow. Both cases call the same
  // `tapAgent`.
  const { house, agent, collectionAgent } = page;
  if (!house) return null;
  return (
    <Controls style={styles.controls}>
      <HouseTeaser house={house} facts={swiperFacts(house, house.tradeType === RENT)} onPress={page.openHouse} />
      <View style={styles.column}>
        <SideColumn>
          {agent && (
            <Tap label={collectionAgent ? '经纪人主页' : '关注经纪人'} onPress={page.tapAgent} style={styles.agent}>
              <Avatar agent={agent} size={40} />
              {!collectionAgent && (
                <View style={styles.plus}>
                  <Icon name="plus" size={10} color={CColor.CommonWhite} />
                </View>
              )}
            </Tap>
          )}
          <FollowButton isFollowed={Boolean(page.collection.value)} onPress={page.toggleFollow} />
          <ContactButtons call={page.call} chat={page.goChat} share={() => page.setShowShare(true)} />
        </SideColumn>
      </View>
    </Controls>
  );
});

/**
 * Reached after a load that ended without failure and brought no houses, so it offers the list of
 * houses for sale instead of a retry.
 */
function NoHouses() {
  return (
    <View style={styles.empty}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_empty.png`} style={styles.emptyPicture} />
      <Text style={styles.emptyText}>暂无推荐房源，去看看吧~</Text>
      <Tap label="查看更多房源" hitSlop={8} onPress={() => push('sellHouseList', { defaultTags: [] })}>
        <Picture source={appPictures['app_text_more.png']} style={styles.more} />
      </Tap>
    </View>
  );
}

/**
 * The avatar of 40 plus a border of 2 on both sides makes 44, hence the radius of 22 for a full
 * circle. The plus hangs over the lower rim, and the margin of 8 keeps it off the next button.
 * `box-none` lets touches between the buttons pass through the column.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: NIGHT },
  controls: { ...CFlex.row, ...CFlex.sbe, paddingLeft: 12, paddingRight: 7, paddingBottom: 20 },
  column: { marginBottom: 80, pointerEvents: 'box-none' },
  agent: { alignItems: 'center', marginBottom: 8, borderRadius: 22, borderWidth: 2, borderColor: CColor.CommonWhite },
  plus: {
    ...CFlex.cc,
    position: 'absolute',
    bottom: -9,
    width: 16,
    height: 16,
    borderRadius: 8,
    backgroundColor: CColor.CommonRed,
  },
  empty: { ...CFlex.cc, flex: 1, gap: 16 },
  emptyPicture: { width: 200, height: 200 },
  emptyText: { fontSize: 14, color: CColor.CommonWhiteGray },
  more: { width: 110, height: 30 },
});
