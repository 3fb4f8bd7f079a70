/*
 * Draws the messages about services around a viewing: a reservation, a general notice, a request
 * for a rating and the feedback on a viewed house. Each card reads its own record from the
 * extension and opens a page or a target on tap. Only the rating request disappears when its
 * record cannot be read; the others go on with an empty record. The reservation also depends on
 * shared company settings, which is why it alone is an observer.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { platformName } from '#/services/text/companyTexts';
import { OwnerHouseItem } from '#/ui/house/ownerKit';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap, TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useBubbleHost } from '../../bubbles/bubbleHost';
import { Card, CardLink, type CardProps, cardStyle, Quarters } from '../cardParts';
import { openServiceNotice } from '../cardTaps';
import { readEvaluation, readFeedback, readReservation, readService } from '../notices';
import { follow, reservationTarget } from '../targets';

/**
 * The order runs from worst to best and is the order on screen, left to right. Titles also serve
 * as React keys, so they must stay distinct.
 */
const serviceRatingLevels = [
  { title: '很差', picture: 'app_icon_evaluate_difference_choose.png' },
  { title: '不好', picture: 'app_icon_evaluate_not_good_choose.png' },
  { title: '一般', picture: 'app_icon_evaluate_commonly_choose.png' },
  { title: '满意', picture: 'app_icon_evaluate_satisfied_choose.png' },
  { title: '非常满意', picture: 'app_icon_evaluate_very_satisfied_choose.png' },
];

/** A viewing to confirm, or its entrust to sign. */
export const HouseReservation = observer(function HouseReservation({ msg }: CardProps) {
  // The logo is read from the store during render, inside the observer, so a change to an
  // observable value there redraws the card. Reading it outside the component would lose that
  // link.
  const notice = readReservation(msg.extension) ?? {};
  // The whole card is one tap target, and the target is worked out from the notice at the moment
  // of the tap.
  return (
    <Tap feedback="shade" onPress={() => follow(reservationTarget(notice))} style={[styles.small, styles.reservation]}>
      <View style={styles.sender}>
        <View style={styles.disc}>
          <Picture source={nimStore.companyConfig.miniLogo} style={styles.logo} />
        </View>
        <Text style={cardStyle.remark}>{platformName()}</Text>
      </View>
      <Text style={styles.text}>{notice.header}</Text>
      <Picture
        photo
        source={`${Constants.IMAGE_URL_OTHER}app_other_appointment_house_mini_10.png`}
        style={styles.reservationPicture}
      />
    </Tap>
  );
});

export function ServiceInfo({ msg }: CardProps) {
  const { visit } = useBubbleHost();
  // An empty record still gives a usable card: the heading shows dashes, and the body comes from
  // the message text rather than from the notice.
  const notice = readService(msg.extension) ?? {};
  // The heading is built once because both forms of the head below contain it.
  const header = (
    <Text numberOfLines={1} style={styles.header}>
      {notice.headerMsg || '--'}
    </Text>
  );
  // A picture on the right turns the head into a link to the coin page. Without one, a plain View
  // with the same style takes its place, so the height and spacing of the head do not depend on
  // the picture. The link at the bottom is separate and opens the notice itself.
  return (
    <View style={[styles.small, styles.service]}>
      {notice.headerRightImg ? (
        <Tap onPress={() => push('myCoin')} style={styles.head}>
          {header}
          <Picture source={notice.headerRightImg} style={styles.headPicture} />
        </Tap>
      ) : (
        <View style={styles.head}>{header}</View>
      )}
      <View style={cardStyle.line} />
      <Text style={[styles.text, styles.body]}>{msg.data}</Text>
      <CardLink text="[立即查看]" onPress={() => openServiceNotice(visit, notice, msg.data)} />
    </View>
  );
}

