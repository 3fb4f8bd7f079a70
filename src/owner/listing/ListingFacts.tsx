/*
 * Draws a listing's facts in two blocks that turn into inputs and pickers while the model is in
 * edit mode. Amounts are typed in place, the rooms come from a cascade picker and the other
 * choices from an action sheet. Each of these ends in the model's update, and the new record comes
 * back through the props. Local state holds only whether the room picker is open, so no edited
 * value can differ from the record.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { VerifiedHouse } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import { appPictures } from '#/ui/appPictures';
import { CascadePicker } from '#/ui/form/controls/CascadePicker';
import { roomsText } from '#/ui/house/houseTexts';
import { Picture } from '#/ui/Picture';
import { joined, NO_DATA } from '#/ui/row/wording';
import { noControlLook } from '#/ui/sheet/ModalFrame';
import { showActionSheet } from '#/ui/sheet/showActionSheet';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import type { HouseDetailEditModel } from './HouseDetailEdit.model';
import { type AmountField, isForRent, isForSale, layoutOptions, titleOf } from './listingRecord';

/**
 * The record is passed beside the page although the model has it too: there it may be undefined,
 * while the screen draws these blocks only once it exists.
 */
export interface BlockProps {
  page: HouseDetailEditModel;
  record: VerifiedHouse;
  /** An input near the page's end has got the focus. */
  onFocus?: () => void;
}

/** The title, the row of price, rooms and area, and the address. */
export const MainFacts = observer(function MainFacts(props: BlockProps) {
  const { page, record } = props;
  const [isPicking, setIsPicking] = useState(false);
  const { CountF, CountT, CountW, Address, RoomNo } = record;
  // Without layouts the room figure cannot be tapped, even in edit mode. The picker hands over all
  // three counts in one update, so the record does not hold a half-changed layout in between.
  const layouts = layoutOptions(page.options);
  // An absent count becomes NaN here, and an empty result is shown as NO_DATA. The picker's preset
  // takes the counts as they stand in the record.
  const rooms = roomsText({ room: Number(CountF), hall: Number(CountT), bathRoom: Number(CountW) });
  // A house both for sale and for rent shows its sale price here and its rent in LowerFacts. The
  // const assertions keep the field names literal, so that the object can be spread into Amount.
  const price = isForSale(record)
    ? ({ field: 'Price', name: '售价', unit: '万' } as const)
    : ({ field: 'RentPrice', name: '租价', unit: '元/月' } as const);

  return (
    <>
      <Text numberOfLines={2} style={styles.title}>{` ${titleOf(record)}`}</Text>
      <View style={styles.figures}>
        <Figure name={price.name} isEdit={page.isEdit}>
          <Amount {...props} {...price} style={styles.figure} />
        </Figure>
        <Figure name="房型" isEdit={page.isEdit}>
          <Tap disabled={!page.isEdit || !layouts} hitSlop={10} onPress={() => setIsPicking(true)}>
            <Text style={[styles.figure, page.isEdit && styles.editable]}>{rooms || NO_DATA}</Text>
          </Tap>
        </Figure>
        <Figure name="建筑面积" isEdit={page.isEdit}>
          <Amount {...props} field="Square" name="建筑面积" unit="m²" style={styles.figure} />
        </Figure>
      </View>
      {!!(Address || RoomNo) && <Fact label="房源地址:" value={joined(' · ', Address, RoomNo)} />}
      <View style={styles.columns}>
        <View style={styles.column}>
          <Fact label="交易类型:" value={record.Trade} />
        </View>
        <View style={styles.column}>
          <Fact label="房源编号:" value={record.No} />
        </View>
      </View>
      <CascadePicker
        title="选择房型"
        show={isPicking}
        options={rowsOf(layouts)}
        preset={[CountF, CountT, CountW]}
        onConfirm={(CountF, CountT, CountW) => page.update({ CountF, CountT, CountW })}
        onClose={() => setIsPicking(false)}
      />
    </>
  );
});

/**
 * Fields that store the picked text itself. HasElevator is not among them, because it holds a
 * boolean and its text has to be translated both ways.
 */
type ChoiceField = 'PropertyUsage' | 'PrpDec' | 'PrpDir' | 'CurrentStatus' | 'OwnStatus';

