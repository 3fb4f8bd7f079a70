/*
 * Lists live rooms in two columns under a banner and a row of tabs. Choosing a tab goes to the
 * model, which loads that tab and decides what `rooms` holds. When the tab turns out empty,
 * `suggests` becomes true and switches several things together: the rooms come from the last
 * loaded list of all rooms, a notice appears above them, and loading more stops. A cell looks up
 * its badge and its destination by the room's status.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { LiveRoom } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { isOn } from '../../isOn';
import { LIVE_TABS, LiveListModel, ROOM_STATES } from './LiveList.model';

/**
 * Serves twice: as the picture above the tabs and as the fallback for a room's cover.
 */
const BANNER = `${IMAGE_OTHER_URL}/live_header.png`;
/**
 * Shown by the list itself when it is empty without suggestions, and by `Suggesting` when a tab
 * has no rooms.
 */
const NO_ROOMS = '暂无符合条件的直播，换个条件试试';

export default observer(function LiveListScreen({ showHeader }: RouteParams['liveList']) {
  const page = useModel((visit) => new LiveListModel(visit));
  // `suggests` stays false while the tab loads or after a failure, so the notice does not flash up
  // during a change of tabs. With 直播预告 loaded and 0 rows it is true, and `page.rooms` gives the
  // rooms of 全部.
  const { paging, suggests } = page;
  // The paging props are spread first so that those written after them win. While suggesting,
  // `onLoadMore` is off because a further page would belong to the empty tab, not to the rooms on
  // show, and the empty text is off because the header already says it. Indexes 0, 2, 4 fall in
  // the left column.
  return (
    <RenderRoot>
      {isOn(showHeader) && <PageHeader title="直播看房" />}
      <PageList
        {...paging.listProps}
        isLoaded
        numColumns={2}
        showScroll={false}
        data={page.rooms}
        onLoadMore={suggests ? undefined : paging.loadMore}
        renderItem={({ item, index }) => <RoomCell room={item} isLeft={index % 2 === 0} />}
        header={
          <>
            <Picture photo source={BANNER} style={styles.banner} />
            <ListTabs tabs={LIVE_TABS} current={page.tab} onChoose={page.choose} />
            {suggests && <Suggesting />}
          </>
        }
        emptyComponentText={suggests ? undefined : NO_ROOMS}
        showFooterComponent={<PagingFooter paging={paging} />}
      />
    </RenderRoot>
  );
});

/**
 * Says that the chosen tab has no rooms, then puts a heading over the substitutes that follow in
 * the list.
 */
function Suggesting() {
  return (
    <View style={styles.suggesting}>
      <EmptyPicture text={NO_ROOMS} />
      <Text role="heading" style={styles.heading}>
        猜你喜欢
      </Text>
      <View style={styles.headingBar} />
    </View>
  );
}

function RoomCell({ room, isLeft }: { room: LiveRoom; isLeft: boolean }) {
  // A missing or unknown status finds no entry. The cell is still drawn, but its badge gets no
  // text and a tap does nothing.
  const state = ROOM_STATES[room.status ?? ''];
  // The category 无分类 becomes false here, and the filter drops it along with missing and empty
  // texts. A room with 无分类 and the city 上海 gets the single chip 上海.
  const chips = [room.category !== '无分类' && room.category, room.city].filter(
    (text) => typeof text === 'string' && text,
  );
  // The chips are keyed by place, since category and city could be the same text.
  return (
    <Tap
      activeOpacity={0.85}
      onPress={() => state?.open?.(room)}
      style={[styles.cell, isLeft ? styles.left : styles.right]}
    >
      <Cover source={room.coverImage} fallback={BANNER} style={styles.cover}>
        <CoverBadge text={state?.badge} color={state?.color} style={styles.badge} />
        <View style={styles.band}>
          <Text numberOfLines={2} style={styles.name}>
            {room.roomName}
          </Text>
          <View style={styles.chips}>
            {chips.map((text, place) => (
              <Text key={place} style={styles.chip}>
                {text}
              </Text>
            ))}
          </View>
        </View>
      </Cover>
    </Tap>
  );
}

/**
 * The margins of `left` and `right` mirror each other: both cells give up 14 + 6 = 20, so they
 * stay equally wide, with 6 + 6 = 12 between them. Change them as a pair. The half-transparent
 * `band` keeps white text readable on a bright cover.
 */
const styles = StyleSheet.create({
  banner: { height: 140 },
  suggesting: { alignItems: 'center', paddingTop: 8 },
  heading: { ...CStyle.weightFont, marginTop: 28, fontSize: 17 },
  headingBar: { width: 20, height: 3, marginTop: 6, borderRadius: 2, backgroundColor: CColor.CommonPurple },
  cell: { marginTop: 12 },
  left: { marginLeft: 14, marginRight: 6 },
  right: { marginLeft: 6, marginRight: 14 },
  cover: { height: 180, justifyContent: 'flex-end', borderRadius: 8 },
  badge: { lineHeight: 22, paddingHorizontal: 8, borderBottomRightRadius: 8, fontSize: 12 },
  band: { gap: 5, padding: 8, backgroundColor: 'rgba(0,0,0,0.5)' },
  name: { fontSize: 15, lineHeight: 20, fontWeight: 'bold', color: CColor.CommonWhite },
  chips: { ...CFlex.row, gap: 5 },
  chip: {
    paddingHorizontal: 4,
    borderRadius: 3,
    borderWidth: 0.5,
    borderColor: 'rgba(255,255,255,0.7)',
    fontSize: 10,
    lineHeight: 15,
    color: CColor.CommonWhite,
  },
});
