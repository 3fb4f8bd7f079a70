/*
 * Draws the sign-up form for a group purchase at a new-home project. The inputs are controlled:
 * they show what the model's form holds and hand each edit back to the model, so the screen keeps
 * no state of its own. The project's name and the activity come from the route, and the house type
 * from a screen opened by the model. The button leads straight to the model's submit, which does
 * the checking.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import * as read from '#/core/readers';
import type { EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { ISIOS } from '#/platform/device';
import { companion } from '#/services/herAgents';
import { Artwork } from '#/ui/Artwork';
import { Arrow } from '#/ui/detail/Block';
import { roomLayout } from '#/ui/estate/houseTypeTexts';
import { Field } from '#/ui/form/Field';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { CountedTextBox, Section } from '#/ui/form/report';
import { FloatingBackButton } from '#/ui/page/FloatingBackButton';
import { frames } from '#/ui/row/frames';
import { Facts } from '#/ui/row/lines';
import { joined, labelled } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap, TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { EstateDiscountModel } from './EstateDiscount.model';
import { FloorPlan, HouseTypePrice, HouseTypeTags, StateChip, TitleLine } from './houseTypeParts';

const ANY_ACTIVITY = '参与团购享优惠';
/**
 * Texts, not numbers, because the form stores discounts as text and the chosen one is found by
 * strict comparison. Each also serves as key and, with a per cent sign, as caption.
 */
const DISCOUNTS = ['1', '2'];

// Only web pages open this screen.
const readParams = read.record({ estateName: read.text, activityTitle: read.text, activityType: read.text });

export default observer(function EstateDiscount(params: RouteParams['estateDiscount']) {
  const page = useModel((visit) => new EstateDiscountModel(visit, params));
  // If the reader gives nothing, the name and the activity type become empty texts, while the
  // title stays undefined. The title decides the activity lines: with title 'A' and type 'B' they
  // read 'A-B' and '参与团购享优惠-团购享优惠'; without a title there is one line, '参与团购享优惠-B'.
  const { estateName = '', activityTitle, activityType = '' } = readParams(params) ?? {};
  // The function is called apart from the model, and submit, chooseHouseType and typeDiscount are
  // handed over as bare props too, so these methods must stay bound to their instance.
  const { form, change } = page;

  // The radios and the free field show two parts of one choice. Pressing '2' marks that radio and
  // empties the field; typing '5' afterwards clears estateDiscount, so no radio matches and both
  // show unchecked. The marking is derived from the form on each render, so no separate flag has
  // to be kept in step.
  return (
    <View style={styles.page}>
      <ScrollingForm button="提交" onPress={page.submit}>
        <FloatingBackButton />
        <Artwork
          photo
          label="新房团购"
          source={`${IMAGE_OTHER_URL}/group_buying_${ISIOS ? 'ios' : 'android'}.png`}
          height={180}
        />
        <View style={styles.form}>
          <Section title="您选择的楼盘：">
            <Text style={CStyle.label}>{estateName}</Text>
          </Section>
          <Section title="您参与的活动：">
            <Text style={styles.activity}>{`${activityTitle || ANY_ACTIVITY}-${activityType}`}</Text>
            {!!activityTitle && <Text style={styles.activity}>{`${ANY_ACTIVITY}-团购享优惠`}</Text>}
          </Section>
          <Section title="您的称呼：">
            <Field
              placeholder="请输入您的称呼"
              maxLength={20}
              value={form.customerName}
              onChangeText={(customerName) => change({ customerName })}
            />
          </Section>
          <Section title="您的联系方式：">
            <Field
              placeholder="请输入您的联系方式："
              inputMode="numeric"
              maxLength={11}
              value={form.mobile}
              onChangeText={(mobile) => change({ mobile })}
            />
          </Section>
          <Section title="选择您中意的户型：">
            <ChosenHouseType houseType={page.houseType} onPress={page.chooseHouseType} />
          </Section>
          <Section title="您期望的优惠：">
            <View role="radiogroup" style={styles.discounts}>
              {DISCOUNTS.map((discount) => (
                <Tap
                  key={discount}
                  role="radio"
                  aria-checked={discount === form.estateDiscount}
                  onPress={() => page.chooseDiscount(discount)}
                  style={[styles.discount, discount === form.estateDiscount && styles.chosenDiscount]}
                >
                  <Text style={CStyle.label}>{`${discount}%`}</Text>
                </Tap>
              ))}
              <Text style={CStyle.label}>其他：</Text>
              <Field
                aria-label="其他优惠"
                placeholder="请输入"
                inputMode="numeric"
                maxLength={2}
                value={form.otherEstateDiscount}
                onChangeText={page.typeDiscount}
                style={styles.ownDiscount}
              >
                <Text style={CStyle.label}>%</Text>
              </Field>
            </View>
          </Section>
          <Section title="您还有其他要求吗？">
            <CountedTextBox
              placeholder="说说您的其他诉求，让我们更好的为您服务"
              maxLength={100}
              value={form.otherDemand}
              onChangeText={(otherDemand) => change({ otherDemand })}
            />
          </Section>
        </View>
      </ScrollingForm>
    </View>
  );
});

/**
 * Two targets lie inside each other: the floor plan opens the details of the chosen house type,
 * and the rest of the row opens the list to choose from. The plan exists only after a choice, so
 * before it the whole row leads to the list.
 */
function ChosenHouseType({ houseType, onPress }: { houseType?: EstateHouseType; onPress: () => void }) {
  // An empty object lets the same lines be drawn before a choice. The layout is then given '--' to
  // fall back on, and the area reads '建面--m²'.
  const shown = houseType ?? {};
  return (
    <TapArea label="选择户型" onPress={onPress} style={styles.houseType}>
      {houseType && (
        <Tap label="查看户型详情" onPress={() => push('newHouseTypeDetail', { guid: houseType.guid, ...companion() })}>
          <FloorPlan of={houseType} style={styles.plan} />
        </Tap>
      )}
      <View style={[frames.lines, styles.untouchable]}>
        <TitleLine text={roomLayout(shown, '--')}>
          <StateChip text={shown.sellStateDesc} />
        </TitleLine>
        <Facts text={joined(' ', `建面${shown.buildingArea || '--'}m²`, labelled('朝向', shown.orientationDesc))} />
        <HouseTypeTags of={shown} />
        <HouseTypePrice of={shown} />
      </View>
      <Arrow />
    </TapArea>
  );
}

/**
 * The untouchable style takes the text column out of touch handling, which leaves presses there to
 * the row around it. Chosen and unchosen discounts have the same border width and differ in colour
 * alone, so nothing shifts when the choice changes. The own figure's field fills what the fixed
 * boxes leave of the row.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonWhite },
  form: { paddingHorizontal: 20, paddingTop: 12 },
  activity: { fontSize: 15, lineHeight: 24, color: CColor.CommonOrginRed },
  houseType: { ...CFlex.row, ...CFlex.sc, gap: 10, padding: 10, borderRadius: 8, backgroundColor: CColor.PaleGray },
  plan: { width: 120, height: 90 },
  untouchable: { pointerEvents: 'none' },
  discounts: { ...CFlex.row, ...CFlex.sc, gap: 10 },
  discount: { ...CFlex.cc, width: 62, height: 40, borderRadius: 6, borderWidth: 1.5, borderColor: CColor.CommonGray },
  chosenDiscount: { borderColor: CColor.CommonBlack },
  ownDiscount: { flex: 1 },
});
