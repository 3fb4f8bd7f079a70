/*
 * Draws the days in a scrolling line and the slots of the day below it. It keeps no state: what is
 * chosen, open or gone is read from the ViewingTime it is given, and taps go to `chooseDay` and
 * `chooseSlot`. As the booking shares that object, a time moved by ticking a house shows here at
 * once.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { ViewingTime } from './ViewingTime';

export const TimeChoice = observer(function TimeChoice({ time }: { time: ViewingTime }) {
  // Days are compared by date, so the mark stays on the chosen day even if the list holds another
  // object for it.
  return (
    <>
      <ScrollView
        role="tablist"
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.days}
      >
        <Text style={styles.caption}>自选日期</Text>
        {time.days.map((day) => (
          <Tap
            key={day.date}
            role="tab"
            aria-selected={day.date === time.day?.date}
            disabled={!time.isOpen(day)}
            onPress={() => time.chooseDay(day)}
            style={styles.day}
          >
            <Text
              style={[
                styles.dayName,
                !time.isOpen(day) && styles.gone,
                day.date === time.day?.date && styles.chosenDay,
              ]}
            >
              {day.day}
            </Text>
            {day.date === time.day?.date && <View style={styles.marker} />}
          </Tap>
        ))}
      </ScrollView>
      <View role="radiogroup" aria-label="看房时段" style={styles.slots}>
        {time.slots.map((slot) => {
          // Compared by identity, so `time.slot` has to be one of the objects in `time.slots`; a
          // copy with the same label would leave no slot marked.
          const isChosen = slot === time.slot;
          const isGone = time.isGone(slot);
          // Gone outranks chosen, so a chosen slot whose time has passed has grey text. If neither
          // applies this is false, which the style array ignores.
          const ink = isGone ? styles.gone : isChosen && styles.purple;
          return (
            <Tap
              key={slot.label}
              role="radio"
              aria-checked={isChosen}
              disabled={isGone}
              onPress={() => time.chooseSlot(slot)}
              style={[styles.slot, isChosen && styles.chosenSlot]}
            >
              <Text style={[styles.label, ink]}>{slot.label}</Text>
              <Text style={[styles.value, ink]}>{slot.value}</Text>
            </Tap>
          );
        })}
      </View>
    </>
  );
});

/**
 * Two slots take 97% of the width and the other 3% becomes the gap between them. A slot has a
 * border before it is chosen too, in its background colour, so choosing it does not shift the
 * text.
 */
const styles = StyleSheet.create({
  days: { ...CFlex.sc, flexGrow: 1 },
  caption: { marginRight: 6, fontSize: 12, color: CColor.CommonDarkGray },
  day: { ...CFlex.cc, flexGrow: 1, minWidth: 39, height: 44 },
  dayName: { fontSize: 14, color: CColor.CommonGeneralGray },
  chosenDay: { fontWeight: 'bold', color: CColor.CommonDarkBlack },
  marker: {
    position: 'absolute',
    bottom: 4,
    width: 18,
    height: 3,
    borderRadius: 2,
    backgroundColor: CColor.CommonPurple,
  },
  slots: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between', rowGap: 10 },
  slot: {
    ...CFlex.cc,
    gap: 2,
    width: '48.5%',
    height: 56,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: CColor.PaleGray,
    backgroundColor: CColor.PaleGray,
  },
  chosenSlot: { borderColor: CColor.CommonPurple, backgroundColor: CColor.PalePurple },
  label: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  value: { fontSize: 12, color: CColor.CommonGeneralGray },
  purple: { color: CColor.CommonPurple },
  gone: { color: CColor.CommonWhiteGray },
});
