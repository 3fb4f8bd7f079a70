/*
 * Draws the form on which a customer checks and corrects her demand, with a picker for the area
 * and a foot that changes once the demand is confirmed. The model owns all state: the components
 * read from it while rendering, being observers, and send input back through its methods. One
 * flag, `isEdit`, opens or locks the fields together. The trade decides on labels, units and
 * whether a first payment is asked for.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomerVerifyDetail } from '#/core/records/viewing';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { RecommedAgent } from '#/ui/agent/ownerKit';
import { FootButton } from '#/ui/Button';
import { CascadePicker } from '#/ui/form/controls/CascadePicker';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { TextBox } from '#/ui/form/report';
import { Icon } from '#/ui/Icon';
import { HeaderNav } from '#/ui/layout/HeaderNav';
import { NAVLIST } from '#/ui/layout/NAVLIST';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadDetail } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex, CForm } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { FootBar, Heading } from '../parts';
import { CHOOSERS, CustomerHouseDetailEditModel } from './CustomerHouseDetailEdit.model';
import { isToRent, priceLabel, type Range } from './ranges';

/**
 * The demand is handed over beside the page because it is optional in the model; the screen
 * renders the parts below only when it exists, so they need no check of their own.
 */
interface Props {
  page: CustomerHouseDetailEditModel;
  demand: CustomerVerifyDetail;
}

export default observer(function CustomerHouseDetailEditScreen({ guid }: RouteParams['customerHouseDetailEdit']) {
  const page = useModel((visit) => new CustomerHouseDetailEditModel(visit, guid));
  const { demand, areaList } = page;
  const areaId = demand?.Area?.SId;
  // The record stores only the area, so its district is looked up by searching the children.
  // Without a match the district is undefined and the picker gets no first value.
  const district = areaList.find(({ children }) => children?.some(({ value }) => value === areaId));
  // The picker stands outside `WhenLoaded` and gets its visibility from the model, which refuses
  // to open it while there are no areas. The foot gives way while the keyboard is up.
  return (
    <RenderRoot>
      <PageHeader title="客源验真" />
      <WhenLoaded record={page.verification} waiting={<LoadDetail />} none={null}>
        {() =>
          demand && (
            <AboveKeyboard>
              <FieldScrollView>
                <View style={styles.nav}>
                  <HeaderNav NAVLIST={NAVLIST} />
                </View>
                <Picture
                  source={`${IMAGE_OTHER_URL}/app_customer_edit_default_cover.png`}
                  fit="cover"
                  style={styles.cover}
                />
                <DemandForm page={page} demand={demand} />
              </FieldScrollView>
              {!page.isKeyboardUp && <Foot page={page} demand={demand} />}
            </AboveKeyboard>
          )
        }
      </WhenLoaded>
      <SafeBottom />
      <CascadePicker
        title="选择意向片区"
        show={page.isPickerOpen}
        options={areaList}
        preset={[district?.value, areaId]}
        onConfirm={page.chooseArea}
        onClose={() => page.setPickerOpen(false)}
      />
    </RenderRoot>
  );
});

const tradeName = (demand: CustomerVerifyDetail) => (isToRent(demand) ? '租房' : '购房');

