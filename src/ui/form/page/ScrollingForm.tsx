import type { ReactNode, Ref } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  /** The text of the button, and its two colours. */
  button: string;
  ground?: string;
  ink?: string;
  onPress: () => unknown;
  /** Of a form with several pages, the one shown. Each begins at its top. */
  page?: number;
  onScroll?: (offset: number) => void;
  ref?: Ref<ScrollView>;
  children: ReactNode;
}

/** A form that scrolls above its one button, both clear of the keyboard. It is a direct child of `RenderRoot`. */
export function ScrollingForm({ ground = CColor.CommonPurple, ink = CColor.CommonWhite, onScroll, ...props }: Props) {
  return (
    <>
      <AboveKeyboard style={styles.form}>
        <FieldScrollView
          key={props.page}
          ref={props.ref}
          scrollEventThrottle={50}
          onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y))}
        >
          {props.children}
        </FieldScrollView>
        <View style={styles.bar}>
          <Tap
            // On the next page it is another button, which a double tap must not press.
            key={props.page}
            onPress={props.onPress}
            style={[CStyle.button, styles.button, { backgroundColor: ground }]}
          >
            <Text style={[styles.buttonText, { color: ink }]}>{props.button}</Text>
          </Tap>
        </View>
      </AboveKeyboard>
      <SafeBottom />
    </>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1, backgroundColor: CColor.CommonWhite },
  bar: { paddingHorizontal: 20, paddingVertical: 10, borderTopWidth: 1, borderTopColor: CColor.CommonBackground },
  button: { height: 48 },
  buttonText: { fontSize: 17, fontWeight: 'bold' },
});
