/*
 * Shows pictures in a carousel, with a tab for each group above it and, on the web, two step
 * buttons over it. Tabs and buttons do not change the index themselves: they tell the carousel
 * where to go, and its onChange reports the picture to the model. The index then decides the
 * current group, and with it the title, the marked tab and the position of the tab row.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, Platform, ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { getWindow } from '#/platform/device';
import { Carousel, type CarouselHandle } from '#/ui/gallery/Carousel';
import { ZoomablePicture } from '#/ui/gallery/ZoomablePicture';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ImageListViewerModel } from './ImageListViewer.model';
import type { PictureGroup } from './pictureGroups';

/**
 * Shared by the top area, the header and the page, so that they look like one surface around the
 * pictures.
 */
const NIGHT = '#111114';

export default observer(function ImageListViewerScreen(params: RouteParams['imageListViewer']) {
  const viewer = useModel((visit) => new ImageListViewerModel(visit, params));
  // Read while rendering, inside the observer, so a change of the index draws the title, the tabs
  // and the steps anew.
  const { groups, current, imageList, index } = viewer;
  // Null until the carousel is mounted, which does not happen before there is a current picture.
  const pager = useRef<CarouselHandle>(null);
  // Moves the carousel alone and leaves the index to its onChange. With picture 4 on show, the
  // next button asks for place 5, and the index becomes 5 when the carousel reports it.
  const turnTo = (place: number) => pager.current?.goTo(place);

  // A current picture comes first, then a failure with its retry, then the spinner. A load that
  // succeeds brings at least the cover, so the spinner does not stand for an empty result.
  // `turnedTo` and `restart` are handed over bare and so have to be bound to their objects.
  return (
    <RenderRoot topColor={NIGHT} style={styles.page}>
      <PageHeader title={current?.name} backgroundColor={NIGHT} noSplit />
      {current ? (
        <>
          <GroupTabs groups={groups} current={current} onChoose={(group) => turnTo(viewer.firstIndexOf(group))} />
          <View style={styles.fill}>
            <Carousel
              ref={pager}
              slides={imageList}
              dots={false}
              onChange={viewer.turnedTo}
              style={styles.fill}
              renderSlide={({ url, group }, place) => (
                <ZoomablePicture
                  source={url}
                  fallback={Constants.DEFAULT_HOUSE}
                  label={group.name}
                  isShown={place === index}
                />
              )}
            />
            {Platform.OS === 'web' && (
              <View style={styles.steps}>
                <Step label="上一张" icon="left" disabled={index === 0} onPress={() => turnTo(index - 1)} />
                <Step
                  label="下一张"
                  icon="right"
                  disabled={index === imageList.length - 1}
                  onPress={() => turnTo(index + 1)}
                />
              </View>
            )}
          </View>
        </>
      ) : viewer.pictures.failure ? (
        <View style={[styles.fill, CFlex.cc]}>
          <Loading onRetry={viewer.pictures.restart} />
        </View>
      ) : (
        <ActivityIndicator aria-label="加载中" color={CColor.CommonWhite} style={styles.fill} />
      )}
      <SafeBottom />
    </RenderRoot>
  );
});

/**
 * `current` must be the very object that stands in `groups`, since the marking of the tab and the
 * measured positions both go by identity.
 */
interface TabsProps {
  groups: PictureGroup[];
  current: PictureGroup;
  onChoose: (group: PictureGroup) => void;
}

function GroupTabs({ groups, current, onChoose }: TabsProps) {
  const row = useRef<ScrollView>(null);
  // Horizontal middle of a tab, noted when it is laid out. A ref is enough, because a new
  // measurement has no need to draw the row again.
  const middles = useRef(new Map<PictureGroup, number>());
  // Brings the current tab to the middle of the window. In a window 390 wide, a tab with its
  // middle at 500 scrolls the row to 305, while one at 100 would give -95 and is held at 0. A tab
  // that is not measured yet counts as 0, which is the start of the row.
  useEffect(() => {
    row.current?.scrollTo({
      x: Math.max(0, (middles.current.get(current) ?? 0) - getWindow().WIDTH / 2),
      animated: true,
    });
  }, [current]);

  // Pressing the current tab does nothing, so it does not throw the reader back to the first
  // picture of the group. The tabs are 30 high and the hit area adds 7 above and below, which
  // makes 44 and fits the vertical padding of the row.
  return (
    <ScrollView
      ref={row}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.tabRow}
      contentContainerStyle={styles.tabs}
    >
      {groups.map((group) => (
        <Tap
          key={group.name}
          role="tab"
          aria-selected={group === current}
          hitSlop={{ top: 7, bottom: 7 }}
          onLayout={({ nativeEvent: { layout } }) => middles.current.set(group, layout.x + layout.width / 2)}
          onPress={() => group !== current && onChoose(group)}
          style={[styles.tab, group === current && styles.currentTab]}
        >
          <Text style={styles.tabText}>{`${group.name} (${group.urls.length})`}</Text>
        </Tap>
      ))}
    </ScrollView>
  );
}

/** A mouse does not invite to swipe. */
function Step({ icon, ...button }: { label: string; icon: 'left' | 'right'; disabled: boolean; onPress: () => void }) {
  // Everything but the icon goes on to Tap, including `disabled`, which is read here once more to
  // dim the button at either end of the list.
  return (
    <Tap {...button} style={[styles.step, button.disabled && styles.atEnd]}>
      <Icon name={icon} color={CColor.CommonWhite} />
    </Tap>
  );
}

/**
 * A ScrollView grows by default, so `tabRow` sets flexGrow to 0 and leaves the height to the
 * carousel. The strip with the steps lies over the picture, and `box-none` lets touches between
 * the two buttons through to it.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: NIGHT },
  fill: { flex: 1 },
  tabRow: { flexGrow: 0 },
  tabs: { gap: 8, paddingHorizontal: 14, paddingVertical: 7 },
  tab: { ...CFlex.cc, height: 30, paddingHorizontal: 14, borderRadius: 15, backgroundColor: 'rgba(255,255,255,0.12)' },
  currentTab: { backgroundColor: CColor.CommonPurple },
  tabText: { fontSize: 13, color: CColor.CommonWhite },
  steps: { ...CFlex.row, position: 'absolute', bottom: 32, alignSelf: 'center', gap: 40, pointerEvents: 'box-none' },
  step: { ...CFlex.cc, width: 44, height: 44, borderRadius: 22, backgroundColor: 'rgba(70,70,78,0.7)' },
  atEnd: { opacity: 0.3 },
});
