/*
 * Shows one box that is either a button for adding a picture or the picked picture with a delete
 * button, above a save button and a note on the allowed size. Which of the two appears depends on
 * whether the model's `image` is empty. Presses go straight to the model, which checks, asks and
 * sends.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { Pill } from '../blocks/Pill';
import { UploadSignImageModel } from './UploadSignImage.model';

/**
 * Joined to the file names with no slash between, so the constant has to bring its own separator.
 */
const PICTURES = Constants.IMAGE_URL_APP;

export default observer(function UploadSignImageScreen() {
  const form = useModel((visit) => new UploadSignImageModel(visit));
  // The data URI can name image/png outright because the model lets no other type into `image`.
  // The save button is only dimmed without a picture, not disabled; `doSubmit` itself turns back
  // then.
  return (
    <RenderRoot>
      <PageHeader title="印章上传" />
      <View style={styles.form}>
        <Text style={CStyle.label}>
          请上传您的印章:<Text style={styles.warning}>(注:一经上传不可修改)</Text>
        </Text>
        {form.image ? (
          <View style={styles.box}>
            {/* Not a `Picture`, whose cache would outlast the login. */}
            <Image
              aria-label="印章"
              source={{ uri: `data:image/png;base64,${form.image}` }}
              resizeMode="contain"
              style={StyleSheet.absoluteFill}
            />
            <Tap label="删除图片" onPress={form.askToRemove} style={styles.remove}>
              <Picture source={`${PICTURES}app_icon_delete.png`} style={styles.removeIcon} />
            </Tap>
          </View>
        ) : (
          <Tap label="添加图片" onPress={form.doUpload} style={styles.box}>
            <Picture source={`${PICTURES}app_image_border.png`} style={StyleSheet.absoluteFill} />
            <Picture source={`${PICTURES}app_image_bg.png`} style={styles.icon} />
            <Picture source={`${PICTURES}app_image_add_txt.png`} style={styles.caption} />
          </Tap>
        )}
        <Pill text="保存" isFilled isLarge onPress={form.doSubmit} style={!form.image && styles.dimmed} />
        <Text style={cards.note}>说明：印章大小为(124~144)px * (50~70)px (约3.6cm*1.6cm)，PNG格式透明底</Text>
      </View>
    </RenderRoot>
  );
});

/**
 * The box fits the whole picture in, so one of 144 × 50 is drawn about 150 × 52. The delete button
 * has a tap area of 44 around an icon of 20.
 */
const styles = StyleSheet.create({
  form: { gap: 24, padding: 20 },
  warning: { fontSize: 13, color: CColor.CommonOrgin },
  box: { ...CFlex.cc, width: 150, height: 100, gap: 4 },
  icon: { width: 40, height: 40 },
  caption: { width: 56, height: 14 },
  remove: { ...CFlex.cc, position: 'absolute', top: -12, right: -12, width: 44, height: 44 },
  removeIcon: { width: 20, height: 20 },
  dimmed: { opacity: 0.8 },
});
