/*
 * Draws a house or estate as a tappable card and, on the customer's side of the chat, adds a link
 * for making an offer. One record feeds all of it: houseLines turns it into title, facts and
 * price, servicesOf gives the switches for the welfare banner, and takesOffers decides about the
 * link. The bubble host supplies the agent's guid for the tap and the bidding that the link opens.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RENT } from '#/core/records/house';
import { servicesOf } from '#/services/place';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { Facts } from '#/ui/row/lines';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CardLink, cardStyle } from '../cards/cardParts';
import { chatStyle, useChatSizes } from '../chatStyle';
import { useBubbleHost } from './bubbleHost';
import { openHouse } from './bubbleTaps';
import { houseLines, type SentHouse, takesOffers } from './contents';

/** A house or a new estate. Under a house that the customer has sent, they can make an offer. */
export const HouseBubble = observer(function HouseBubble({ card, rightView }: { card: SentHouse; rightView: boolean }) {
  const { houseMsg } = useChatSizes();
  const { agentGuid } = useBubbleHost();
  const { title, facts, price } = houseLines(card);
  const { welfareSwitch, moments } = servicesOf(card);
  // The banner needs both switches, and a house that is neither traded nor for rent. A record
  // without tradeType still passes, since undefined differs from RENT.
  const offersWelfare = welfareSwitch && moments && !card.traded && card.tradeType !== RENT;
  return (
    <View style={[houseMsg, styles.card]}>
      <Tap feedback="shade" onPress={() => openHouse(card, { fromPeer: !rightView, agentGuid })}>
        <Cover source={card.coverImage} style={[chatStyle.contentImage, styles.cover]}>
          <CoverBadge text={card.isEstate ? '新房' : card.realHouse ? '真房源' : ''} color={CColor.CommonPurple} />
          {!!offersWelfare && <Text style={styles.welfare}>朋友圈分享立即得福利津贴</Text>}
        </Cover>
        <View style={styles.lines}>
          <Text numberOfLines={2} style={[chatStyle.contentTitle, styles.title]}>
            {title}
          </Text>
          <Facts text={facts} />
          <Text style={cardStyle.price}>{price}</Text>
        </View>
      </Tap>
      {rightView && <HouseBottom houseDetail={card} />}
    </View>
  );
});

function HouseBottom({ houseDetail }: { houseDetail: SentHouse }) {
  const { bidding } = useBubbleHost();
  // A screen whose host has no bidding gets no link, and past this test bidding.open needs no
  // check of its own. A house without houseNo, companyGuid or departmentGuid gets no link either.
  if (!bidding || !takesOffers(houseDetail)) return null;
  return <CardLink text="立即砍价" onPress={() => bidding.open(houseDetail)} />;
}

const styles = StyleSheet.create({
  card: { backgroundColor: CColor.CommonWhite },
  cover: { borderRadius: 0 },
  welfare: {
    marginTop: 'auto',
    fontSize: 12,
    lineHeight: 24,
    textAlign: 'center',
    color: CColor.CommonWhite,
    backgroundColor: 'rgba(249,94,90,0.9)',
  },
  lines: { padding: 10, gap: 4 },
  title: { lineHeight: 20 },
});
