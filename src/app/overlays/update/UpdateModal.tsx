/*
 * Offers a new version with its notes as bullets, a button to update and a cross to close. The
 * record comes from updatePrompt, which sets it together with the flag that shows the modal. The
 * two ways out differ: close also stores the time and so begins the quiet period, while the button
 * only hides the prompt and passes the record to installUpdate.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useWindow } from '#/platform/device';
import { appPictures } from '#/ui/appPictures';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { Overlay } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { installUpdate } from './installUpdate';
import { updatePrompt } from './updatePrompt';

export default observer(function UpdateModal() {
  const { updateData, close, hide } = updatePrompt;
  // A window of 400 gives a button of 280. The style's maxWidth still caps it at 88% of the card,
  // which is 308 when the card has its full width of 350.
  const width = useWindow().WIDTH * 0.7;
  // Each sentence becomes a bullet without its Chinese full stop. 'A。B。' splits into 'A', 'B' and
  // an empty part, which the filter drops, so two bullets remain. Missing content gives none.
  const notes = String(updateData.content ?? '')
    .split('。')
    .map((note) => note.trim())
    .filter(Boolean);

  const update = () => {
    // It hides and does not close: no time is stored, so a later offer can show the prompt again
    // if the update comes to nothing.
    hide();
    // This is not awaited, because installUpdate logs its own failures and goes on after the modal
    // has gone.
    installUpdate(updateData);
  };

  return (
    <Overlay label="发现新版本" positionStyle={CFlex.cc} onEscape={close} onBackKey={close}>
      <View style={styles.card}>
        <Picture source={appPictures['app_update.png']} style={styles.picture} />
        <Text role="heading" style={styles.title}>
          发现新版本
        </Text>
        <ScrollView bounces={false} style={styles.notes}>
          {notes.map((note, index) => (
            <View key={index} style={styles.note}>
              <View style={styles.bullet} />
              <Text style={styles.noteText}>{note}</Text>
            </View>
          ))}
        </ScrollView>
        <Tap onPress={update} style={[styles.button, { width }]}>
          <Text style={styles.buttonText}>立即更新</Text>
        </Tap>
        <Tap label="关闭" onPress={close} style={styles.close}>
          <Icon name="close" size={20} color={CColor.CommonDarkGray} />
        </Tap>
      </View>
    </Overlay>
  );
});

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    width: 350,
    maxWidth: '92%',
    maxHeight: '90%',
    paddingVertical: 24,
    borderRadius: 16,
    backgroundColor: CColor.CommonWhite,
  },
  close: { ...CFlex.cc, position: 'absolute', top: 4, right: 4, width: 44, height: 44 },
  picture: { width: 200, height: 170 },
  title: { marginVertical: 12, fontSize: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  notes: { width: '78%' },
  note: { ...CFlex.row, gap: 8, paddingVertical: 3 },
  bullet: { width: 5, height: 5, marginTop: 8, borderRadius: 3, backgroundColor: CColor.CommonPurple },
  noteText: { flex: 1, fontSize: 14, lineHeight: 21, color: CColor.CommonGeneralGray },
  button: { ...CStyle.button, maxWidth: '88%', marginTop: 18, borderRadius: 22 },
  buttonText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
});
