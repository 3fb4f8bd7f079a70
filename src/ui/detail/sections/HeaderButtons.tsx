/*
 * Builds the compare, follow, chat and share buttons of a detail page's header on top of
 * FloatingButton. Each picks its icon through `useIcon`, which reads the IsSolid context: a white
 * icon over a picture, a black one on the solid header. Outside a FloatingHeader the context
 * defaults to true, so the icons are black.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { appPictures } from '#/ui/appPictures';
import { CColor } from '#/ui/style';
import { FloatingButton, IsSolid } from './FloatingHeader';

interface Props {
  onPress: () => unknown;
}

export function CompareButton({ onPress, hasDot }: Props & { hasDot?: boolean }) {
  return (
    <View>
      <FloatingButton label="对比" picture={useIcon('compare_white', 'compare_black')} onPress={onPress} />
      {hasDot && <View style={styles.dot} />}
    </View>
  );
}

/** `what` is the thing followed, for the screen reader: 房源, 楼盘. */
export function FollowButton({ onPress, isFollowed, what }: Props & { isFollowed?: boolean; what: string }) {
  // Fetched even when the red icon will be shown, because a hook has to run on each render and not
  // only in one branch.
  const outline = useIcon('collection_white_1', 'collection_black');
  return (
    <FloatingButton
      label={`${isFollowed ? '取消关注' : '关注'}${what}`}
      picture={isFollowed ? iconUrl('collection_red_1') : outline}
      onPress={onPress}
    />
  );
}

export function ChatButton({ onPress }: Props) {
  return <FloatingButton label="联系经纪人" picture={useIcon('news_white', 'news_black')} onPress={onPress} />;
}

/** A share that earns a reward shows a red envelope. */
export function ShareButton({ onPress, isRewarded }: Props & { isRewarded?: boolean }) {
  // Called ahead of the choice below for the same reason as in FollowButton.
  const arrow = useIcon('share_white', 'share_black_1');
  return (
    <FloatingButton label="分享" picture={isRewarded ? appPictures['home_icon_fxt.png'] : arrow} onPress={onPress} />
  );
}

/**
 * Reads a context, so it may only be called while a component renders.
 */
function useIcon(overPicture: string, onWhite: string): string {
  return iconUrl(useContext(IsSolid) ? onWhite : overPicture);
}

/**
 * For example, 'news_white' becomes app_icon_news_white.png under the icon address.
 */
const iconUrl = (name: string) => `${IMAGE_ICON_URL}/app_icon_${name}.png`;

/**
 * The dot lies over the button's corner and lets touches through to it.
 */
const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 5,
    right: 5,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: CColor.CommonDarkRed,
    pointerEvents: 'none',
  },
});
