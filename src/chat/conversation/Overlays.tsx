/*
 * Draws what can lie above the messages: the offer form, the picture viewer and the phone panel.
 * All three are mounted all the time, and the state in OverlaysModel decides which is visible.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { ZoomablePicture } from '#/ui/gallery/ZoomablePicture';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor } from '#/ui/style';
import type { OverlaysModel } from './Overlays.model';
import { BiddingModal } from './sheets/Bidding';

export const Overlays = observer(function Overlays({ overlays }: { overlays: OverlaysModel }) {
  // There is no separate flag for the viewer: the address itself keeps it open, so clearing it
  // closes it. A tap, a dismissal and the back key all end here.
  const closePicture = () => overlays.showPicture('');
  return (
    <>
      <BiddingModal bidding={overlays.bidding} />
      <ModalFrame
        label="查看图片"
        visible={overlays.picture !== ''}
        rise={0}
        positionStyle={styles.viewer}
        onDismiss={closePicture}
        onBackKey={closePicture}
      >
        <ZoomablePicture source={overlays.picture} onPress={closePicture} />
      </ModalFrame>
      <PlayPhone agent={overlays.agent} showAgent={overlays.showAgent} onClose={() => overlays.setShowAgent(false)} />
    </>
  );
});

const styles = StyleSheet.create({
  viewer: { backgroundColor: CColor.CommonDarkBlack },
});
