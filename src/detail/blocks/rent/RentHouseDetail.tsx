/*
 * Chooses between two layouts under one title. A shared rental without a chosen room lists its
 * rooms, each with its own price; otherwise a grid of facts is followed by the fee table, filled
 * from the room if there is one and from the house if not. The button at the bottom opens a chat
 * with the agent in either case, once the customer is logged in.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoader } from '#/core/loader';
import type { RealHouse } from '#/core/records/house';
import { consult } from '#/im/consult';
import { RoomService } from '#/services/api/RoomService';
import { afterLogin } from '#/services/loginGuard';
import { Awaited, Block, BlockButton, BlockTitle, Divider, EmptyText } from '#/ui/detail/Block';
import type { RentHouseDetailProps } from '#/ui/detail/blockProps';
import { SHARED_RENTAL } from '#/ui/detail/media/priceHeader';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { FeeTable } from './FeeTable';
import { RentRoomRow, ROOM_ROW_HEIGHT } from './RentRoomRow';
import { houseFacts, type LabelledFact, roomFacts } from './rentFacts';

/** What is let and for how much: a whole house, the rooms of a shared one, or one of those rooms. */
export const RentHouseDetail = memo(function RentHouseDetail(props: RentHouseDetailProps) {
  const { data, roomData } = props;
  // Called for every kind of house to keep the hook order fixed; loadRooms itself decides whether
  // there is anything to request.
  const rooms = useLoader(() => loadRooms(data), { reloadOn: [data] });
  // A chosen room wins over the list, so the same shared house shows its rooms on the house page
  // and just the one room's facts when roomData is given.
  const listsRooms = data.rentTypeCode === SHARED_RENTAL && !roomData;
  // A room without payment modes gets an empty fee table, which draws nothing; it does not fall
  // back to the modes of the house.
  return (
    <Block>
      <BlockTitle title="租房详情" />
      {listsRooms ? (
        <LoadedRows
          record={rooms}
          waiting={<Awaited height={ROOM_ROW_HEIGHT} />}
          none={<EmptyText text="暂无合租房间" />}
        >
          {(rows) =>
            rows.map((room, index) => (
              <View key={room.roomId ?? index}>
                {index > 0 && <Divider />}
                <RentRoomRow {...props} room={room} />
              </View>
            ))
          }
        </LoadedRows>
      ) : (
        <>
          {roomData ? (
            <FactGrid facts={roomFacts(roomData)} columns={3} />
          ) : (
            <FactGrid facts={houseFacts(data)} columns={4} />
          )}
          <FeeTable modes={(roomData ? roomData.paymentModeList : data.paymentModes) ?? []} />
        </>
      )}
      <BlockButton text="咨询租金详情" onPress={() => afterLogin(() => askAboutRent(props))} style={styles.ask} />
    </Block>
  );
});

/**
 * Does nothing when the agent has no account, as there is nobody to open a chat with. The question
 * names the room by house number and room name if one is given, and the house by its title if not.
 * Missing parts become empty text, so "undefined" never reaches the message.
 */
function askAboutRent({ data, roomData, agent, cardFor }: RentHouseDetailProps) {
  if (!agent?.accountGuid) return;
  const question = roomData
    ? `我想了解【${data.houseNo ?? ''}·${roomData.name ?? ''}】租金，请给我介绍吧!`
    : `你好，请帮我算下【${data.title ?? ''}】的租金?`;
  consult(agent, { card: cardFor(agent), question, chat: { houseInfo: data, roomData } });
}

/**
 * Rooms are looked up by houseId, not by guid.
 */
function loadRooms({ houseId, rentTypeCode }: RealHouse) {
  return houseId && rentTypeCode === SHARED_RENTAL ? RoomService.getRoomList({ houseId }) : undefined;
}

/**
 * Widths are equal shares of the row: 4 columns give 25% each. They already add up to the full
 * width, so a column gap would push the last cell onto the next line; only rowGap is set. The
 * label is the key and must be unique within a grid.
 */
function FactGrid({ facts, columns }: { facts: LabelledFact[]; columns: number }) {
  return (
    <View style={styles.facts}>
      {facts.map(([label, value]) => (
        <View key={label} style={[styles.fact, { width: `${100 / columns}%` }]}>
          <Text style={styles.label}>{label}</Text>
          <Text numberOfLines={2} style={styles.value}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  facts: { ...CFlex.row, ...CFlex.warp, rowGap: 14 },
  fact: { gap: 4 },
  label: { fontSize: 12, color: CColor.CommonDarkGray },
  value: { maxWidth: 80, fontSize: 14, lineHeight: 19, fontWeight: 'bold', color: CColor.CommonBlack },
  ask: { marginTop: 16 },
});
