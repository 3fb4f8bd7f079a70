/*
 * Fills the page with the web view of a tour and floats the back and share buttons over it. The
 * share button opens the sheet by setting `showShare` in the model, and closing or sharing sets it
 * back. `shareWechat` is handed to the sheet without a function around it, so it has to be bound
 * to the model, whose fields it reads.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { pop } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { FloatingButton, FloatingHeader } from '#/ui/detail/sections/FloatingHeader';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor } from '#/ui/style';
import { BridgeWebView } from '#/ui/web/BridgeWebView';
import { VrTourModel } from './VrTour.model';

export default observer(function VrTourScreen(params: RouteParams['vrTour']) {
  const tour = useModel((visit) => new VrTourModel(visit, params));
  return (
    <View style={styles.page}>
      <BridgeWebView url={tour.address} isNoCache label="VR看房" />
      <FloatingHeader onBack={pop}>
        <FloatingButton
          label="分享"
          picture={`${IMAGE_ICON_URL}/app_icon_share_white.png`}
          onPress={() => tour.setShowShare(true)}
        />
      </FloatingHeader>
      <ShareModal
        show={tour.showShare}
        showShareTimeLine={false}
        shareWechat={tour.shareWechat}
        closeModal={() => tour.setShowShare(false)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonDarkBlack },
});
