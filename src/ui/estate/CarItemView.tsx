/*
 * Draws a banner with a picture, two lines of text that include the app's name, and a button,
 * which is the only part that reacts to a tap.
 */
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { appPictures } from '../appPictures';
import { Picture } from '../Picture';
import { Facts, Title } from '../row/lines';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** The offer of a free ride to a viewing. */
export function CarItemView({ sendMsg }: { sendMsg?: () => void }) {
  // The slop of 7 on each side makes the button, 30 high, 44 high to the touch.
  return (
    <View style={styles.banner}>
      <Picture source={appPictures['house_icon_car.png']} style={styles.car} />
      <View style={styles.texts}>
        <Title text="免费专车接送看房" />
        <Facts text={`更多贴心服务就在${nimStore.appName}`} />
      </View>
      <Tap hitSlop={7} onPress={sendMsg} style={styles.button}>
        <Text style={styles.buttonText}>预约</Text>
      </Tap>
    </View>
  );
}

/**
 * `texts` takes the width that the picture and the button leave, which keeps the button at the far
 * end.
 */
const styles = StyleSheet.create({
  banner: { ...CFlex.row, ...CFlex.sc, margin: 12, padding: 12, gap: 10, borderRadius: 8, backgroundColor: '#FFF8E1' },
  car: { width: 44, height: 44 },
  texts: { flex: 1, gap: 2 },
  button: { ...CFlex.cc, width: 60, height: 30, borderRadius: 15, backgroundColor: CColor.CommonYellow },
  buttonText: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonBlack },
});
