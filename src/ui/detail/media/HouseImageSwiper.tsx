/*
 * Draws the media at the top of a detail page: a picture or carousel, an entrance over tours and
 * videos, a row of tabs and a strip below. What shows depends on `imageType` in the MediaTabs
 * model: a tab calls `changeType`, and the observer redraws with that kind's list. A tap on a
 * picture opens the viewer or runs `onPressPicture`; for tours and videos the entrance takes the
 * tap instead and `enter` picks the handler. The page fills the model through `show` or
 * `offerTabs`, and the tabs appear only after `offerTabs`.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { placeFields } from '#/services/place';
import { appPictures } from '#/ui/appPictures';
import { Carousel } from '#/ui/gallery/Carousel';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { BlockProps } from '../blockProps';
import { openRentOrder } from '../booking/openRentOrder';
import { RoomForHeader } from '../sections/FloatingHeader';
import { ActivityView, type ActivityViewProps, BANNER_RISE } from './ActivityView';
import type { MediaItem, MediaTabs } from './MediaTabs';
import { ESTATE_PAGE, HOUSE_PAGE, isManagedWhole } from './priceHeader';

/**
 * Used when a page passes no `height`. The tabs are placed from the same height, so at 250 they
 * begin 200 from the top, less any rise.
 */
export const SWIPER_HEIGHT = 250;
/**
 * These must match the `imageType` values in MediaTabs. `VR` is also the lower bound of the kinds
 * with an entrance, so a kind of plain pictures needs a number below 3.
 */
const [FLOOR_PLANS, VR, VIDEO, SAND_TABLE] = [1, 3, 4, 5];

/**
 * `updateShowBidding` is left out because the component supplies it to ActivityView itself, as the
 * step that opens the rent order.
 */
interface HouseImageSwiperProps
  extends Omit<ActivityViewProps, 'updateShowBidding'>,
    Partial<Pick<BlockProps, 'updateState'>> {
  media: MediaTabs;
  /** Labels by `imageType` that replace the usual ones. */
  tagMap?: Record<number, string>;
  height?: number;
  /** Of the icon over a tour or a video. */
  entranceSize?: number;
  /** All pictures are floor plans, whatever their tab. */
  showsPlans?: boolean;
  /** Takes the place of the picture viewer. */
  onPressPicture?: () => void;
  /** Takes the place of the strip below the media; `null` for none. */
  strip?: ReactNode;
  /**
   * Also serves the sand table when `enter3DVR` is missing. Without it the tour opens as a web
   * page from `data.vrUrl`.
   */
  enterVR?: () => void;
  /**
   * Asked for the sand table only.
   */
  enter3DVR?: () => void;
  /**
   * Without it a tap on a video does nothing, as there is no web page to fall back on.
   */
  enterVideoList?: () => void;
}

/** The head of every detail page: the media with their tabs, and the strip below them. */
export const HouseImageSwiper = observer(function HouseImageSwiper(props: HouseImageSwiperProps) {
  const { media, data, houseType = HOUSE_PAGE, isRentHouse, tagMap, height = SWIPER_HEIGHT, strip } = props;
  // The viewer gets the page kind less one: 0 for a house, 2 for an estate.
  const openViewer = () => push('imageListViewer', { guid: data.guid, type: houseType - 1, ...placeFields(data) });
  const visit = useModel((visit) => visit);
  // Decides the accent colour and puts the tabs at the left instead of the centre, and is a
  // condition for the rise below.
  const hasPriceHeader = isRentHouse || houseType === ESTATE_PAGE;
  const accent = hasPriceHeader ? CColor.CommonPurple : CColor.CommonDarkRed;
  // Lifts the tabs and the counter by the same amount. It is subtracted from the tabs' `top` but
  // added to the counter's `bottom`, since the two are measured from opposite edges.
  const rise = hasPriceHeader && isManagedWhole(data) ? BANNER_RISE : 0;
  // True for types 3, 4 and 5. The pictures then get no `onPress`, so that only the entrance on
  // top of them answers a tap.
  const hasEntrance = media.imageType >= VR;

  return (
    <View>
      <View style={[styles.stage, { height }]}>
        <Pictures
          key={media.imageType}
          pictures={media.imageList}
          arePlans={props.showsPlans || media.imageType === FLOOR_PLANS}
          counterBottom={27 + rise}
          onPress={hasEntrance ? undefined : (props.onPressPicture ?? openViewer)}
        />
        {hasEntrance && (
          <Entrance isVideo={media.imageType === VIDEO} size={props.entranceSize} onPress={() => enter(props)} />
        )}
        {media.tabs.length > 0 && (
          <View role="tablist" style={[styles.tabs, { top: height - 50 - rise }, hasPriceHeader && styles.tabsAtStart]}>
            {media.tabs.map(({ imageType, label }) => {
              const isCurrent = imageType === media.imageType;
              // An empty label in `tagMap` falls back to the usual one, just like a missing one.
              return (
                <Tap
                  key={imageType}
                  role="tab"
                  aria-selected={isCurrent}
                  hitSlop={{ top: 10, bottom: 10 }}
                  onPress={() => media.changeType(imageType)}
                  style={[styles.tab, isCurrent && { backgroundColor: accent }]}
                >
                  <Text style={[styles.tabText, isCurrent && styles.white]}>{tagMap?.[imageType] || label}</Text>
                </Tap>
              );
            })}
          </View>
        )}
      </View>
      {strip === undefined ? <ActivityView {...props} updateShowBidding={() => openRentOrder(visit, props)} /> : strip}
    </View>
  );
});

