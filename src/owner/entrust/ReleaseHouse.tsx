/*
 * Draws the one form that serves both selling and letting; `isRent` picks the title, banner, rows,
 * steps, services and button text. The rows are built anew from the model on each render, so a
 * change of city also changes the upgrades on offer. Edits go to the model's `change`, and the
 * city comes from the sheet. The consent row shows just while the model offers the agreement,
 * whose consent it checks on submitting.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { brand } from '#/platform/brand';
import { Button } from '#/ui/Button';
import { CitySheet } from '#/ui/city/CitySheet';
import { AgreementLink, ConsentRow } from '#/ui/form/AgreementRow';
import { type FormField, FormList } from '#/ui/form/FormList';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { ButtonBar } from '../parts/ButtonBar';
import { Heading } from '../parts/Heading';
import { OwnerPage } from '../parts/OwnerPage';
import { type Step, Steps } from '../parts/Steps';
import { type EntrustField, ReleaseHouseModel } from './ReleaseHouse.model';

/**
 * Each step pairs its caption with the file name of its picture.
 */
const SALE_STEPS: Step[] = [
  ['线上发布', 'app_release_sell_house.png'],
  ['核实房源', 'app_release_exploration.png'],
  ['分配经纪人', 'app_release_agent.png'],
  ['房源上架', 'app_release_verify.png'],
];
const RENT_STEPS: Step[] = [
  ['线上发布', 'app_release_sell_house.png'],
  ['电话核实', 'app_release_mobile.png'],
  ['房源上架', 'app_release_verify.png'],
  ['签约成交', 'app_release_transfer.png'],
];

/**
 * The icon is optional: the services of a sale have none, and `Services` then leaves the picture
 * out.
 */
type Service = [title: string, subtitle: string, icon?: string];

const SALE_SERVICES: Service[] = [
  ['极速响应', '30分钟电话核实，24小时房源上架'],
  ['隐私保护', '平台隐私信息保护，安全放心'],
  ['精选经纪人', '为您挑选最熟悉商圈的经纪人'],
  ['海量客户', '线上百万买家，成交更快'],
];
/**
 * The grid lines in `Services` are laid out for four entries in two rows; a fifth would stand
 * below without a line above it.
 */
const RENT_SERVICES: Service[] = [
  ['快速上架', '24小时内房源上架', 'app_release_service_sj.png'],
  ['海量租客', '全网精准快速匹配租客', 'app_release_service_zk.png'],
  ['全程服务', '专业经纪人为您服务', 'app_release_service_fw.png'],
  ['收益稳定', '快速出房，出租更生省心', 'app_release_service_sy.png'],
];

export default observer(function ReleaseHouseScreen(params: RouteParams['releaseHouse']) {
  const page = useModel((visit) => new ReleaseHouseModel(visit, params));
  const { isRent } = page;
  // The form is shown with `page.upgrade` in place of its stored type, so the select shows what
  // would be sent. A good house chosen in one city reads 暂不升级 after a move to a city that does not
  // offer it.
  return (
    <OwnerPage title={isRent ? '我要出租' : '发布房源'}>
      <AboveKeyboard>
        <FieldScrollView>
          {!isRent && <Picture source={`${IMAGE_OTHER_URL}/app_release_house_bg.png`} photo style={styles.banner} />}
          <View style={styles.body}>
            <Heading text="信息录入" />
            <FormList formData={rowsOf(page)} form={{ ...page.form, type: page.upgrade }} />
            {page.offersAgreement && (
              <ConsentRow text="同意全城联卖" isTicked={page.isAgree} onToggle={page.toggleAgree}>
                <AgreementLink text=" 查看《全城联卖协议》" onPress={page.openAgreement} />
              </ConsentRow>
            )}
            <Heading text="房源发布流程" />
            <Steps steps={isRent ? RENT_STEPS : SALE_STEPS} />
            <Heading text={`${brand()}服务优势`} />
            <Services isRent={isRent} />
          </View>
        </FieldScrollView>
      </AboveKeyboard>
      <ButtonBar>
        <Button text={isRent ? '提交委托' : '确认发布'} onPress={page.submit} />
      </ButtonBar>
      <CitySheet show={page.showCitySelect} onChoose={page.chooseCity} onClose={page.toggleCitySelect} />
    </OwnerPage>
  );
});

