/*
 * Builds the side buttons for a house on top of `SideButton`; the state and the actions come from
 * the caller.
 */
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { CColor } from '#/ui/style';
import { SideButton } from '../overVideo';

/**
 * `isFollowed` selects both the picture and the spoken label, which tells what a tap will do: a
 * followed house shows red and says 取消关注房源. The visible title stays the same.
 */
export function FollowButton({ isFollowed, onPress }: { isFollowed: boolean; onPress: () => unknown }) {
  const icon = `${IMAGE_ICON_URL}/app_icon_collection_${isFollowed ? 'red' : 'white'}.png`;
  return <SideButton title="关注" label={isFollowed ? '取消关注房源' : '关注房源'} icon={icon} onPress={onPress} />;
}

export function ContactButtons({ call, chat, share }: Record<'call' | 'chat' | 'share', () => unknown>) {
  return (
    <>
      <SideButton title="电话" icon={<Icon filled name="phone" {...GLYPH} />} onPress={call} />
      <SideButton title="咨询" icon={<Icon filled name="message" {...GLYPH} />} onPress={chat} />
      <SideButton title="分享" icon={<Icon name="share-alt" {...GLYPH} />} onPress={share} />
    </>
  );
}

const GLYPH = { size: 22, color: CColor.CommonWhite };
