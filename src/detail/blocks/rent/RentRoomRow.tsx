/*
 * Draws one room with its photo, title, summary and price, and opens the room's page on a tap. The
 * order tile, present in the main edition only, does not navigate: it hands the room to the
 * surrounding page through updateState.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { isMainEdition } from '#/core/nimStore';
import type { RentRoom } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { companion } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import type { RentHouseDetailProps } from '#/ui/detail/blockProps';
import { OrderOnlineTile } from '#/ui/detail/booking/OrderOnlineTile';
import { rentOrderConfigOf } from '#/ui/detail/booking/rentOrderConfig';
import { unitOfPayMode } from '#/ui/house/houseTexts';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { CColor, CFlex } from '#/ui/style';
import { TapArea } from '#/ui/Tap';
import { roomSummary } from './rentFacts';

/**
 * Also the height of the placeholder that RentHouseDetail shows while the rooms load, so the two
 * should change together.
 */
export const ROOM_ROW_HEIGHT = 92;

/** One room of a shared rental. */
export function RentRoomRow({ room, data, estateInfo, updateState }: RentHouseDetailProps & { room: RentRoom }) {
  // The order of the list decides which mode is priced. Further modes only add "起" to the unit,
  // and a room without any mode shows neither price nor order tile.
  const [firstMode, ...otherModes] = rowsOf(room.paymentModeList);

  // Runs after login. The flag, the order config and the room go out in one update, so the bidding
  // view does not open without the data it is about.
  function order() {
    const rentOrderConfig = rentOrderConfigOf(room, { sorted: true });
    updateState({ showBidding: true, rentOrderConfig, isCotenancy: 1, roomData: room });
  }

  // The page is given the whole room, house and estate records, not just their guids.
  return (
    <TapArea
      label={room.title || '房间详情'}
      onPress={() => push('roomDetail', { roomData: room, houseData: data, estateInfo, ...companion() })}
      style={styles.row}
    >
      <Cover source={room.photoList?.[0]} style={styles.cover} />
      <View style={styles.lines}>
        <Title text={room.title} style={styles.title} />
        <Facts text={roomSummary(room)} />
        {firstMode && (
          <View style={styles.offer}>
            <Price
              prefix="￥"
              amount={firstMode.rentPrice || '--'}
              unit={unitOfPayMode(firstMode.payMode) + (otherModes.length > 0 ? '起' : '')}
              color={CColor.CommonDarkRed}
            />
            {isMainEdition() && <OrderOnlineTile onClick={() => afterLogin(order)} />}
          </View>
        )}
      </View>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  row: { ...CFlex.row, gap: 12 },
  cover: { width: 80, height: ROOM_ROW_HEIGHT },
  lines: { flex: 1 },
  title: { fontSize: 16 },
  offer: { ...CFlex.row, ...CFlex.sbe, marginTop: 'auto' },
});
