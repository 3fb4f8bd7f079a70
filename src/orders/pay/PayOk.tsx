/*
 * Tells the customer that the payment succeeded and offers the way home or to the order. It keeps
 * no state of its own: the route parameters decide whether the message appears and where the order
 * button leads.
 */
import { StyleSheet, View } from 'react-native';
import { jump } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { StepButton } from '#/ui/order/bidding/parts';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { SafeTop } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

export default function PayOkScreen({ type, id }: RouteParams['payOk']) {
  // Needs no model, so the visit itself serves as one.
  const visit = useModel((visit) => visit);
  // Replacing takes this page off the stack, so going back from the order does not show the
  // success again. Without an id there is no single order to open, and the list is shown.
  const showOrder = () => (id ? visit.replace('realOrderDetail', { id }) : visit.replace('realList'));
  // The message appears for a missing type, 0 or text that is no number; type "1" leaves just the
  // ground and the header.
  return (
    <View style={styles.page}>
      <Picture source={`${IMAGE_OTHER_URL}/pay_ok.png`} fit="cover" style={styles.ground} />
      <SafeTop />
      <PageHeader backgroundColor="transparent" noSplit />
      {!Number(type) && (
        <>
          <View style={styles.head}>
            <Icon name="check-circle" filled size={60} color={CColor.CommonWhite} />
            <Text role="heading" style={styles.title}>
              恭喜，支付成功
            </Text>
          </View>
          <View style={styles.card}>
            <Text style={styles.notice}>您已成功支付房源诚意金，经纪人即将联</Text>
            <Text style={styles.notice}>系您确认购房事宜，请保持联系方式通畅。</Text>
            <View style={styles.buttons}>
              <StepButton pale text="返回主页" onPress={() => jump('homePage')} />
              <StepButton text="查看订单" onPress={showOrder} />
            </View>
          </View>
        </>
      )}
    </View>
  );
}

/**
 * The ground is absolute, so it takes no room in the layout, and being drawn first it lies beneath
 * the rest.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  ground: { position: 'absolute', width: '100%', height: 300, backgroundColor: CColor.CommonPurple },
  head: { alignItems: 'center', gap: 16, paddingTop: 24, paddingBottom: 44 },
  title: { fontSize: 24, fontWeight: 'bold', color: CColor.CommonWhite },
  card: { marginHorizontal: 15, padding: 20, paddingTop: 30, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  notice: { textAlign: 'center', fontSize: 14, lineHeight: 24, color: CColor.CommonGeneralGray },
  buttons: { ...CFlex.row, gap: 14, marginTop: 28 },
});
