/*
 * Shows a live broadcast as a web page that fills the screen, with buttons laid over it and four
 * panels that open on request. The model, made from the route's params, holds what was loaded and
 * the name of the open panel. A button calls `open` with a name, the model changes `panel`, and
 * the panel comparing itself with that name shows. As there is one name at a time, two panels
 * cannot be open together.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { ISANDROID } from '#/platform/device';
import { appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useMayPlay } from '#/ui/useIsWatched';
import { isWebAddress } from '#/ui/web/pageAddress';
import { WebPage } from '#/ui/web/WebPage';
import { Controls, LightStatusBar, NIGHT, RetryPill, RoundButton, SideButton, SideColumn } from '../../overVideo';
import { Panel } from '../../Panel';
import { OffersPanel } from '../OfferRows';
import { LivePlayerModel } from './LivePlayer.model';

/**
 * The panels below take the whole model rather than its values, so that they read `panel` and
 * `gifts` inside their own observers and follow changes there.
 */
type Props = { live: LivePlayerModel };

/**
 * Keeps no state of its own: the open panel, the lists and the failure are read from the model
 * during render, which is why the screen must stay wrapped in `observer`.
 */
export default observer(function LivePlayerScreen(params: RouteParams['livePlayer']) {
  const live = useModel((visit) => new LivePlayerModel(visit, params));
  // `open` and `closePanel` are called without the model in front of them, so they have to remain
  // bound to it.
  const { loaded, host, panel, open, closePanel } = live;
  // Later siblings are drawn over earlier ones, so the web page comes first, then the controls,
  // then the panels. A side button appears when there is something behind it: an empty `gifts`
  // list means no gift button, and chat and share wait for `loaded.room`. The offers are spread
  // after `show` and before `onClose`, so a field named `show` among them would override the
  // comparison.
  return (
    <View style={styles.page}>
      <RenderRoot>
        {ISANDROID && <StatusBarComp />}
        <LightStatusBar />
        <WatchPage address={live.address} />
      </RenderRoot>
      <Controls style={styles.controls}>
        <View style={styles.close}>
          <RoundButton label="退出直播" icon="close" onPress={host.askToClose} />
        </View>
        {loaded.content.failure && <RetryPill onPress={loaded.content.restart} />}
        <SideColumn>
          {live.depositHouse.length > 0 && (
            <SideButton title="活动" icon={appPictures['deposit_shop.png']} onPress={() => open('deposit')} />
          )}
          {live.gifts.length > 0 && (
            <SideButton title="礼物" icon={`${IMAGE_ICON_URL}/app_icon_gift.png`} onPress={() => open('gifts')} />
          )}
          {live.hasHouses && (
            <SideButton title="房源" icon={appPictures['home_icon_house.png']} onPress={() => open('houses')} />
          )}
          {loaded.room && (
            <>
              <SideButton title="咨询" icon={appPictures['home_icon_agent.png']} onPress={host.openChat} />
              <SideButton title="分享" icon={appPictures['share_live.png']} onPress={() => open('share')} />
            </>
          )}
        </SideColumn>
      </Controls>
      <OffersPanel show={panel === 'houses'} {...loaded.offers} onClose={closePanel} />
      <OffersPanel
        title="在线下定限时享优惠~"
        show={panel === 'deposit'}
        estates={live.depositHouse}
        onClose={closePanel}
      />
      <GiftsPanel live={live} />
      <SharePanel live={live} />
    </View>
  );
});

/** A web page cannot be told to be quiet, so it goes while it must not play. A broadcast has no place to lose. */
const WatchPage = observer(function WatchPage({ address }: { address?: string }) {
  // This hook has to run before the early return below, because React needs the same hooks in the
  // same order at each render.
  const mayPlay = useMayPlay();
  // The address may be undefined, so it is checked before it can reach `WebPage` as a url; the
  // viewer then reads a short notice.
  if (!isWebAddress(address)) return <Text style={styles.notThere}>直播暂时无法观看</Text>;
  // False renders nothing, which unmounts the web page. When playing is allowed again, a new one
  // is mounted and opens the address from the start.
  return mayPlay && <WebPage playsVideo scrollEnabled url={address} label="直播" />;
});

/**
 * Tiles are a quarter wide, so four make up 100 % of a row; a gap added to the grid would leave no
 * room for the fourth. The gift's `guid` is the React key and must be unique in the list.
 */
const GiftsPanel = observer(function GiftsPanel({ live }: Props) {
  return (
    <Panel show={live.panel === 'gifts'} label="礼物" title="完成直播任务，解锁更多礼物~" onClose={live.closePanel}>
      <ScrollView contentContainerStyle={styles.grid}>
        {live.gifts.map((gift) => (
          <Tap key={gift.guid} onPress={() => live.give(gift)} style={[styles.tile, styles.quarter]}>
            <Picture source={gift.image} fallback={Constants.DEFAULT_HOUSE} photo={false} style={styles.tilePicture} />
            <Text style={styles.giftName}>{gift.name}</Text>
            <Text style={styles.giftType}>{gift.type}</Text>
          </Tap>
        ))}
      </ScrollView>
      <SafeBottom />
    </Panel>
  );
});

/**
 * `as const` keeps the targets as the literals 'chat' and 'moments' instead of plain strings, so
 * the compiler can check what is passed to `share`. The target is also the React key, and
 * `picture` is a file name under `IMAGE_ICON_URL`.
 */
const SHARE_TARGETS = [
  { target: 'chat', title: '微信分享', picture: 'app_icon_wechat.png' },
  { target: 'moments', title: '朋友圈', picture: 'app_icon_timeline.png' },
] as const;

/**
 * A tap just hands the target to the model; the panel closes when the model's `panel` stops being
 * 'share'. The visible title is empty, so `label` is what names this panel.
 */
const SharePanel = observer(function SharePanel({ live }: Props) {
  return (
    <Panel show={live.panel === 'share'} label="分享" title="" onClose={live.closePanel}>
      <View style={styles.grid}>
        {SHARE_TARGETS.map(({ target, title, picture }) => (
          <Tap key={target} onPress={() => live.share(target)} style={[styles.tile, styles.half]}>
            <Picture source={`${IMAGE_ICON_URL}/${picture}`} style={styles.tilePicture} />
            <Text style={styles.targetName}>{title}</Text>
          </Tap>
        ))}
      </View>
      <SafeBottom />
    </Panel>
  );
});

/**
 * The dark page colour is what remains visible while the web page is unmounted. The padding in
 * `controls` is added to the safe area that `Controls` already keeps clear.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: NIGHT },
  notThere: { margin: 'auto', fontSize: 15, color: CColor.CommonWhiteGray },
  controls: { ...CFlex.sbe, paddingRight: 7, paddingTop: 18, paddingBottom: 28 },
  close: { marginRight: 7 },
  grid: { ...CFlex.row, ...CFlex.warp, paddingHorizontal: 8, paddingBottom: 16 },
  tile: { alignItems: 'center', gap: 3, paddingVertical: 10 },
  quarter: { width: '25%' },
  half: { width: '50%' },
  tilePicture: { width: 50, height: 50, marginBottom: 3 },
  giftName: { ...CStyle.weightFont, fontSize: 13 },
  giftType: { fontSize: 11, color: CColor.CommonDarkGray },
  targetName: { fontSize: 13, color: CColor.CommonBlack },
});
