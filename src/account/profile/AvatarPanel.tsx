/*
 * Shows the bottom sheet in which a customer picks a new portrait, from WeChat or from a set of
 * built-in pictures. All state lives in the CustomerViewModel: a choice only changes `editAvatar`,
 * which the preview and the ring in the grid follow, and the confirm button hands it to onSubmit.
 * The grid stays folded until its row is pressed.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IMAGE_AVATAR_URL } from '#/core/settings/config';
import { brand } from '#/platform/brand';
import { Avatar } from '#/ui/agent/Avatar';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { SheetTitle } from '#/ui/sheet/SheetTitle';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { CustomerViewModel } from './CustomerView.model';

/**
 * Numbers start at 1 and are padded to two digits: index 0 gives app_avatar_01.png and index 20
 * gives app_avatar_21.png.
 */
const BUILT_IN_AVATARS = Array.from(
  { length: 21 },
  (_, index) => `${IMAGE_AVATAR_URL}/app_avatar_${String(index + 1).padStart(2, '0')}.png`,
);

export const AvatarPanel = observer(function AvatarPanel({ page }: { page: CustomerViewModel }) {
  // The title's button and the sheet's own request to close share this, so both go through the
  // model.
  const close = () => page.showPanel(false);
  // Built here and not inside the sheet, so that the reads of `editAvatar` and `isGridOpen` fall
  // into this observer's render and a change redraws the content.
  const content = (
    <>
      <SheetTitle title="修改头像" onClose={close} />
      <ScrollView contentContainerStyle={styles.body}>
        <View style={styles.preview}>
          <Avatar agent={{ avatar: page.editAvatar }} size={60} />
        </View>
        <Tap onPress={page.getAvatarByWechat} style={styles.source}>
          <Text style={CStyle.label}>使用微信头像</Text>
          <Icon name="wechat" size={18} color={CColor.CommonGreen} />
        </Tap>
        <Tap aria-expanded={page.isGridOpen} onPress={page.toggleGrid} style={styles.source}>
          <Text style={CStyle.label}>{`使用${brand()}系列头像`}</Text>
          <Icon name={page.isGridOpen ? 'up' : 'down'} size={14} color={CColor.CommonDarkGray} />
        </Tap>
        {page.isGridOpen && <AvatarGrid chosen={page.editAvatar} onChoose={page.chooseAvatar} />}
      </ScrollView>
      <SubmitButton label="确认" onPress={page.onSubmit} style={styles.confirm} />
      <SafeBottom />
    </>
  );
  return (
    <BottomModal
      show={page.isPanelOpen}
      label="修改头像"
      style={sheetBox}
      onRequestClose={close}
      renderContent={content}
    />
  );
});

/**
 * Takes plain values and needs no observer, because the panel reads the model for it. The choice
 * is compared by address, so a picture from elsewhere, such as WeChat's, leaves every circle
 * without a ring.
 */
function AvatarGrid({ chosen, onChoose }: { chosen: string; onChoose: (address: string) => void }) {
  return (
    <View role="radiogroup" style={styles.grid}>
      {BUILT_IN_AVATARS.map((address, index) => (
        <Tap
          key={address}
          role="radio"
          label={`头像${index + 1}`}
          aria-checked={address === chosen}
          onPress={() => onChoose(address)}
          style={styles.cell}
        >
          <View style={[styles.ring, address === chosen && styles.chosenRing]}>
            <Picture source={address} photo style={styles.picture} />
          </View>
        </Tap>
      ))}
    </View>
  );
}

/**
 * A cell of 20% puts five pictures in a row, so the 21 fill four rows and start a fifth. The ring
 * always has its border, transparent until chosen, so a choice moves nothing. Its width is 42 + 2
 * × 2 padding + 2 × 2 border = 50, and the radius of 25 makes that a circle.
 */
const styles = StyleSheet.create({
  body: { paddingHorizontal: 20 },
  preview: { alignItems: 'center', paddingVertical: 12 },
  source: { ...CStyle.form_item, ...CStyle.border_bottom, height: 52 },
  grid: { ...CFlex.row, ...CFlex.warp, paddingTop: 8 },
  cell: { ...CFlex.cc, width: '20%', height: 54 },
  ring: { padding: 2, borderWidth: 2, borderRadius: 25, borderColor: 'transparent' },
  chosenRing: { borderColor: CColor.CommonBlue },
  picture: { width: 42, height: 42, borderRadius: 21 },
  confirm: { margin: 20, marginTop: 16 },
});
