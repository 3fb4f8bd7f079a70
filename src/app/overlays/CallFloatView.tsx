/*
 * Draws a floating bubble for a call in progress and leads back to its screen when pressed. The
 * caption and the destination both hang on whether the call is still ringing, as read from the
 * shared call store.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { screenOfCall } from '#/im/call/screenOfCall';
import { CallStatus, imStore } from '#/im/imStore';
import { Icon } from '#/ui/Icon';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const GREEN = '#3DD477';

/** The way back to a call whose screen the customer has left. */
export default observer(function CallFloatView() {
  return (
    <Tap onPress={returnToCall} style={styles.area}>
      <View style={styles.panel}>
        <Icon name="phone" filled size={30} color={GREEN} />
        <Text style={styles.caption}>{imStore.callStatus === CallStatus.ringing ? '等待接听' : '通话中..'}</Text>
      </View>
    </Tap>
  );
});

/**
 * Reads the store at the moment of the press, so a call answered since the last render still opens
 * the screen for its present state.
 */
function returnToCall(): void {
  // A ringing call needs just the house's guid. Otherwise screenOfCall supplies the key and
  // parameters together, spread into push.
  if (imStore.callStatus === CallStatus.ringing) push('talkingView', { callHouseGuid: imStore.callHouseGuid });
  else push(...screenOfCall());
}

/**
 * The 72-point panel is centred in an 80-point area, so presses up to 4 points outside it still
 * count.
 */
const styles = StyleSheet.create({
  area: { ...CFlex.cc, position: 'absolute', top: 300, right: 5, zIndex: 9999, width: 80, height: 80 },
  panel: {
    ...CFlex.cc,
    gap: 5,
    width: 72,
    height: 72,
    borderRadius: 14,
    backgroundColor: 'rgba(28,28,36,0.9)',
    boxShadow: '0 4px 12px rgba(0,0,0,0.2)',
  },
  caption: { fontSize: 11, color: GREEN },
});
