/*
 * Draws the reservation form of a second-hand house or a new home from one order record. Both
 * exported components fill a common frame with their own home block and wording, and the new home
 * adds a row for the building. `source.canUpdate` decides whether the remark and the building can
 * be edited or just read. Nothing is stored here: edits go up through `updateStateByType` as a
 * tagged change, and without that callback they are dropped.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import type { OrderFormRecord } from '#/core/records/order';
import { Icon } from '../Icon';
import { joined } from '../row/wording';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text, TextInput } from '../Text';
import { OrderHouseItem, OrderHouseTypeItem } from './orderItems';

/** The building chosen so far, and the ids needed to choose another. */
type BuildingChoice = Pick<OrderFormRecord, 'houseNo' | 'houseGuid' | 'activityItemGuid' | 'activityGuid'> & {
  /**
   * `name` is the building's text and `value` its guid; the record calls them `value` and
   * `valueGuid`.
   */
  name?: string;
  value?: string;
};

/**
 * `type` tells the receiver what `data` holds: the whole text of the remark, or the building
 * choice as it stands before a new one is made.
 */
type OrderFormChange = { type: 'remark'; data: string } | { type: 'orderHouseType'; data: BuildingChoice };

interface Props {
  source: OrderFormRecord;
  updateStateByType?: (change: OrderFormChange) => void;
}

/** The reservation of a second-hand house. */
export function OrderHouseFormItem(props: Props) {
  // The `!!` before `cancelRemark` matters: an empty remark would otherwise be a bare string
  // outside a Text, which React Native rejects.
  const { source } = props;
  return (
    <OrderForm
      {...props}
      purpose="申请预定二手房资格"
      notesTitle="活动说明："
      home={<OrderHouseItem source={source} />}
    >
      {!!source.cancelRemark && <Entry label="订单失效备注：" text={source.cancelRemark} />}
    </OrderForm>
  );
}

/** The deposit order of a new home. */
export function OrderFormItem(props: Props) {
  const home = (
    <>
      <OrderHouseTypeItem source={props.source} />
      <Building {...props} />
    </>
  );
  return <OrderForm {...props} purpose="申请预定新房资格" notesTitle="用户需知：" home={home} />;
}

/**
 * The remark field has a `defaultValue`, so it keeps its own text after mounting and a later
 * `source.remark` does not overwrite it. `price ?? ''` still prints a price of 0, while `||` turns
 * an empty note or remark into '--'.
 */
function OrderForm(props: Props & { purpose: string; notesTitle: string; home: ReactNode; children?: ReactNode }) {
  const { source, updateStateByType } = props;
  return (
    <View style={styles.form}>
      <Text style={styles.label}>{`${nimStore.appName}(${props.purpose})`}</Text>
      {props.home}
      <Entry label="活动：" text={source.activityTitle} color={CColor.CommonRed} />
      <Entry label="优惠政策：" text={source.activitySubTitle} />
      <Text style={styles.subtotal}>
        {'小计 '}
        <Text style={styles.sum}>{`￥${source.price ?? ''}`}</Text>
      </Text>
      <Text style={styles.label}>{props.notesTitle}</Text>
      <View style={styles.notes}>
        <Text style={styles.notesText}>{source.note || '--'}</Text>
      </View>
      {source.canUpdate ? (
        <View style={styles.line}>
          <Text style={styles.label}>备 注：</Text>
          <TextInput
            aria-label="备注"
            placeholder="请输入备注"
            enterKeyHint="done"
            defaultValue={source.remark}
            onChangeText={(data) => updateStateByType?.({ type: 'remark', data })}
            style={styles.remark}
          />
        </View>
      ) : (
        <Entry label="备 注：" text={source.remark || '--'} />
      )}
      {props.children}
    </View>
  );
}

function Building({ source, updateStateByType }: Props) {
  // Renames on the way out: the record's `value` becomes `name` and its `valueGuid` becomes
  // `value`. Mixing them up would send the building's text as its id.
  const { value: name, houseNo, houseGuid, valueGuid: value, activityItemGuid, activityGuid } = source;
  const data = { name, houseNo, houseGuid, value, activityItemGuid, activityGuid };
  const texts = (
    <>
      <Text style={styles.label}>楼栋：</Text>
      <Text style={[styles.text, styles.building]}>{joined('', name, houseNo) || '--'}</Text>
    </>
  );
  // An order that can't be updated gets a plain row, without the tap or the arrow.
  if (!source.canUpdate) return <View style={styles.line}>{texts}</View>;
  return (
    <Tap onPress={() => updateStateByType?.({ type: 'orderHouseType', data })} style={styles.line}>
      {texts}
      <Icon name="right" size={14} color={CColor.CommonDarkGray} />
    </Tap>
  );
}

function Entry({ label, text, color = CColor.CommonBlackSort }: { label: string; text?: string; color?: string }) {
  return (
    <View style={CFlex.row}>
      <Text style={styles.label}>{label}</Text>
      <Text style={[styles.text, { color }]}>{text}</Text>
    </View>
  );
}

/**
 * The margin of -4 on `notes` narrows the form's gap of 12 to 8, which draws the box closer to its
 * title.
 */
const styles = StyleSheet.create({
  form: { padding: 15, gap: 12, backgroundColor: CColor.CommonWhite },
  label: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  text: { flex: 1, fontSize: 14, lineHeight: 20 },
  line: {
    ...CFlex.row,
    ...CFlex.sc,
    minHeight: 44,
    gap: 4,
    borderBottomWidth: 1,
    borderBottomColor: CColor.CommonBackground,
  },
  building: { textAlign: 'right', color: CColor.CommonBlack },
  subtotal: { fontSize: 13, textAlign: 'right', color: CColor.CommonBlack },
  sum: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonRed },
  notes: { marginTop: -4, padding: 12, borderRadius: 6, backgroundColor: '#F7F7F9' },
  notesText: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
  remark: { flex: 1, height: 44, fontSize: 14, color: CColor.CommonBlack },
});
