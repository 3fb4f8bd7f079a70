/*
 * Draws the four tab icons and handles the press on the home tab. Three of them, and the home icon
 * while unfocused, go through one titled layout that picks the plain or the selected picture. The
 * focused home icon is a disc instead, whose picture depends on scroll events from the home list.
 * The message icon adds a badge that follows the unread count in `imStore`.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { on } from '#/core/events';
import { jump } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { imStore } from '#/im/imStore';
import { appPictures } from '#/ui/appPictures';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

interface TabIconProps {
  focused?: boolean;
  title?: string;
  img?: ImageSourcePropType;
  selectImg?: ImageSourcePropType;
}

/** Once the home list has been scrolled further than this, the home icon offers the way back to the top. */
const SCROLLED_DOWN = 400;

/**
 * The list scrolls up even when the press comes from another tab. Before a list has registered its
 * handle, the press only jumps.
 */
export function pressHomeTab(): void {
  jump('homePage');
  nimStore.homePageScrollRef?.scrollToOffset({ offset: 0, animated: true });
}

export function HomeTabIcon({ focused, title, img = appPictures['home_icon_home.png'] }: TabIconProps) {
  const [isScrolledDown, setScrolledDown] = useState(false);
  // Turns false once a remote picture fails to load, and the bundled `img`, tinted white, takes
  // its place on the disc. The flag covers both remote pictures, so a failure of one also replaces
  // the other.
  const [isServed, setServed] = useState(true);
  // `on` returns the function that unsubscribes, and the effect hands it to React as its cleanup.
  // Scroll events that leave the boolean as it was change nothing on screen.
  useEffect(() => on('homePageScrollEmit', (offset) => setScrolledDown(offset > SCROLLED_DOWN)), []);
  // Gives the remote pictures another chance each time the tab gains focus; otherwise one failed
  // load would last as long as the icon is mounted.
  useEffect(() => {
    if (focused) setServed(true);
  }, [focused]);

  // This return must stay below the hooks, whose order React relies on. It also keeps the scroll
  // position followed while another tab is in front.
  if (!focused) return <TitledIcon title={title} img={img} width={23} height={23} />;

  const [name, size] = isScrolledDown ? ['app_icon_top_top_1.png', 24] : ['app_icon_logo_white_mini.png', 20];
  return (
    <View style={styles.disc} testID={isScrolledDown ? 'home-to-top' : 'home-logo'}>
      <Image
        // Both pictures lie on the resource host; without it the disc would be empty.
        source={isServed ? { uri: `${IMAGE_ICON_URL}/${name}` } : img}
        tintColor={isServed ? undefined : CColor.CommonWhite}
        onError={() => setServed(false)}
        resizeMode="contain"
        style={{ width: size, height: size }}
      />
    </View>
  );
}

export function FinderTabIcon(props: TabIconProps) {
  // Spread before `props`, so a caller's own pictures win, while the size written after both
  // cannot be overridden.
  const pictures = { img: appPictures['tab_new.png'], selectImg: appPictures['tab_new_select.png'] };
  return <TitledIcon {...pictures} {...props} width={25} height={25} />;
}

export const MessageTabIcon = observer(function MessageTabIcon(props: TabIconProps) {
  const pictures = { img: appPictures['home_icon_im.png'], selectImg: appPictures['home_icon_im_check.png'] };
  // Read during render, which is how `observer` learns to redraw on a new count.
  const unread = imStore.globalUnread;
  // The comparison yields false at zero. A bare `unread &&` would leave the number 0 in a View,
  // where React Native accepts no text.
  return (
    <TitledIcon {...pictures} {...props} width={25} height={23}>
      {unread > 0 && (
        <View style={styles.badge} testID="unread-badge">
          <Text style={styles.count}>{unread > 99 ? '···' : unread}</Text>
        </View>
      )}
    </TitledIcon>
  );
});

export function MineTabIcon(props: TabIconProps) {
  const pictures = { img: appPictures['home_icon_setting.png'], selectImg: appPictures['home_icon_setting_check.png'] };
  return <TitledIcon {...pictures} {...props} width={23} height={23} />;
}

type TitledIconProps = TabIconProps & { width: number; height: number; children?: ReactNode };

/**
 * A focused icon shows `selectImg` alone, with no fallback to `img`, so whoever passes `focused`
 * must supply it.
 */
function TitledIcon({ focused, title = '', img, selectImg, width, height, children }: TitledIconProps) {
  return (
    <View style={CFlex.cc}>
      <View style={styles.picture}>
        <Image source={focused ? selectImg : img} resizeMode="stretch" fadeDuration={0} style={{ width, height }} />
        {children}
      </View>
      <Text style={[styles.title, focused && styles.focusedTitle]}>{title}</Text>
    </View>
  );
}

/**
 * The picture box is 25 high for icons of 23 and 25 alike, which keeps the titles on one line. The
 * badge is positioned absolutely and so shifts neither.
 */
const styles = StyleSheet.create({
  disc: { ...CFlex.cc, width: 40, height: 40, borderRadius: 20, backgroundColor: CColor.CommonPurple },
  picture: { ...CFlex.cc, height: 25 },
  title: { marginTop: 2, fontSize: 11, lineHeight: 14, color: CColor.CommonBlack },
  focusedTitle: { color: '#706EF6' },
  badge: {
    ...CFlex.cc,
    position: 'absolute',
    top: -4,
    right: -5,
    width: 16,
    height: 16,
    borderRadius: 8,
    backgroundColor: '#ff5252',
  },
  count: { fontSize: 10, lineHeight: 12, color: CColor.CommonWhite },
});