export const LowerFacts = observer(function LowerFacts(props: BlockProps) {
  const { page, record } = props;
  const { options, isEdit } = page;
  const { OpenDays, OpenDayTimeSlot: slots } = record;

  // Builds a row that opens an action sheet with the offered texts and passes the picked one to
  // take. It is locked outside edit mode and when there is no list to offer.
  const choice = (
    name: string,
    value: string,
    title: string,
    offered: string[] | undefined,
    take: (text: string) => void,
  ) => (
    <Tap
      label={`${name}:${value}`}
      disabled={!isEdit || !offered}
      onPress={() => showActionSheet(rowsOf(offered), title, take)}
    >
      <Fact label={`${name}:`} value={value} isEdit={isEdit} />
    </Tap>
  );
  // For choices whose text goes straight into a record field. An empty field reads '--', which is
  // display only and is not written to the record. The mortgage row gives its own title, as the
  // default would read 选择是否抵押.
  const listed = (name: string, field: ChoiceField, offered: string[] | undefined, title = `选择${name}`) =>
    choice(name, record[field] || '--', title, offered, (text) => page.update({ [field]: text }));
  // A plain function that returns elements, like the two above. As a component defined in here it
  // would be a new type at each render, and React would remount the input and lose the focus while
  // she types.
  const typed = (name: string, field: AmountField, unit: string) => (
    <Fact label={`${name}:`} isEdit={isEdit}>
      <Amount {...props} field={field} name={name} unit={unit} style={styles.value} />
    </Fact>
  );

  // The trade decides which amounts appear: a sale brings MinPrice, a rental brings MinRentPrice
  // and DepositMoney, and a house with both also gets RentPrice, since MainFacts then shows the
  // sale price. The management fee cannot be edited here; if absent, zero or not a number it reads
  // '--元/月'. Exactly three time slots are summed up as 随时看房, while one or two are listed by name.
  return (
    <>
      <View style={styles.columns}>
        <View style={styles.column}>
          {listed('用途', 'PropertyUsage', options?.usage)}
          {choice('电梯', record.HasElevator ? '有' : '无', '选择电梯', ['有', '无'], (text) =>
            page.update({ HasElevator: text === '有' }),
          )}
          <Fact label="物管费:" value={`${Number(record.ManagementFee) || '--'}元/月`} />
          {isForSale(record) && typed('售底价', 'MinPrice', '万')}
          {isForSale(record) && isForRent(record) && typed('租价', 'RentPrice', '元/月')}
          {isForRent(record) && typed('租底价', 'MinRentPrice', '元/月')}
        </View>
        <View style={styles.column}>
          {listed('装修', 'PrpDec', options?.decoration)}
          {listed('朝向', 'PrpDir', options?.direction)}
          {listed('现状', 'CurrentStatus', options?.currentStatus)}
          {isForRent(record) && typed('押金', 'DepositMoney', '元')}
          {isForSale(record) && listed('是否抵押', 'OwnStatus', options?.ownStatus, '选择抵押')}
        </View>
      </View>
      {!!OpenDays?.length && <Fact label="开放日: " value={OpenDays.join('/')} />}
      {!!slots?.length && <Fact label="开放时间段: " value={slots.length === 3 ? '随时看房' : slots.join(' ')} />}
    </>
  );
});

/**
 * Children take the place of the value text, which is how an input gets into a row. isEdit adds
 * nothing but the pencil; whoever uses the row makes it react to taps.
 */
export function Fact(props: { label: string; value?: string; isEdit?: boolean; children?: ReactNode }) {
  return (
    <View style={styles.fact}>
      <Text style={styles.label}>{props.label}</Text>
      {props.children ?? (
        <Text numberOfLines={1} style={styles.value}>
          {props.value}
        </Text>
      )}
      {props.isEdit && <Pencil />}
    </View>
  );
}

/**
 * Puts the name below the figure, where Fact puts its label in front.
 */
function Figure({ name, isEdit, children }: { name: string; isEdit: boolean; children: ReactNode }) {
  return (
    <View style={styles.cell}>
      {children}
      <View style={styles.line}>
        <Text style={styles.name}>{name}</Text>
        {isEdit && <Pencil />}
      </View>
    </View>
  );
}

interface AmountProps extends BlockProps {
  field: AmountField;
  name: string;
  unit: string;
  style: StyleProp<TextStyle>;
}

const Amount = observer(function Amount({ page, record, field, name, unit, style, onFocus }: AmountProps) {
  // Only null and undefined become empty, so an amount of 0 still reads '0'. Outside edit mode 300
  // with the unit 万 reads '300万', and an absent amount leaves the bare unit.
  const text = String(record[field] ?? '');
  if (!page.isEdit) return <Text style={style}>{text + unit}</Text>;
  // The input is controlled: what she types goes through typeAmount into the record and returns as
  // text, so she sees what validNumber made of it. The limit of six characters includes a decimal
  // point.
  return (
    <View style={styles.line}>
      <TextInput
        aria-label={name}
        value={text}
        maxLength={6}
        keyboardType="numeric"
        onChangeText={(typed) => page.typeAmount(field, typed)}
        onFocus={onFocus}
        style={[style, styles.editable, styles.input, noControlLook]}
      />
      <Text style={[style, styles.unit]}>{unit}</Text>
    </View>
  );
});

function Pencil() {
  return <Picture source={appPictures['app_icon_edit.png']} style={styles.pencil} />;
}

const styles = StyleSheet.create({
  title: { fontSize: 18, lineHeight: 26, fontWeight: 'bold', color: CColor.CommonBlack },
  figures: { ...CFlex.row, marginVertical: 12, paddingVertical: 12, borderRadius: 8, backgroundColor: CColor.PaleGray },
  cell: { flex: 1, alignItems: 'center', gap: 4 },
  figure: { fontSize: 17, lineHeight: 28, fontWeight: 'bold', color: CColor.CommonRed },
  name: { fontSize: 12, color: CColor.CommonDarkGray },
  line: { ...CFlex.row, ...CFlex.sc, gap: 3 },
  editable: { borderBottomWidth: 1, borderBottomColor: CColor.CommonPurple },
  input: { flexShrink: 0, width: 58, height: 29, textAlign: 'center' },
  unit: { fontSize: 12 },
  columns: { ...CFlex.row, gap: 6 },
  column: { flex: 1 },
  fact: { ...CFlex.row, ...CFlex.sc, height: 38, gap: 5 },
  label: { fontSize: 14, color: CColor.CommonDarkGray },
  value: { flexShrink: 1, fontSize: 14, color: CColor.CommonBlack },
  pencil: { width: 13, height: 13 },
});
