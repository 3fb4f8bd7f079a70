/*
 * Draws a tappable strip that offers a car and, on a tap, hands a fixed request to `onAsk`. It
 * keeps no state and ignores what `onAsk` returns, so failures are the caller's to handle.
 */
import { StyleSheet, View } from 'react-native';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Worded in the customer's own voice, because it is passed on unchanged as her question.
 */
const REQUEST = '你好，我想预约免费专车接送看房，请帮我安排';

/** Offers a car to the viewing. Whoever taps it asks the page's agent for one. */
export function FreeRide({ onAsk }: { onAsk: (question: string) => unknown }) {
  // The whole strip is one target; the "预约" at its end is a plain View without a press handler of
  // its own.
  return (
    <Tap onPress={() => onAsk(REQUEST)} style={styles.ride}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_house_detail_acard.png`} style={styles.car} />
      <View style={styles.offer}>
        <Text style={styles.title}>{' 免费专车接送看房 '}</Text>
        <Text style={styles.more}>{' 更多贴心服务就在Corvel找房 '}</Text>
      </View>
      <View style={styles.button}>
        <Text style={styles.buttonText}>预约</Text>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  ride: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 6,
    marginBottom: 10,
    padding: 10,
    borderRadius: 6,
    backgroundColor: '#F6F6FE',
  },
  car: { width: 32, height: 32 },
  offer: { flex: 1, gap: 2 },
  title: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  more: { fontSize: 11, color: CColor.CommonDarkGray },
  button: { ...CFlex.cc, height: 28, paddingHorizontal: 16, borderRadius: 14, backgroundColor: CColor.CommonPurple },
  buttonText: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonWhite },
});
