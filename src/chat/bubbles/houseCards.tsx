/*
 * Draws the two forms of the find-house card: an invitation that opens the customer's panel, and a
 * bubble that lists what they look for. The invitation takes no props and gets its tap from the
 * bubble host. The bubble puts buyTime first and otherDemand last, and between them prints the
 * pairs from sentHouseCardLines, which has already dropped those without a value.
 */
import { StyleSheet, View } from 'react-native';
import { appPictures } from '#/ui/appPictures';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useBubbleHost } from './bubbleHost';
import { type SentHouseCard, sentHouseCardLines } from './contents';

/** The agent invites the customer to say what they look for. */
export function HouseCardView() {
  // The host may lack openHouseCard. The invitation is drawn all the same, with an undefined
  // onPress.
  const { openHouseCard } = useBubbleHost();
  return (
    <Tap onPress={openHouseCard} style={styles.invitation}>
      <Picture source={appPictures['house_card_im_create.png']} style={styles.artwork} />
      <Text style={styles.invitationTitle}>邀您使用找房卡</Text>
      <Text style={styles.promise}>管理便捷·快速发送·沟通更高效</Text>
      <View style={styles.use}>
        <Text style={styles.useText}>立即使用</Text>
        <Icon name="right" size={12} color={CColor.CommonPurple} />
      </View>
    </Tap>
  );
}

/** What the customer looks for. */
export function HouseCardBubble({ card }: { card: SentHouseCard }) {
  // A buyTime of 1 reads 首套房 and any other number but 0 reads 二套房. The double negation keeps a 0
  // from being rendered as bare text outside a Text, which React Native does not allow. The labels
  // can serve as keys because no two are alike.
  return (
    <View style={styles.card}>
      {!!card.buyTime && <Text style={styles.purchase}>我要购买{card.buyTime === 1 ? '首套房' : '二套房'}</Text>}
      {sentHouseCardLines(card).map(([label, value]) => (
        <Text key={label} style={styles.line}>
          <Text style={styles.label}>{label}</Text>
          {value}
        </Text>
      ))}
      {!!card.otherDemand && <Text style={[styles.line, styles.otherDemand]}>{card.otherDemand}</Text>}
    </View>
  );
}

/**
 * The artwork is positioned absolutely, so the centring and gaps of the invitation count only the
 * texts. Its height equals the invitation's 115, and the two should change together.
 */
const styles = StyleSheet.create({
  invitation: {
    justifyContent: 'center',
    height: 115,
    marginHorizontal: 12,
    marginVertical: 10,
    paddingLeft: 18,
    gap: 6,
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
  },
  artwork: { position: 'absolute', right: 4, width: 129, height: 115 },
  invitationTitle: { fontSize: 19, fontWeight: 'bold', color: CColor.CommonBlack },
  promise: { fontSize: 13, color: CColor.CommonDarkGray },
  use: { ...CFlex.row, ...CFlex.sc, marginTop: 4, gap: 2 },
  useText: { fontSize: 14, color: CColor.CommonPurple },
  card: { width: 242, maxWidth: '100%', padding: 14, gap: 3, backgroundColor: CColor.CommonWhite },
  purchase: { marginBottom: 6, fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  line: { fontSize: 14, lineHeight: 20, color: CColor.CommonBlack },
  label: { color: CColor.CommonDarkGray },
  otherDemand: { marginTop: 6, color: CColor.CommonPurple },
});
