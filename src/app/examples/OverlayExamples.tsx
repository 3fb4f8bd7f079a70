/*
 * Offers a button for each overlay and hint, grouped under headings. The page draws only the
 * buttons: a tap calls a dialog function, changes a store, emits an event or opens a sheet, and
 * the overlay itself is drawn elsewhere. To add a sample, add an entry to the table.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { URL } from '#/core/settings/config';
import { removeItem } from '#/core/storedItems';
import { CallStatus, CallType, imStore } from '#/im/imStore';
import { showFail, showInfo, showLoading, showModal, showSheetOptions, showSuccess } from '#/platform/dialogs';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { screenshotSheet } from '../overlays/screenshot/screenshotSheet';

/**
 * Outer keys are the headings and inner keys the button labels, drawn in the order written here.
 * They also serve as React keys, so a label must be unique within its group. offerUpdate and
 * takeScreenshot can be named before they appear because function declarations are hoisted.
 */
const SWITCHES: Record<string, Record<string, () => unknown>> = {
  轻提示: {
    文字: () => showInfo('当前设备无网络！'),
    成功: () => showSuccess('绑定成功'),
    失败: () => showFail({ code: 500, msg: '请求错误' }),
    加载: () => showLoading('加载中', 2),
  },
  对话框: {
    一个按钮: () => showModal('请您先授予Corvel相册读写权限！'),
    两个按钮: () => showModal('是否提交已选择的3套房源?', 2, '温馨提示'),
    选项: () => showSheetOptions('请选择方式', ['本地拍摄', '从相册选择']),
  },
  通话: {
    // The three call switches only write the call's state into imStore; they don't dial anyone
    // from here.
    呼叫: () => imStore.update({ callStatus: CallStatus.ringing, callVersion: CallType.voice }),
    接通: () => imStore.update({ callStatus: CallStatus.connected, callVersion: CallType.voice }),
    挂断: () => imStore.update({ callStatus: CallStatus.idle }),
  },
  权限说明: {
    位置: () => explain('ACCESS_FINE_LOCATION'),
    摄像头: () => explain('CAMERA'),
    麦克风: () => explain('RECORD_AUDIO'),
    文件: () => explain('WRITE_EXTERNAL_STORAGE'),
  },
  其他: { 新版本: offerUpdate, 截图: takeScreenshot },
};

export default function OverlayExamples() {
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="浮层与提示" />
      <ScrollView contentContainerStyle={styles.groups}>
        {Object.entries(SWITCHES).map(([group, switches]) => (
          <View key={group}>
            <Text style={styles.group}>{group}</Text>
            <View style={styles.switches}>
              {Object.entries(switches).map(([title, run]) => (
                <Tap key={title} onPress={run} style={styles.switch}>
                  <Text style={styles.title}>{title}</Text>
                </Tap>
              ))}
            </View>
          </View>
        ))}
        <SafeBottom />
      </ScrollView>
    </RenderRoot>
  );
}

/**
 * Sets the flag and the permission's key in one update, so that the explanation never shows with
 * the key of an earlier one. After 3000 ms, three seconds, the flag alone is turned off.
 */
function explain(permissionsKey: string): void {
  nimStore.update({ showPermissionsAndroid: true, permissionsKey });
  setTimeout(() => nimStore.update({ showPermissionsAndroid: false }), 3000);
}

async function offerUpdate(): Promise<void> {
  // Awaited before the event goes out, so that a listener that looks up this stored item no longer
  // finds it.
  await removeItem(Constants.IS_UPDATE);
  const content = '地图找房支持按地铁沿线筛选。房源详情新增VR带看入口。修复了若干已知问题。';
  emit('toUpdateEmit', { version: '3.9.2', path: URL.CORVEL_TO_WEIXIN, content });
}

/** A picture of the file host stands in for the screenshot, which no page can take of itself. */
async function takeScreenshot(): Promise<void> {
  // The handler is set before reading starts. The result is a data URL, since readAsDataURL is
  // used; String only satisfies the type, which also allows a buffer or null. The function's
  // promise settles once reading has begun, not when the sheet opens.
  const reader = new FileReader();
  reader.onload = () => screenshotSheet.open(String(reader.result));
  reader.readAsDataURL(await (await fetch(Constants.DEFAULT_HOUSE)).blob());
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  groups: { gap: 20, padding: 16 },
  group: { marginBottom: 8, fontSize: 13, color: CColor.CommonDarkGray },
  switches: { ...CFlex.row, ...CFlex.warp, gap: 8 },
  switch: {
    ...CFlex.cc,
    minWidth: 72,
    height: 44,
    paddingHorizontal: 14,
    borderRadius: 8,
    backgroundColor: CColor.PalePurple,
  },
  title: { fontSize: 15, color: CColor.CommonPurple },
});
