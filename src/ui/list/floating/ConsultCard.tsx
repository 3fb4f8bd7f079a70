/*
 * Shows a floating card with an agent's picture, a question and the faces of others who ask.
 * Turning `isShow` on starts a search in the model, and the card appears once the observed `agent`
 * has a `guid`. A tap on the card asks the agent through the model, a tap on the cross only calls
 * `onClose`. The card never hides itself: the parent has to turn `isShow` off.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ConsultCardModel } from './ConsultCard.model';

/**
 * Shown in place of customers' faces when the agent comes with none.
 */
const STOCK_FACES = [`${Constants.IMAGE_URL}mini_avatr1.png`, `${Constants.IMAGE_URL}mini_avatr2.png`];

interface Props {
  isShow: boolean;
  /**
   * Called by the cross, and also after a question has been sent.
   */
  onClose?: () => void;
  isRentHouse?: boolean;
}

/** Floats over a list and offers to ask an agent nearby for good-value houses. */
export const ConsultCard = observer(function ConsultCard({ isShow, onClose, isRentHouse }: Props) {
  const card = useModel((visit) => new ConsultCardModel(visit));
  useEffect(() => {
    // Searches anew whenever the card is shown again. While it is hidden the phone is not located,
    // and a failure shows no message over the list.
    if (isShow) card.findAgent();
  }, [card, isShow]);

  const { guid, avatar, customerAvatars, watchingCount } = card.agent;
  // The model starts with an empty agent, so nothing is drawn during the first search. On a later
  // showing the former agent stands there until the new answer comes.
  if (!isShow || !guid) return null;
  // The test is for `length`, so an empty list of avatars gets the stock faces just as a missing
  // one does. A missing `watchingCount` reads as 0.
  return (
    <View style={styles.card}>
      <Tap onPress={() => card.ask(onClose)} style={styles.content}>
        <Picture source={avatar} fallback={Constants.DEFAULT_AVATAR} style={styles.avatar} />
        <View style={styles.texts}>
          <Text style={styles.question}>{`附近有什么性价比高的${isRentHouse ? '租' : '售'}房`}</Text>
          <View style={styles.askers}>
            {(customerAvatars?.length ? customerAvatars : STOCK_FACES).map((face, index) => (
              <Picture key={index} photo source={face} style={styles.face} />
            ))}
            <Text numberOfLines={1} style={styles.count}>{`${watchingCount ?? 0}人也在问`}</Text>
          </View>
        </View>
        <View style={styles.action}>
          <Text style={styles.actionText}>去问问</Text>
        </View>
      </Tap>
      <Tap label="关闭咨询卡片" onPress={onClose} style={styles.close}>
        <View style={styles.closeDisc} />
        <Icon name="close" size={10} color={CColor.CommonWhite} />
      </Tap>
    </View>
  );
});

/**
 * The faces overlap: each is 21 wide with a right margin of -11, so the next starts 10 further on.
 * The margin of 17 before the count makes up for the last -11 and leaves a gap of 6. The disc
 * behind the cross is 40 wide and sits 20 beyond the corner both ways; `overflow: 'hidden'` on the
 * card cuts it to a quarter.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    // The red envelope floats beside it.
    right: 80,
    bottom: 59,
    left: 28,
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  content: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 10, paddingLeft: 16 },
  avatar: { width: 56, height: 66, borderRadius: 6 },
  texts: { flex: 1, gap: 8 },
  question: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonWhite },
  askers: { flexDirection: 'row', alignItems: 'center' },
  face: { width: 21, height: 21, marginRight: -11, borderRadius: 11 },
  count: { flexShrink: 1, marginLeft: 17, fontSize: 11, color: CColor.CommonWhite },
  action: { paddingHorizontal: 10, paddingVertical: 7, borderRadius: 15, backgroundColor: CColor.CommonPurple },
  actionText: { fontSize: 12, color: CColor.CommonWhite },
  close: { position: 'absolute', width: 44, height: 44, padding: 4 },
  closeDisc: {
    position: 'absolute',
    top: -20,
    left: -20,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
