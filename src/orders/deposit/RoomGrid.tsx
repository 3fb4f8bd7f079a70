/*
 * Shows rooms as a wrapping grid of radio cells, each with its floor, number and place. It keeps
 * no state: the caller supplies the rooms and the chosen guid, and a tap hands the whole room back
 * through onPress.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ActivityRoom } from '#/core/records/newHome';
import { Icon } from '#/ui/Icon';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FREE, placeOf } from './rooms';

interface Props {
  rooms: ActivityRoom[];
  chosenGuid?: string;
  onPress: (room: ActivityRoom) => void;
}

/** The rooms that a deposit activity offers of one house type. */
export function RoomGrid({ rooms, chosenGuid, onPress }: Props) {
  return (
    <ScrollView>
      <View role="radiogroup" aria-label="房间" style={styles.grid}>
        {rooms.map((room) => {
          // Without the first test, a room lacking a guid would look chosen while nothing is
          // chosen, since undefined equals undefined.
          const isChosen = !!chosenGuid && room.guid === chosenGuid;
          // A room that isn't free turns grey and carries its status text, but it can still be
          // tapped; whether it may be taken is left to onPress.
          const isFree = room.statusCode === FREE;
          return (
            <Tap
              key={room.guid}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onPress(room)}
              style={[styles.cell, isChosen && styles.chosen]}
            >
              <Text style={[styles.number, !isFree && styles.grey]}>
                <Text style={styles.floor}>{`${room.currentFloor ?? ''}楼 `}</Text>
                {`${room.houseNo ?? ''}号`}
              </Text>
              <Text style={styles.place}>{placeOf(room)}</Text>
              {!isFree && <Text style={styles.status}>{room.statusDesc}</Text>}
              {isChosen && <Icon name="check-circle" filled size={14} color={CColor.CommonRed} style={styles.tick} />}
            </Tap>
          );
        })}
      </View>
      <SafeBottom />
    </ScrollView>
  );
}

/**
 * The status label is 14 high and sits 7 above the cell, so it straddles the upper border. The row
 * gap of 14 leaves about 7 between it and the row above; a smaller gap would bring them closer
 * together.
 */
const styles = StyleSheet.create({
  grid: { ...CFlex.row, ...CFlex.warp, justifyContent: 'center', columnGap: 12, rowGap: 14, padding: 12 },
  cell: { ...CFlex.cc, width: 100, height: 50, borderWidth: 1, borderRadius: 6, borderColor: CColor.CommonGray },
  chosen: { borderColor: CColor.CommonRed, backgroundColor: '#FFF5F5' },
  number: { fontSize: 13, color: CColor.CommonBlack },
  floor: { fontWeight: 'bold' },
  grey: { color: CColor.CommonDarkGray },
  place: { fontSize: 10, color: CColor.CommonDarkGray },
  status: {
    position: 'absolute',
    top: -7,
    left: -1,
    overflow: 'hidden',
    paddingHorizontal: 4,
    borderRadius: 3,
    fontSize: 9,
    lineHeight: 14,
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonOrginRed,
  },
  tick: { position: 'absolute', top: 2, right: 2 },
});
