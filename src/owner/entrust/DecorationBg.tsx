/*
 * A full-page picture with a round back button and, at its foot, a button that opens the entrust
 * form.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { Button } from '#/ui/Button';
import { PagePicture } from '#/ui/PagePicture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { RoundBack } from '../parts/RoundBack';

/** The offer to have a house decorated before it is sold. */
export default function DecorationBgScreen() {
  return (
    <View style={styles.page}>
      <PagePicture source={`${HttpConfig.IMAGEURL}/decoration_bg_v2.png`} />
      <RoundBack />
      <View style={styles.foot}>
        <Button text="立即赚钱" onPress={() => push('decorationEntrust')} style={styles.button} />
        <SafeBottom />
      </View>
    </View>
  );
}

/**
 * The foot's purple also fills the safe area under the button, whose square corners let the two
 * meet without a gap.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  foot: { backgroundColor: CColor.CommonPurple },
  button: { height: 50, borderRadius: 0 },
});
