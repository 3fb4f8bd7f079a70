/*
 * Shows an offer in a bottom sheet, takes a remark and consent, and submits the order.
 * `DownPayment` owns the model and passes it with the page's props to `Content`, which draws the
 * model's fields and sends taps and typing back to it. The model pays and closes; closing asks the
 * page, through `updateState`, to turn `show` off. So the sheet never hides itself, and the page
 * has to act on that call.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { OnlineOrderConfig } from '#/core/records/order';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { ReservedHouseRow } from '#/ui/detail/booking/ReservedHouseRow';
import { AgreementLink, ConsentRow } from '#/ui/form/AgreementRow';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { LetterSign } from '#/ui/row/lines';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { DownPaymentModel, type DownPaymentProps, SECOND_HAND } from './DownPayment.model';
import { openEarnestMoneyRules } from './earnestPayment';

/** The sheet in which earnest money is paid for a house or a house type. The page keeps it mounted. */
export function DownPayment(props: DownPaymentProps) {
  // The model is made out here and not in `Content`, so the remark does not depend on the sheet's
  // content staying mounted.
  const sheet = useModel((visit) => new DownPaymentModel(visit));
  return (
    <BottomModal
      label="线上订房"
      show={props.show}
      style={sheetBox}
      onRequestClose={() => sheet.close(props)}
      renderContent={<Content sheet={sheet} {...props} />}
    />
  );
}

/**
 * `observer` is needed because remark and consent are read while this renders; without it the
 * input would hold on to its old value and the button would stay grey after a tick. `DownPayment`
 * reads neither field and needs none. `setRemark` and `toggleConsent` are passed on as bare
 * functions, so they rely on `makeModel` having bound them.
 */
const Content = observer(function Content({ sheet, ...props }: DownPaymentProps & { sheet: DownPaymentModel }) {
  // The same default as in the model's `submit`, so a missing kind is shown and ordered alike, as
  // a second-hand house. A house type has neither the house row nor the quantity.
  const { data, orderType = SECOND_HAND } = props;
  // Without an offer the sheet still draws: both sums read ￥0 and the slogan stays blank.
  const offer = data.onlineOrderConfigVo ?? {};
  return (
    <View style={styles.sheet}>
      <FieldScrollView contentContainerStyle={styles.body}>
        {orderType === SECOND_HAND && (
          <>
            <Text style={styles.heading}>预定房源</Text>
            <ReservedHouseRow item={data} estateInfo={props.estateInfo} />
            <View style={CStyle.form_item}>
              <Text style={styles.text}>数量</Text>
              <Text style={styles.text}>1</Text>
            </View>
          </>
        )}
        <Text style={styles.heading}>活动内容</Text>
        <View style={styles.line}>
          <LetterSign letter="惠" color={CColor.CommonRed} />
          <Text numberOfLines={1} style={styles.text}>
            {offer.onlineResolutionSlogan}
          </Text>
        </View>
        <Text style={styles.heading}>活动介绍</Text>
        <Introduction entries={rowsOf(offer.onlineResolutionIntroduction)} />
        <Text style={styles.heading}>备注</Text>
        <TextInput
          aria-label="备注"
          placeholder="可以留下您的要求，购买后，经纪人将联系您"
          maxLength={100}
          value={sheet.remark}
          onChangeText={sheet.setRemark}
          style={styles.remark}
        />
      </FieldScrollView>
      <View style={styles.close}>
        <HeaderButton label="关闭" icon="close" color={CColor.CommonDarkGray} onPress={() => sheet.close(props)} />
      </View>
      <View style={styles.consent}>
        <ConsentRow text=" 我已阅读同意 " isTicked={sheet.isAgreed} onToggle={sheet.toggleConsent}>
          <AgreementLink text="《诚意金规则》" onPress={() => openEarnestMoneyRules()} />
        </ConsentRow>
      </View>
      <View style={styles.bar}>
        <View style={styles.amounts}>
          <Text style={styles.text}>
            去支付 <Text style={styles.amount}>{`￥${offer.paymentAmount ?? 0}`}</Text>
          </Text>
          <View style={styles.line}>
            <Text style={styles.badge}>成交抵扣</Text>
            <Text style={styles.discount}>{`￥${offer.discountAmount ?? 0}`}</Text>
          </View>
        </View>
        <Tap
          disabled={!sheet.isAgreed}
          onPress={() => sheet.submit(props)}
          style={[styles.submit, !sheet.isAgreed && styles.grey]}
        >
          <Text style={styles.submitText}>提交订单</Text>
        </Tap>
      </View>
      <SafeBottom />
    </View>
  );
});

