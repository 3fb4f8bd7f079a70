/*
 * Draws the bar that tells on which days a house can be viewed and leads to booking. The days come
 * from the house record through viewingDays, and what a press does is left to the caller.
 */
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { IMAGE_NAV_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** A house that is open in all three slots of the week can be seen at any time. */
const ALL_SLOTS = 3;

export function ViewingDaysBar({ house, onPress }: { house: RealHouse; onPress: () => unknown }) {
  // The whole bar is one Tap; the button at its end is a plain View, so a press on it counts as a
  // press on the bar.
  return (
    <Tap onPress={onPress} style={styles.bar}>
      <Picture source={`${IMAGE_NAV_URL}/app_icon_second_house.png`} style={styles.picture} />
      <Text numberOfLines={1} style={styles.days}>{`开放日: ${viewingDays(house)}`}</Text>
      <View style={styles.button}>
        <Text style={styles.buttonText}>约看房</Text>
      </View>
    </Tap>
  );
}

/**
 * No slots and all three both read 随时看房; one or two are listed by their values, joined with
 * commas.
 */
function viewingDays({ openDayTimeSlotParam }: RealHouse): string {
  const slots = rowsOf(openDayTimeSlotParam);
  return slots.length === 0 || slots.length === ALL_SLOTS ? '随时看房' : slots.map((slot) => slot.value).join(',');
}

const styles = StyleSheet.create({
  bar: {
    ...CFlex.row,
    alignItems: 'center',
    gap: 8,
    height: 44,
    marginVertical: 14,
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: '#F6F6FE',
  },
  picture: { width: 22, height: 22 },
  days: { flex: 1, fontSize: 13, color: CColor.CommonBlack },
  button: {
    ...CFlex.cc,
    height: 26,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 13,
    borderColor: CColor.CommonPurple,
  },
  buttonText: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonPurple },
});
