/*
 * Draws a notice with a retry and, where there is one, a way back. What a retry does is up to the
 * caller: the boundary draws its children again, while the screen host passes on the retry of
 * loading the code.
 */
import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { canGoBack, pop } from '#/core/navigation';
import { ScreenIdContext } from '#/core/screen';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Shown in place of a screen whose code could not be loaded or rendered. It is made of nothing that could itself be
 * missing: no picture, no font, no code loaded later.
 */
export function ScreenFailed({ onRetry }: { onRetry: () => void }) {
  // Around the whole router there is no screen id, and so no single screen to go back from; only
  // the retry is offered then.
  const isOnScreen = useContext(ScreenIdContext) !== undefined;
  // Asked once, when the notice appears, so the button does not vanish if the stack changes while
  // the notice is still drawn.
  const [hasWayBack] = useState(() => isOnScreen && canGoBack());
  return (
    <View style={styles.page}>
      <View style={styles.disc} aria-hidden>
        <Text style={styles.sign}>!</Text>
      </View>
      <Text role="heading" style={styles.heading}>
        页面加载失败
      </Text>
      <Text style={styles.detail}>请检查网络后重试</Text>
      <View style={styles.buttons}>
        {hasWayBack && <NoticeButton text="返回" onPress={pop} />}
        <NoticeButton text="重试" onPress={onRetry} />
      </View>
    </View>
  );
}

function NoticeButton({ text, onPress }: { text: string; onPress: () => void }) {
  // The wrapper keeps whatever the tap passes along away from `onPress`, so `pop` and a retry are
  // called without arguments.
  return (
    <Tap style={styles.button} onPress={() => onPress()}>
      <Text style={styles.buttonText}>{text}</Text>
    </Tap>
  );
}

/**
 * Disc and buttons get their round ends from a radius of half the height: 44 for 88 and 22 for 44.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  disc: { width: 88, height: 88, borderRadius: 44, backgroundColor: '#F0F0FE', justifyContent: 'center' },
  sign: { fontSize: 36, fontWeight: 'bold', color: CColor.CommonPurple, textAlign: 'center' },
  heading: { marginTop: 20, fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  detail: { marginTop: 8, fontSize: 13, color: CColor.CommonDarkGray },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 28 },
  button: {
    width: 120,
    height: 44,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: CColor.CommonPurple,
    justifyContent: 'center',
  },
  buttonText: { fontSize: 15, color: CColor.CommonPurple, textAlign: 'center' },
});