function Introduction({ entries }: { entries: NonNullable<OnlineOrderConfig['onlineResolutionIntroduction']> }) {
  // All slogans get the width of the longest, so their boxes line up: 14px for each character,
  // which leaves some room at font size 12, and 20px for the padding on both sides. With 8
  // characters at most that is 14 * 8 + 20 = 132. The 0 keeps `Math.max` from returning -Infinity
  // for an empty list. On a narrow screen `flexShrink` lets a box give way, and its text is cut to
  // one line.
  const width = 14 * Math.max(0, ...entries.map(({ activitySlogan }) => activitySlogan?.length ?? 0)) + 20;
  return entries.map(({ activityTitle, activitySlogan }, place) => (
    <View key={place} style={styles.line}>
      <Text style={styles.ring}>{place + 1}</Text>
      <View style={styles.entry}>
        <Text style={styles.entryTitle}>{activityTitle}</Text>
        <Text numberOfLines={1} style={[styles.entrySlogan, { width }]}>
          {activitySlogan}
        </Text>
      </View>
    </View>
  ));
}

const ACCENT = CColor.CommonOrginRed;

/**
 * Some of these numbers depend on each other. The ring is round because its line height of 16 and
 * two borders of 1 make 18, which equals its width and twice its radius. `entry` hides its
 * overflow so that the filled title does not stick out of the rounded corners. `close` is absolute
 * and takes no room from the scrolling part, while consent and the bar stand outside that part and
 * do not scroll away with it.
 */
const styles = StyleSheet.create({
  sheet: { flexShrink: 1, maxHeight: 600 },
  body: { gap: 10, padding: 15, paddingTop: 12, paddingBottom: 0 },
  close: { position: 'absolute', top: 4, right: 2 },
  heading: { ...CStyle.weightFont, marginTop: 4, fontSize: 16 },
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  text: { flexShrink: 1, fontSize: 14, color: CColor.CommonBlack },
  ring: {
    width: 18,
    borderWidth: 1,
    borderRadius: 9,
    borderColor: ACCENT,
    textAlign: 'center',
    fontSize: 11,
    lineHeight: 16,
    color: ACCENT,
  },
  entry: { ...CFlex.row, flexShrink: 1, overflow: 'hidden', borderWidth: 1, borderRadius: 4, borderColor: ACCENT },
  entryTitle: {
    paddingHorizontal: 8,
    fontSize: 12,
    lineHeight: 22,
    color: CColor.CommonWhite,
    backgroundColor: ACCENT,
  },
  entrySlogan: { flexShrink: 1, paddingHorizontal: 10, fontSize: 12, lineHeight: 22, color: ACCENT },
  remark: { height: 42, paddingHorizontal: 10, borderRadius: 6, fontSize: 13, backgroundColor: CColor.PaleGray },
  consent: { ...CStyle.border_bottom, alignItems: 'flex-start', paddingHorizontal: 15 },
  bar: { ...CStyle.form_item, paddingHorizontal: 15, paddingVertical: 10 },
  amounts: { gap: 2 },
  amount: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonRed },
  badge: {
    paddingHorizontal: 4,
    borderRadius: 2,
    fontSize: 10,
    lineHeight: 16,
    color: ACCENT,
    backgroundColor: '#FFF0EF',
  },
  discount: { fontSize: 12, textDecorationLine: 'line-through', color: CColor.CommonDarkGray },
  submit: { ...CStyle.button, width: 140 },
  grey: { backgroundColor: CColor.CommonWhiteGray },
  submitText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
});
