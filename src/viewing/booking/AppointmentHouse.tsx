/*
 * Draws the booking form from top to bottom: the house it starts from, the agent, the time, the
 * phone and further houses to tick. The state lives in one AppointmentHouseModel made for the
 * visit, and the parts that change are observers of it. Taps and typing go back to its methods,
 * and the form's button calls `submit`. What the screen keeps for itself is whether the phone
 * field has the focus.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse, RentRoom } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { replaceMobile } from '#/services/text/texts';
import { Field } from '#/ui/form/Field';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { HouseItem } from '#/ui/house/listKit';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { Loading } from '#/ui/page/states/Loading';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { readTags } from '#/ui/row/tags';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { AgentHead, Heading } from '../parts';
import { AppointmentHouseModel } from './AppointmentHouse.model';
import { TimeChoice } from './TimeChoice';

/**
 * Compared with the house's tags as a whole, so the banner appears just when a tag has exactly
 * this text.
 */
const KEY_IN_SHOP = '随时看房';

interface Props {
  booking: AppointmentHouseModel;
}

export default observer(function AppointmentHouseScreen(params: RouteParams['appointmentHouse']) {
  const booking = useModel((visit) => new AppointmentHouseModel(visit, params));
  // Undefined until the agent is loaded. The form leaves out his band meanwhile and can still be
  // submitted, as the model asks for him again if need be.
  const agent = booking.agent.value;
  return (
    <RenderRoot>
      <PageHeader title="预约看房" />
      <ScrollingForm button="立即预约" onPress={booking.submit}>
        {booking.house && (
          <View style={styles.band}>
            {readTags(booking.house.tag).includes(KEY_IN_SHOP) && (
              <Text style={styles.banner}>本房钥匙现已在店，可预约随时带看或立即带看。</Text>
            )}
            <View style={styles.title}>
              <Heading text="预约房源" />
            </View>
            <BookedHouse booking={booking} house={booking.house} />
          </View>
        )}
        {agent && (
          <View style={[styles.band, styles.padded]}>
            <Heading text="带看经纪人" />
            <AgentHead agent={agent} />
          </View>
        )}
        <View style={[styles.band, styles.padded]}>
          <Heading text="期望看房时间" />
          <TimeChoice time={booking.time} />
        </View>
        <View style={[styles.band, styles.padded]}>
          <Heading text="您的联系方式" />
          <ContactPhone booking={booking} />
          <Text style={styles.note}>确认预约后手机号将被告知经纪人用于联系带看行程</Text>
        </View>
        <MoreHouses booking={booking} />
      </ScrollingForm>
    </RenderRoot>
  );
});

/**
 * Without a room the row is that of the house and opens in its usual way. With a room the row
 * shows the room's data, and the callback opens the room's page, which is given both the room and
 * the house.
 */
function BookedHouse({ booking, house }: Props & { house: RealHouse }) {
  const { room: roomData, cameWith } = booking;
  if (!roomData) return <HouseItem item={house} cameWith={cameWith} />;
  const open = () => push('roomDetail', { roomData, houseData: house, ...cameWith() });
  return <HouseItem item={roomRow(house, roomData)} cameWith={cameWith} callback={open} />;
}

/** The room that she has looked at, as the rows show a house. */
function roomRow(
  house: RealHouse,
  { name, title, photoList, square, direction, paymentModeList }: RentRoom,
): RealHouse {
  // The first payment mode supplies both the rent and its kind, so the two belong together;
  // without a mode both stay undefined. The floors and the tag come from the house.
  const [mode] = rowsOf(paymentModeList);
  return {
    ...{
      title: title || name,
      coverImage: photoList?.[0],
      buildingArea: square,
      orientation: direction,
      tag: house.tag,
    },
    ...{ currentFloor: house.currentFloor, totalFloor: house.totalFloor },
    ...{ rentPrice: mode?.rentPrice, miniRentPayModeType: mode?.payMode },
  };
}

