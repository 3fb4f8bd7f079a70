import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { Located } from '#/core/records/city';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { showFail } from '#/platform/dialogs';
import { NOT_AVAILABLE, wechat } from '#/platform/wechat';
import { servicesOf } from '#/services/place';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BottomModal, sheetBox } from './BottomModal';
import { CancelRow } from './CancelRow';

const CLOSES_AFTER_MS = 500;

type Props = { shareWechat?: () => unknown; closeModal?: () => void } & (
  | { showShareTimeLine: false }
  /** What is shared: whether it may go to Moments is up to the company of its city. */
  | { showShareTimeLine?: true; shareTimeLine: () => unknown; about: Located }
);

/** The share sheet in its modal, as most screens show it. */
export function ShareModal({ show, ...sheet }: Props & { show: boolean }) {
  return (
    <BottomModal
      show={show}
      label="分享"
      style={sheetBox}
      onRequestClose={() => sheet.closeModal?.()}
      renderContent={<ShareSheet {...sheet} />}
    />
  );
}

/** Lets the customer pick where to share. What is shared is the screen's business. */
export const ShareSheet = observer(function ShareSheet(props: Props) {
  const { shareWechat, closeModal } = props;
  const toMoments = props.showShareTimeLine !== false && servicesOf(props.about).moments && props.shareTimeLine;
  const visit = useModel((visit) => visit);

  const share = (toTarget?: () => unknown) =>
    visit.once('share', async () => {
      // At the latest when the share leads to another screen, such as the login, for which the sheet steps aside.
      const close = visit.onEnd(() => closeModal?.());
      // What a share is recorded for, and earns, is never begun where it cannot go out.
      if (await wechat.isInstalled()) toTarget?.();
      else showFail(NOT_AVAILABLE);
      await visit.pause(CLOSES_AFTER_MS);
      close();
    });

  return (
    <View style={styles.sheet}>
      <View style={styles.tiles}>
        <Tile label="微信" picture="app_icon_wechat.png" onPress={() => share(shareWechat)} />
        {toMoments && <Tile label="朋友圈" picture="app_icon_timeline.png" onPress={() => share(toMoments)} />}
      </View>
      <CancelRow onPress={() => closeModal?.()} />
    </View>
  );
});

function Tile({ label, picture, onPress }: { label: string; picture: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.tile}>
      <Picture source={`${IMAGE_ICON_URL}/${picture}`} style={styles.picture} />
      <Text style={styles.label}>{label}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: CColor.CommonWhite },
  tiles: { flexDirection: 'row' },
  tile: { flex: 1, alignItems: 'center', gap: 8, paddingTop: 26, paddingBottom: 22 },
  picture: { width: 50, height: 50 },
  label: { fontSize: 13, color: CColor.CommonBlack },
});
