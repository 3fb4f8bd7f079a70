/*
 * Shows the product to be paid for, the way of paying and the pay button. The model loads the
 * product and runs the payment; this screen draws what has loaded and hands the press on.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { PayModel } from './Pay.model';

/**
 * The route parameters arrive as the props and go to the model whole, which checks them itself.
 */
export default observer(function PayScreen(params: RouteParams['pay']) {
  const page = useModel((visit) => new PayModel(visit, params));
  // The button stands inside WhenLoaded, so there is nothing to press until the product has come.
  // WeChat is the sole way of paying: its radio is permanently checked and has no handler. A price
  // of 0 still shows as "¥ 0", since ?? drops just null and undefined.
  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader title="支付订单" />
      <WhenLoaded record={page.product} waiting={<View />} none={null}>
        {({ name, salePrice, description }) => (
          <>
            <View style={styles.product}>
              <Text style={styles.name}>{name}</Text>
              <Text style={styles.price}>{`¥ ${salePrice ?? ''}`}</Text>
              <Text style={styles.description}>{description}</Text>
            </View>
            <View role="radio" aria-checked style={styles.method}>
              <Picture source={`${IMAGE_ICON_URL}/app_icon_wechat.png`} style={styles.icon} />
              <Text style={styles.methodName}>微信支付</Text>
              <Icon name="check-circle" filled size={22} color={CColor.CommonPurple} />
            </View>
            <SubmitButton label="立即支付" onPress={page.pay} style={styles.button} />
          </>
        )}
      </WhenLoaded>
    </RenderRoot>
  );
});

/**
 * The name of the method takes the free width and so pushes the check mark to the right edge. Of
 * the product's least height of 170, the padding uses 72, leaving 98 for the texts.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  product: { alignItems: 'center', gap: 8, minHeight: 170, paddingHorizontal: 24, paddingVertical: 36 },
  name: { fontSize: 15, color: CColor.CommonBlack },
  price: { ...CStyle.weightFont, fontSize: 36 },
  description: { textAlign: 'center', fontSize: 13, lineHeight: 20, color: CColor.CommonDarkGray },
  method: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 12,
    marginHorizontal: 15,
    padding: 16,
    borderRadius: 10,
    backgroundColor: CColor.CommonWhite,
  },
  icon: { width: 30, height: 30 },
  methodName: { flex: 1, fontSize: 16, color: CColor.CommonBlack },
  button: { marginHorizontal: 15 },
});