const ContactPhone = observer(function ContactPhone({ booking }: Props) {
  // With the focus the field shows the number as typed, otherwise the form that `replaceMobile`
  // makes of it. The switch matters because the field hands its text back to `typeMobile`: editing
  // the altered form would overwrite the real number in the model.
  const [hasFocus, setHasFocus] = useState(false);
  return (
    <Field
      placeholder="请输入手机号"
      inputMode="numeric"
      maxLength={11}
      value={hasFocus ? booking.customerMobile : replaceMobile(booking.customerMobile)}
      onChangeText={booking.typeMobile}
      onFocus={() => setHasFocus(true)}
      onBlur={() => setHasFocus(false)}
    />
  );
});

/**
 * Lists the houses of the current tab. The position of a row is passed to `toggle`, where it
 * becomes part of the key sent with the order.
 */
const MoreHouses = observer(function MoreHouses({ booking }: Props) {
  const { houses, tab } = booking;
  return (
    <>
      <View role="tablist" style={CFlex.row}>
        {([0, 1] as const).map((index) => {
          // The house that the booking starts from is not in this number: with it and two ticks in
          // the first tab the badge says 2. Badges on both tabs are hidden while the current list
          // has no rows.
          const count = booking.tickedIn(index);
          return (
            <View key={index}>
              <UnderlinedTab
                name={booking.titles[index]}
                isCurrent={index === tab}
                onPress={() => booking.chooseTab(index)}
              />
              {count > 0 && houses.length > 0 && <Text style={styles.badge}>{count}</Text>}
            </View>
          );
        })}
      </View>
      {houses.map((house, position) => {
        // Asked by house and not by row, so a house ticked in one tab is also ticked in the other
        // and can be unticked there.
        const isTicked = booking.isTicked(house);
        // The key is the row's place, so a row may be reused for another house when the list
        // changes. State kept inside a row would then pass to that house.
        return (
          <View key={position} style={CFlex.row}>
            <Tap
              role="checkbox"
              label={`预约${house.title ?? ''}`}
              aria-checked={isTicked}
              onPress={() => booking.toggle(house, position)}
              style={styles.mark}
            >
              <ChoiceMark state={Number(isTicked)} />
            </Tap>
            <View style={styles.row}>
              <HouseItem
                item={{ ...house, coverImage: house.coverImage || house.houseImageUrl }}
                cameWith={booking.cameWith}
              />
            </View>
          </View>
        );
      })}
      <Loading noMore={!booking.list.isPending} text="- 房源加载完毕 -" />
    </>
  );
});

/**
 * The mark is 46 wide and reaches 15 into the row, so it takes 31 of the width for itself. Its
 * `zIndex` keeps it above the row, which comes later and would otherwise cover that strip and take
 * its touches. The badge lets touches through, so a tap on it still reaches the tab.
 */
const styles = StyleSheet.create({
  band: { borderBottomWidth: 8, borderBottomColor: CColor.CommonBackground },
  padded: { gap: 6, padding: 15 },
  title: { paddingHorizontal: 15, paddingTop: 15 },
  banner: {
    paddingHorizontal: 15,
    paddingVertical: 9,
    fontSize: 12,
    color: CColor.CommonOrgin,
    backgroundColor: '#FFF6EF',
  },
  note: { marginTop: 2, fontSize: 12, color: CColor.CommonDarkGray },
  badge: {
    position: 'absolute',
    top: 4,
    right: 0,
    overflow: 'hidden',
    width: 16,
    borderRadius: 8,
    fontSize: 11,
    lineHeight: 16,
    textAlign: 'center',
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonRed,
    pointerEvents: 'none',
  },
  // The mark lies over the row's own left padding.
  mark: { ...CFlex.cc, zIndex: 1, width: 46, marginRight: -15, paddingLeft: 4 },
  row: { flex: 1 },
});
