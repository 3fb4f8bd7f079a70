/*
 * Draws a sheet of choices at the bottom edge and reports the index of the tapped one through
 * `choose`. It holds no state and doesn't hide itself: it stays until its parent stops rendering
 * it. The list scrolls between the title and the cancel row, which stay in view when the options
 * outgrow the box.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ActionSheet as OpenSheet } from '#/platform/dialogs';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { sheetBox } from './BottomModal';
import { CancelRow } from './CancelRow';
import { Overlay } from './ModalFrame';

/** The app's own choice sheet. The root draws one for each sheet of `openDialogs`. */
export function ActionSheet({ sheet: { title, options, choose } }: { sheet: OpenSheet }) {
  // -1 is no index of an option, so a lookup like the one in showActionSheet finds undefined and
  // calls nothing. The backdrop, Escape, Android's back key and the cancel row all end here.
  const cancel = () => choose(-1);
  return (
    <Overlay label={title} onDismiss={cancel} onBackKey={cancel}>
      <View style={sheetBox}>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        <ScrollView bounces={false}>
          {options.map((option, index) => (
            <Tap key={index} feedback="shade" onPress={() => choose(index)} style={styles.option}>
              <Text style={styles.optionText}>{option}</Text>
            </Tap>
          ))}
        </ScrollView>
        <CancelRow color={CColor.CommonRed} onPress={cancel} />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  title: { padding: 15, textAlign: 'center', fontSize: 14, color: CColor.CommonDarkGray },
  option: {
    minHeight: 50,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: CColor.CommonGray,
  },
  optionText: { textAlign: 'center', fontSize: 16, color: CColor.CommonBlack },
});
