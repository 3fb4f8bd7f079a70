/*
 * Draws a card near the top of the screen that explains the permission being asked for, and
 * nothing at other times. Both the switch and the key come from nimStore, so whoever changes the
 * store steers the card, and the observer redraws it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { nimStore } from '#/core/nimStore';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

const MICROPHONE = {
  title: '语音(麦克风)权限使用说明',
  body: '我们访问您的麦克风权限以获取您的录音内容，使您可以发送语音消息，进行音视频连麦，使用VR看房经纪人语音带看讲解服务。',
};

/**
 * A key without an entry here shows no card, so a further permission needs its own text.
 */
const EXPLANATIONS: Record<string, { title: string; body: string }> = {
  ACCESS_FINE_LOCATION: {
    title: '位置权限使用说明',
    body: '我们访问您的位置权限以定位您所在城市或当前位置，将用于向您提供您所在城市或距您最近的在租/售房源、门店。',
  },
  CAMERA: {
    title: '摄像头权限使用说明',
    body: '我们访问您的相机权限是为了获取您所拍摄的照片及视频，以为您提供扫描二维码、实名认证及实人认证、拍户型找房服务:您可以发送图片消息，上传支付凭证、评价、交易所需图片，AI生成设计效果图，进行音视频连麦。',
  },
  READ_EXTERNAL_STORAGE: {
    title: '相册权限使用说明',
    body: '我们访问您的相册权权限是为了获取您所拍摄的照片及视频，将用于您的头像，聊天图片的上传。',
  },
  RECORD_AUDIO: MICROPHONE,
  // Asked for right after the microphone, for calls with a headset.
  BLUETOOTH_CONNECT: MICROPHONE,
  WRITE_EXTERNAL_STORAGE: {
    title: '照片，媒体和文件权限使用说明',
    body: '我们访问您的照片，媒体和文件权限是为了获取您所拍摄的照片及视频及文件，方便截图分享到微信',
  },
};

/** Says what a permission is for while Android's own dialog asks for it. */
export const PermissionTip = observer(function PermissionTip() {
  const { top } = useSafeAreaInsets();
  // This is false while the switch is off, and undefined when the table lacks the key; the next
  // line treats both alike. With the switch on and the key 'CAMERA' it is the camera's title and
  // body.
  const explanation = nimStore.showPermissionsAndroid && EXPLANATIONS[nimStore.permissionsKey];
  if (!explanation) return null;
  return (
    <View role="status" style={[styles.card, { top: top + 12 }]}>
      <Text style={styles.title}>{explanation.title}</Text>
      <Text style={styles.body}>{explanation.body}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: 12,
    right: 12,
    zIndex: 10,
    gap: 6,
    padding: 14,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: '#E2E2E8',
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 4px 16px rgba(0,0,0,0.1)',
  },
  title: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  body: { fontSize: 14, lineHeight: 21, color: CColor.CommonBlack },
});