/**
 * The methods are taken off the model and called without it, so they must stay bound to it.
 * Reading `upgrades` here happens while the observer renders, which is what makes the select
 * follow the city.
 */
function rowsOf({
  isRent,
  upgrades,
  change: onChange,
  toggleCitySelect,
}: ReleaseHouseModel): FormField<EntrustField>[] {
  // `as const` keeps the literal types; as a plain string, the type would no longer fit a form
  // field once it is spread into a row.
  const typed = { type: 'TextInput', onChange } as const;
  const chosen = { type: 'Select', placeholder: '请选择', onChange } as const;
  // The units must agree with the model's `demand`, which multiplies the price of a sale and sends
  // the rent as typed. The same digits therefore mean 万 on one form and 元/月 on the other.
  const price = isRent
    ? { title: '期望租价', placeholder: '请输入期望租金', company: '元/月' }
    : { title: '期望售价', placeholder: '发布后经纪人会帮您评估', company: '万' };
  // A row that belongs to the other kind of trade becomes `false` and is filtered out below: the
  // way of letting shows on a let, the upgrade on a sale. The phone cannot be edited, as it comes
  // from the current user.
  const rows: (FormField<EntrustField> | false)[] = [
    {
      key: 'cityName',
      type: 'Text',
      title: '城市',
      placeholder: '请选择城市',
      isRequired: true,
      onChange: toggleCitySelect,
    },
    { ...typed, key: 'estateName', title: '小区名称', isRequired: true },
    { ...typed, key: 'address', title: '门牌号', isRequired: true },
    {
      ...typed,
      ...price,
      key: 'price',
      isRequired: true,
      maxLength: 8,
      inputMode: 'decimal',
      rules: [{ type: 'number' }],
    },
    isRent && { ...chosen, key: 'rentType', title: '出租方式', selectData: ['整租', '合租'] },
    { ...typed, key: 'name', title: '如何称呼', placeholder: '请输入姓名', isRequired: true },
    { ...typed, key: 'phone', title: '联系方式', editable: false },
    !isRent && { ...chosen, key: 'type', title: '升级vip', selectData: upgrades },
  ];
  // Comparing with `false` also narrows the type to real rows, which `filter(Boolean)` would not
  // do.
  return rows.filter((row) => row !== false);
}

/**
 * For a let, the borders draw a cross between four cells: indexes 0 and 1 get the line below, 0
 * and 2 the line on the right. For a sale, the tiles have borders of their own. Titles serve as
 * React keys and must differ within a list.
 */
function Services({ isRent }: { isRent: boolean }) {
  return (
    <View style={styles.services}>
      {(isRent ? RENT_SERVICES : SALE_SERVICES).map(([title, subtitle, icon], index) => (
        <View
          key={title}
          style={isRent ? [styles.cell, index < 2 && styles.upper, index % 2 === 0 && styles.left] : styles.tile}
        >
          {icon && <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.icon} />}
          <Text style={styles.title}>{title}</Text>
          <Text numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Two tiles of 49% leave 2% between them, which `space-between` puts in the middle. Two cells of
 * 50% fill the row exactly, so a margin at their sides would break the grid. The banner is 120
 * high on a screen 375 wide.
 */
const styles = StyleSheet.create({
  banner: { aspectRatio: 375 / 120 },
  body: { paddingHorizontal: 15, paddingBottom: 20 },
  services: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between' },
  tile: {
    ...CFlex.cc,
    width: '49%',
    height: 72,
    marginBottom: 7,
    gap: 6,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: CColor.CommonGray,
  },
  cell: { ...CFlex.cc, width: '50%', height: 112, gap: 6, borderColor: CColor.CommonGray },
  upper: { borderBottomWidth: 1 },
  left: { borderRightWidth: 1 },
  icon: { width: 30, height: 30 },
  title: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  subtitle: { fontSize: 10, color: CColor.CommonDarkGray },
});
