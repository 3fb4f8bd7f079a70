/*
 * Shows a shop near some place as a list row, with its distance, its number of homes and round
 * buttons for map and phone. A tap on the row goes through openShop, which turns the Department
 * into the agent-shaped parameter of the shop page. openShop and ShopButtons are exported, so they
 * also work without the row and depend on nothing but their arguments.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Department } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { callMerchant } from '#/services/phone';
import { placeFields } from '#/services/place';
import { Picture } from '#/ui/Picture';
import { Facts, Title } from '#/ui/row/lines';
import { Chip } from '#/ui/row/tags';
import { withUnit } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap, TapArea, type TapProps } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Used as a minimum in the styles below, so a row whose content needs more grows past 83.
 */
export const SHOP_ROW_HEIGHT = 83;

interface Props {
  item: Department;
  /** What it is near to, so that its page asks the right company. */
  near: Located;
  /** The phone icon shows also for a shop that has no number. */
  alwaysCallable?: boolean;
  /**
   * Comes after the row's own style and therefore overrides it where both set a value.
   */
  style?: TapProps['style'];
}

export function NearbyShopRow({ item: shop, near, alwaysCallable, style }: Props) {
  const { name, contractPhone } = shop;
  // An undefined icon is what makes ShopButtons leave the phone out.
  const phoneIcon = alwaysCallable || contractPhone ? 'app_icon_phone_v1.png' : undefined;
  return (
    <TapArea label={name || '门店'} onPress={() => openShop(shop, near)} style={[styles.row, style]}>
      <View style={styles.lines}>
        <View style={styles.line}>
          <View style={styles.grade}>
            <Picture source={`${IMAGE_OTHER_URL}/app_other_nearby_store_bg.png`} style={StyleSheet.absoluteFill} />
            <Text style={styles.gradeText}>A级门店</Text>
          </View>
          <Chip text="综合服务能力优质" style={styles.praise} />
        </View>
        <View style={styles.line}>
          <Title text={name} />
          <Text style={styles.distance}>{`${shop.distant ?? '--'}米`}</Text>
        </View>
        <Facts text={withUnit(shop.houseCount, '套在租/在售房源')} />
      </View>
      <ShopButtons shop={shop} mapIcon="app_icon_position.png" phoneIcon={phoneIcon} />
    </TapArea>
  );
}

/**
 * The page gets the shop under other field names: guid becomes departmentGuid, name departmentName
 * and contractPhone fixTel. The place fields are spread last, so they win if a key occurs twice.
 * Without a place, `near` is an empty object and placeFields still has something to read.
 */
export function openShop({ guid, name, contractPhone }: Department, near: Located = {}): void {
  const shop = { departmentGuid: guid, departmentName: name, fixTel: contractPhone };
  push('agentShopDetail', { agent: { ...shop, ...placeFields(near) } });
}

interface ButtonsProps {
  shop: Department;
  /**
   * A file name with its ending, which RoundButton puts behind the icon address.
   */
  mapIcon: string;
  /** Without it there is no phone button. */
  phoneIcon?: string;
}

/** The map around a shop, and its phone. */
export function ShopButtons({ shop, mapIcon, phoneIcon }: ButtonsProps) {
  const openMap = () => push('mapPublicSupport', { latitude: shop.lat, longitude: shop.lng, estateName: shop.name });
  // A Department has its number in contractPhone, so the field is named here; the calls for agents
  // pass no field.
  const call = () => callMerchant(shop, 'contractPhone');
  return (
    <>
      <RoundButton label="门店位置" icon={mapIcon} onPress={openMap} />
      {!!phoneIcon && <RoundButton label="致电门店" icon={phoneIcon} onPress={call} />}
    </>
  );
}

/**
 * The picture gives the button its size of 36, and the hitSlop of 6 on each side widens the touch
 * area to 48.
 */
function RoundButton({ label, icon, onPress }: { label: string; icon: string; onPress: () => unknown }) {
  return (
    <Tap label={label} hitSlop={6} onPress={onPress}>
      <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={styles.button} />
    </Tap>
  );
}

/**
 * The distance does not shrink, so a long shop name cannot squeeze it.
 */
const styles = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, gap: 16, minHeight: SHOP_ROW_HEIGHT, paddingVertical: 10 },
  lines: { flex: 1, gap: 4 },
  line: { ...CFlex.row, ...CFlex.sc, gap: 6 },
  grade: { ...CFlex.cc, width: 48, height: 16 },
  gradeText: { fontSize: 10, color: '#F6DDB0' },
  praise: { marginBottom: 0, backgroundColor: '#FFF6E3', color: '#A9762B' },
  distance: { flexShrink: 0, fontSize: 12, color: CColor.CommonDarkGray },
  button: { width: 36, height: 36 },
});