interface PicturesProps {
  pictures: MediaItem[];
  /** A plan is of no use with its edges cut off. */
  arePlans: boolean;
  /**
   * Distance from the lower edge: 27, plus the rise where there is one.
   */
  counterBottom: number;
  /** Without it something else covers them. */
  onPress?: () => void;
}

function Pictures({ pictures, arePlans, counterBottom, onPress }: PicturesProps) {
  // Counts from 0. The parent keys this component by `imageType`, so a change of tab mounts it
  // anew and the count restarts; without that key, going from the seventh picture to a list of
  // three could read 7/3.
  const [index, setIndex] = useState(0);
  // Used for a lone picture and for each slide of the carousel. A plan is fitted whole on white
  // and begins below the header's buttons, while a photo fills the area and runs under them.
  const slideOf = ({ objUrl, description }: MediaItem) => (
    <Tap
      label={`查看大图 ${description ?? ''}`.trim()}
      feedback="none"
      disabled={!onPress}
      onPress={onPress}
      style={[styles.fill, arePlans && styles.paper]}
    >
      {arePlans && <RoomForHeader />}
      <Picture
        eager={Boolean(objUrl)}
        source={objUrl}
        fallback={Constants.DEFAULT_HOUSE}
        fit={arePlans ? 'contain' : 'cover'}
        style={styles.picture}
      />
    </Tap>
  );

  // No picture gives the default house, which cannot be tapped; one gives a plain slide without a
  // counter; two or more give the carousel.
  const [first, second] = pictures;
  if (!first) return <Picture source={Constants.DEFAULT_HOUSE} photo style={styles.fill} />;
  if (!second) return slideOf(first);
  // The counter takes the place of the dots: on the third of eight pictures `index` is 2 and it
  // reads 3/8.
  return (
    <>
      <Carousel slides={pictures} dots={false} onChange={setIndex} style={styles.fill} renderSlide={slideOf} />
      <Text style={[styles.counter, { bottom: counterBottom }]}>{`${index + 1}/${pictures.length}`}</Text>
    </>
  );
}

/** Covers the picture that stands for a tour or a video. */
function Entrance({
  isVideo,
  size = isVideo ? 40 : 50,
  onPress,
}: {
  /**
   * Must be destructured before `size`, whose default reads it: 40 for a video, 50 for a tour.
   */
  isVideo: boolean;
  size?: number;
  onPress: () => void;
}) {
  return (
    <Tap
      label={isVideo ? '播放视频' : '进入VR看房'}
      onPress={onPress}
      style={[StyleSheet.absoluteFill, styles.entrance]}
    >
      <Picture
        source={appPictures[isVideo ? 'house_icon_video.png' : 'house_icon_vr.png']}
        style={{ width: size, height: size }}
      />
    </Tap>
  );
}

/**
 * The order of the cases matters: a video is settled first, so it never reaches the web page, and
 * a sand table without its own handler goes on to be treated as a tour.
 */
function enter({ media: { imageType }, data, enterVideoList, enter3DVR, enterVR }: HouseImageSwiperProps): void {
  if (imageType === VIDEO) enterVideoList?.();
  else if (imageType === SAND_TABLE && enter3DVR) enter3DVR();
  else if (enterVR) enterVR();
  else push('myWebView', { url: data.vrUrl, title: 'VR看房', type: 1 });
}

/**
 * `stage` centres its children, which also centres the absolutely placed tabs until `tabsAtStart`
 * gives them a left edge. The counter ignores touches, so that swipes and taps reach the carousel
 * beneath it.
 */
const styles = StyleSheet.create({
  stage: { alignItems: 'center' },
  fill: { width: '100%', height: '100%' },
  picture: { flex: 1 },
  paper: { backgroundColor: CColor.CommonWhite },
  entrance: { ...CFlex.cc, backgroundColor: 'rgba(0,0,0,0.12)' },
  counter: {
    position: 'absolute',
    right: 12,
    overflow: 'hidden',
    paddingHorizontal: 8,
    borderRadius: 10,
    fontSize: 11,
    lineHeight: 20,
    color: CColor.CommonWhite,
    backgroundColor: 'rgba(0,0,0,0.5)',
    pointerEvents: 'none',
  },
  tabs: {
    ...CFlex.row,
    position: 'absolute',
    borderRadius: 13,
    backgroundColor: 'rgba(255,255,255,0.8)',
    boxShadow: '0 1px 4px rgba(0,0,0,0.15)',
  },
  tabsAtStart: { left: 12 },
  tab: { ...CFlex.cc, minWidth: 46, height: 26, paddingHorizontal: 10, borderRadius: 13 },
  tabText: { fontSize: 12, color: CColor.CommonDarkBlack },
  white: { color: CColor.CommonWhite },
});
