/*
 * Shows a loading picture while followContractLink finds out which screen the contract behind the
 * guid belongs on and goes there.
 */
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_GIF_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { followContractLink } from './followContractLink';

export default function ContractTransferTempScreen({ guid }: RouteParams['contractTransferTemp']) {
  // Called for its effect alone, so the result is dropped: followContractLink returns nothing, and
  // the outcome is a change of screen, not a change in what is drawn here.
  useModel((visit) => followContractLink(visit, guid));
  return (
    <View style={styles.page}>
      <Picture source={`${IMAGE_GIF_URL}/app_icon_loading.gif`} style={styles.wheel} />
      <Text style={styles.text}>加载中...</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...CFlex.cc, flex: 1, gap: 10, backgroundColor: CColor.CommonWhite },
  wheel: { width: 45, height: 45 },
  text: { fontSize: 14, color: CColor.CommonPurple },
});