/** Asks for a rating. The faces only show the scale. */
export function ServiceEvaluation({ msg }: CardProps) {
  const notice = readEvaluation(msg.extension);
  // The page needs both the order and the type of service from the notice, so without a notice
  // there would be nothing to rate.
  if (!notice) return null;
  // The tap covers the whole card and passes on no score. The faces have no handler of their own,
  // so touching one opens the same page as touching the text.
  return (
    <Card onPress={() => push('evaluateAgent', { orderGuid: notice.orderGuid, type: notice.type })}>
      <View style={styles.request}>
        <View style={styles.dash} />
        <Text style={[cardStyle.sentence, styles.requestText]}>亲爱的客户，麻烦您为我的{notice.typeDesc}服务打分</Text>
        <View style={styles.dash} />
      </View>
      <View style={CFlex.row}>
        {serviceRatingLevels.map(({ title, picture }) => (
          <View key={title} style={styles.level}>
            <Picture source={`${IMAGE_ICON_URL}/${picture}`} style={styles.face} />
            <Text style={cardStyle.remark}>{title}</Text>
          </View>
        ))}
      </View>
    </Card>
  );
}

/** What came of a viewing of the customer's own house. */
export function TakeLookFeedback({ msg }: CardProps) {
  // The house is split off and the remaining fields stay together as feedback. When nothing could
  // be read, house is undefined but feedback is still an object, so its fields can be read below
  // without a check.
  const { house, ...feedback } = readFeedback(msg.extension) ?? {};
  // Shared by the outer tap area and the house item, so both lead to the same page. Without a
  // house it does nothing.
  const open = () => house && push('dynamicHouse', { houseGuid: house.guid });
  // The house row is left out when there is no house, while the four answers are drawn in either
  // case. The price gap and the agent's feedback show 暂无 when empty; the two answers between them
  // are handed on as they are.
  return (
    <TapArea label="查看更多" onPress={open} style={[styles.small, styles.feedback]}>
      <View style={[styles.head, styles.feedbackHead]}>
        <Text style={styles.header}>{msg.data}</Text>
        <Text style={cardStyle.remark}>查看更多</Text>
      </View>
      {house && (
        <OwnerHouseItem
          item={house}
          showCount={false}
          enterDetail={open}
          style={styles.house}
          coverStyle={styles.cover}
        />
      )}
      <View style={cardStyle.line} />
      <Quarters
        cells={[
          ['客户期望售价差距', feedback.customersBargain || '暂无'],
          ['客户最满意的地方', feedback.customersSatisfaction],
          ['客户最不满意的地方', feedback.customersDissatisfaction],
          ['经纪人带看反馈', feedback.agentAppraisingHouse || '暂无'],
        ]}
      />
    </TapArea>
  );
}

/**
 * Some sizes depend on each other: the reservation is 230 wide with a padding of 10 on both sides,
 * which leaves the 210 of its picture. The disc has a radius of half its size, which makes it a
 * circle, and the logo of 14 keeps 3 free on each side.
 */
const styles = StyleSheet.create({
  small: { maxWidth: '100%', borderRadius: 6, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  text: { fontSize: 15, lineHeight: 21, color: CColor.CommonBlack },
  reservation: { width: 230, padding: 10, gap: 8 },
  sender: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  disc: { ...CFlex.cc, width: 20, height: 20, borderRadius: 10, backgroundColor: CColor.CommonPurple },
  logo: { width: 14, height: 14 },
  reservationPicture: { width: 210, maxWidth: '100%', height: 200, borderRadius: 4 },
  service: { width: 240, paddingHorizontal: 12 },
  head: { ...CFlex.row, ...CFlex.sb, minHeight: 44, gap: 8 },
  header: { flex: 1, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  headPicture: { width: 22, height: 22 },
  body: { paddingVertical: 12 },
  request: { ...CFlex.row, ...CFlex.cc, gap: 8 },
  requestText: { flexShrink: 1, textAlign: 'center' },
  dash: { width: 16, height: 1, backgroundColor: CColor.CommonWhiteGray },
  level: { flex: 1, alignItems: 'center', gap: 6, paddingTop: 4 },
  face: { width: 36, height: 36 },
  feedback: { width: 276 },
  feedbackHead: { paddingHorizontal: 12 },
  cover: { width: 76, height: 76 },
  house: { marginHorizontal: 0, marginTop: -10, borderRadius: 0 },
});
