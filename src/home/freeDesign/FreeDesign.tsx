/*
 * Draws the application page for a free design: artwork, the number of earlier applicants, the
 * form, the consent box and a sheet for choosing the city. All state lives in the model, which
 * useModel creates for this visit; the screen observes it and passes the model's methods straight
 * on as handlers. The button of the scrolling form starts the submission.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { brand } from '#/platform/brand';
import { Artwork } from '#/ui/Artwork';
import { CitySheet } from '#/ui/city/CitySheet';
import { type FormField, FormList } from '#/ui/form/FormList';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { FloatingBackButton } from '#/ui/page/FloatingBackButton';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FreeDesignModel } from './FreeDesign.model';

/**
 * Serves as the visible text and as the accessibility label of the checkbox, so the two stay the
 * same.
 */
const CONSENT = '同意VR设计师联系我';

export default observer(function FreeDesignScreen() {
  const design = useModel((visit) => new FreeDesignModel(visit));
  // Each key names the form field that the row shows, and the type ties it to the model's form.
  // The city row takes no typing: its onChange opens or closes the city sheet, and the choice
  // comes back through chooseCity. The phone can be seen but not edited, so it has no onChange.
  const rows: FormField<keyof typeof design.form>[] = [
    {
      key: 'cityName',
      type: 'Text',
      title: '城市',
      placeholder: '请选择城市',
      isRequired: true,
      onChange: design.toggleCitySelect,
    },
    { key: 'estateName', type: 'TextInput', title: '小区名称', isRequired: true, onChange: design.change },
    { key: 'address', type: 'TextInput', title: '具体地址', isRequired: true, maxLength: 20, onChange: design.change },
    { key: 'phone', type: 'TextInput', title: '联系方式', editable: false },
  ];

  // The applicants' line is drawn for a count above zero. The ternary matters: with && a count of
  // 0 would itself be rendered, and React Native does not allow bare text or numbers inside a
  // View. The city sheet is a sibling of RenderRoot, after it, and not part of the scrolling
  // content.
  return (
    <View style={styles.page}>
      <RenderRoot>
        <StatusBarComp />
        <ScrollingForm button="免费申请" onPress={design.submit}>
          <FloatingBackButton />
          <View>
            <Scene name="header_bg" height={195} />
            {design.serviceCount ? (
              <Text style={styles.applicants}>
                已有 <Text style={styles.count}>{design.serviceCount}</Text> {`位业主申请了${brand()}平台装修服务`}
              </Text>
            ) : null}
          </View>
          <Scene name="header_nav" height={180} />
          <View style={styles.form}>
            <FormList formData={rows} form={design.form} />
            <Tap
              role="checkbox"
              label={CONSENT}
              aria-checked={design.isAgree}
              onPress={design.toggleAgree}
              style={styles.consent}
            >
              <ChoiceMark state={Number(design.isAgree)} />
              <Text style={styles.consentText}>{CONSENT}</Text>
            </Tap>
          </View>
          <View style={styles.purple}>
            <Scene name="service" height={166} />
            <Scene name="footer_bg" height={209} />
          </View>
        </ScrollingForm>
      </RenderRoot>
      <CitySheet show={design.showCitySelect} onChoose={design.chooseCity} onClose={design.closeCitySelect} />
    </View>
  );
});

/**
 * The name is the varying part of the picture's address: header_bg asks for
 * app_free_design_header_bg.png. The height is fixed by the caller, and the picture is stretched
 * to fill it.
 */
function Scene({ name, height }: { name: string; height: number }) {
  return <Artwork source={`${IMAGE_OTHER_URL}/app_free_design_${name}.png`} fit="fill" height={height} />;
}

/**
 * The applicants' line is positioned absolutely at the bottom of its View, so it lies over the
 * header picture and takes no height of its own.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  applicants: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    paddingVertical: 8,
    textAlign: 'center',
    fontSize: 13,
    color: CColor.CommonWhite,
    backgroundColor: 'rgba(12,10,32,0.8)',
  },
  count: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonPurple },
  form: { paddingHorizontal: 20, paddingBottom: 8 },
  consent: { ...CFlex.row, ...CFlex.sc, gap: 8, height: 48, paddingLeft: 10 },
  consentText: { fontSize: 13, color: CColor.CommonGeneralGray },
  purple: { backgroundColor: CColor.CommonPurple },
});
