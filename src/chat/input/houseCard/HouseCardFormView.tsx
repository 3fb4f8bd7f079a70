/*
 * Shows a house-hunting card as a scrolling summary, with a fixed bar below it to edit or send.
 * The card comes in as plain data and both actions are callbacks, so the owner decides what they
 * do. The blue button is exported because the empty state of the sheet uses it too.
 */
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { HouseHuntingCard } from '#/core/records/demand';
import { formatServerTime } from '#/services/dates';
import { appPictures } from '#/ui/appPictures';
import { budgetFigures } from '#/ui/house/houseCard/budgetFigures';
import { HouseCardCommon } from '#/ui/house/houseCard/HouseCardCommon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Props {
  data: HouseHuntingCard;
  onEdit: () => void;
  onSend: () => void;
}

/** A filled card, with the bar that edits or sends it. */
export function HouseCardFormView({ data, onEdit, onSend }: Props) {
  // A falsy result leaves out the whole budget sentence, so its lead-in never stands without
  // figures.
  const budget = budgetFigures(data);
  // Taken from the card's createTime; when nothing comes back, the line about the update is left
  // out as well.
  const updated = formatServerTime(data.createTime, 'yyyy年MM月dd日 hh:mm');
  // The bar is a sibling of the scroll view and not inside it, so both buttons stay in reach
  // however long the card is.
  return (
    <>
      <ScrollView contentContainerStyle={styles.summary}>
        {budget ? (
          <Text style={styles.budget}>
            我的总价预算是<Text style={styles.figures}>{budget}</Text>
          </Text>
        ) : null}
        <HouseCardCommon data={data} />
        {updated ? <Text style={styles.updated}>以上信息更新于{updated}</Text> : null}
      </ScrollView>
      <View style={styles.bar}>
        <Tap onPress={onEdit} style={styles.edit}>
          <Picture source={appPictures['house_card_edit.png']} style={styles.editPicture} />
          <Text style={styles.editText}>修改</Text>
        </Tap>
        <BlueButton title="立即发送" onPress={onSend} style={styles.send} />
      </View>
    </>
  );
}

/**
 * The caller's style comes last in the list and so wins over the shared look: the bar here passes
 * flex, the empty state a fixed width and a top margin.
 */
export function BlueButton(props: { title: string; onPress: () => void; style: StyleProp<ViewStyle> }) {
  return (
    <Tap onPress={props.onPress} style={[styles.button, props.style]}>
      <Text style={styles.buttonText}>{props.title}</Text>
    </Tap>
  );
}

/**
 * The send button takes the width that the rest of the bar leaves. In a bar 375 wide that is 375 -
 * 12 - 20 padding - 48 for the edit button - 12 gap = 283.
 */
const styles = StyleSheet.create({
  summary: { paddingHorizontal: 20, paddingTop: 14 },
  budget: { marginBottom: 6, fontSize: 17, lineHeight: 24, fontWeight: 'bold', color: CColor.CommonBlack },
  figures: { color: CColor.CommonBlue },
  updated: { marginTop: 6, fontSize: 12, lineHeight: 17, color: CColor.CommonDarkGray },
  bar: { ...CFlex.row, gap: 12, paddingLeft: 12, paddingRight: 20, paddingTop: 8, paddingBottom: 12 },
  edit: { ...CFlex.cc, width: 48, gap: 2 },
  editPicture: { width: 20, height: 20 },
  editText: { fontSize: 12, color: CColor.CommonGeneralGray },
  send: { flex: 1 },
  button: { ...CFlex.cc, height: 44, borderRadius: 6, backgroundColor: CColor.CommonBlue },
  buttonText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
});
