/*
 * Shows the first homes of an estate under two trade tabs and a row of room chips, with a button
 * below that leads on. A tap goes to the model, which loads and then changes what is shown. The
 * tabs follow the choice just made, while rows and button follow the choice whose rows are in
 * view.
 */
import { observer } from 'mobx-react-lite';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Block, BlockButton, BlockTitle } from '#/ui/detail/Block';
import { ChipTabs } from '#/ui/detail/ChipTabs';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { EstateDetailModel } from '../EstateDetail.model';
import { ANY_ROOMS, ROOM_CHIPS, TRADE_TABS } from '../tables';
import { HouseRow, Rows } from './rows';

/** The first houses of the estate for sale or for rent, by their rooms. */
export const EstateHouses = observer(function EstateHouses({ page }: { page: EstateDetailModel }) {
  const { chosen, shown } = page.houses;
  // While another choice loads, the old rows stay, so their trade type and the button's text must
  // come from the shown choice. Taking them from chosen would label old rows with the new tab.
  const { trade, chip } = shown?.choice ?? chosen;
  // Also 0 before the first answer, which is why the button for no hits checks shown as well;
  // without that it would claim too early that there are none.
  const total = shown?.rows.total ?? 0;

  // A total of 13 gives a button ending in 13套 that opens the full list for the shown trade and
  // chip. With 0 it calls openOthers instead, and the chip's label is left out if all rooms were
  // asked for.
  return (
    <Block>
      <View style={styles.head}>
        <BlockTitle title="小区房源" style={styles.title} />
        <View role="tablist" style={styles.head}>
          {TRADE_TABS.map((tab, index) => (
            <Fragment key={tab.label}>
              {index > 0 && <Text style={styles.bar}>{' I '}</Text>}
              <Tap
                role="tab"
                aria-selected={tab === chosen.trade}
                hitSlop={{ top: 12, bottom: 12 }}
                onPress={() => page.chooseTrade(tab)}
              >
                <Text style={[styles.trade, tab === chosen.trade && styles.chosen]}>{`${tab.label}房源`}</Text>
              </Tap>
            </Fragment>
          ))}
        </View>
      </View>
      <ChipTabs tabs={ROOM_CHIPS} chosen={chosen.chip} onChoose={page.chooseRooms} />
      <Rows record={page.houses}>
        {(houses) => houses.map((house) => <HouseRow key={house.guid} house={house} tradeType={trade.tradeType} />)}
      </Rows>
      {total > 0 ? (
        <BlockButton
          text={`同小区${chip.label}${trade.label}${total}套`}
          onPress={() => page.openHouses(trade, chip)}
        />
      ) : (
        shown && (
          <BlockButton
            text={`同小区暂无${chip === ANY_ROOMS ? '' : chip.label}${trade.label}房源，去看看其他的吧~`}
            onPress={page.openOthers}
          />
        )
      )}
    </Block>
  );
});

/**
 * The head style serves both the title line and the tabs within it; the title's flex takes the
 * free width and pushes the tabs to the end.
 */
const styles = StyleSheet.create({
  head: { ...CFlex.row, alignItems: 'center', gap: 4 },
  title: { flex: 1, marginBottom: 0 },
  bar: { fontSize: 12, color: CColor.CommonWhiteGray },
  trade: { fontSize: 14, lineHeight: 20, color: CColor.CommonGeneralGray },
  chosen: { fontWeight: 'bold', color: CColor.CommonPurple },
});