const DemandForm = observer(function DemandForm({ page, demand }: Props) {
  const { isEdit } = page;

  // Range and end together form the field's name: 'Price' and 'Min' read and write `PriceMin`.
  // Both the value shown and the change handler depend on that pattern.
  const range = (name: Range, label: string, unit: string) => {
    // A plain function that returns an element, not a component. Defined as a component in here,
    // it would be a new type at each render, and React would remount the input and drop its focus
    // while typing. The spoken label is built from the visible one: '面积:' becomes '面积最小值'. A
    // missing bound shows as empty, while 0 shows as "0".
    const bound = (end: 'Min' | 'Max') => (
      <TextInput
        aria-label={`${label.replace(':', '')}${end === 'Min' ? '最小值' : '最大值'}`}
        inputMode="decimal"
        maxLength={6}
        readOnly={!isEdit}
        value={String(demand[`${name}${end}`] ?? '')}
        onChangeText={(typed) => page.typeBound(`${name}${end}`, typed)}
        style={[styles.bound, isEdit && styles.editable]}
      />
    );
    return (
      <Row label={label} isEdit={isEdit}>
        {bound('Min')}
        <Text style={styles.value}>-</Text>
        {bound('Max')}
        <Text style={[styles.value, styles.grow]}>{unit}</Text>
      </Row>
    );
  };
  // For values that are picked rather than typed. Outside editing the tap is disabled, so the
  // model's chooser cannot be opened from here; an empty value shows as '--'.
  const chosen = (label: string, value: string | undefined, onPress: () => void) => (
    <Tap disabled={!isEdit} onPress={onPress}>
      <Row label={label} isEdit={isEdit}>
        <Text numberOfLines={1} style={[styles.value, styles.grow]}>
          {value || '--'}
        </Text>
      </Row>
    </Tap>
  );
  // The key of `CHOOSERS` is also the name of the demand's field, so one key gives the label, the
  // current value and the target of the choice. A new entry there must keep to this.
  const chooser = (field: keyof typeof CHOOSERS) =>
    chosen(CHOOSERS[field].label, demand[field], () => page.choose(field));

  // The first payment is left out for a rental, in step with the checks in `ranges`, which skip it
  // too. Were it hidden here but checked there, the customer would get a complaint about a field
  // she cannot see.
  return (
    <View style={styles.form}>
      <Heading text={`${tradeName(demand)}需求`} />
      <Row label="房源编号:">
        <Text style={styles.value}>{demand.No || '--'}</Text>
      </Row>
      {range('Price', priceLabel(demand), isToRent(demand) ? '元/月' : '万')}
      {chooser('PropertyUsage')}
      {chosen('意向片区:', demand.Area?.Name, () => page.setPickerOpen(true))}
      {!isToRent(demand) && range('FirstPay', '期望首付:', '万')}
      {range('Square', '面积:', '㎡')}
      {chooser('CountType')}
      {chooser('CustIntent')}
      {chooser('PayMentStyle')}
      <View style={styles.remark}>
        <Text style={styles.label}>备注:</Text>
        {isEdit && <EditSign />}
      </View>
      <TextBox
        placeholder="请输入..."
        maxLength={150}
        readOnly={!isEdit}
        value={demand.Remark ?? ''}
        onChangeText={(Remark) => page.edit({ Remark })}
      />
    </View>
  );
});

/**
 * Rows that leave out `isEdit` show no pencil, as with the house number, which stays fixed even
 * while the others are edited.
 */
function Row({ label, isEdit, children }: { label: string; isEdit?: boolean; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {children}
      {isEdit && <EditSign />}
    </View>
  );
}

const EditSign = () => <Icon name="edit" size={15} color={CColor.CommonPurple} />;

const Foot = observer(function Foot({ page, demand }: Props) {
  // The contact exists once the demand is confirmed and its agent loaded. It replaces both
  // buttons, so the form can then no longer be switched to editing from here.
  if (page.contact) return <RecommedAgent agent={page.contact} />;
  return (
    <FootBar>
      <FootButton text="编辑" ground={CColor.CommonOrgin} onPress={page.toggleEdit} />
      <FootButton text={`${tradeName(demand)}需求确认`} onPress={page.confirm} />
    </FootBar>
  );
});

/**
 * `editable` follows `bound` in the style array and therefore overrides its border and background;
 * the size stays the same, so switching to editing does not shift the row.
 */
const styles = StyleSheet.create({
  nav: { paddingVertical: 10 },
  cover: { width: '100%', height: 200 },
  form: { padding: 15 },
  row: { ...CFlex.row, ...CFlex.sc, ...CForm.form_item_line, gap: 6, height: 48 },
  remark: { ...CFlex.row, ...CFlex.sb, height: 42 },
  label: { width: 78, fontSize: 14, color: CColor.CommonDarkGray },
  value: { fontSize: 15, color: CColor.CommonBlack },
  grow: { flex: 1 },
  bound: {
    width: 66,
    height: 32,
    padding: 0,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: CColor.PaleGray,
    fontSize: 15,
    textAlign: 'center',
    color: CColor.CommonBlack,
    backgroundColor: CColor.PaleGray,
  },
  editable: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonWhite },
});
