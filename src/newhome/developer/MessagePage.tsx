/*
 * Shows a developer the state of their account and a phone number to tap. The route's `data` goes
 * through `readAccount` first, and the two texts it yields fill the page; the number also decides
 * whether the call line can be pressed.
 */
import { StyleSheet, View } from 'react-native';
import * as read from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import { callMerchant } from '#/services/phone';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * Only these two fields are taken from the route's data, both as text.
 */
const readAccount = read.record({ status: read.text, operatorMobile: read.text });

/** Tells a developer why the portal is closed to them, and whom to phone. */
export default function MessagePage({ data }: RouteParams['messagePage']) {
  // When the reader yields nothing, the empty record leaves both names undefined: the fixed lines
  // still appear, the status and number stay blank, and the call line is disabled. `callMerchant`
  // gets the number in a record along with the name of the field that holds it.
  const { status, operatorMobile } = readAccount(data) ?? {};
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="温馨提示" />
      <View style={styles.message}>
        <Icon filled name="info-circle" size={56} color={CColor.CommonOrgin} style={styles.icon} />
        <Text style={styles.line}>您注册的开发商账号</Text>
        <Text style={styles.line}>
          当前状态为：<Text style={styles.status}>{status}</Text>
        </Text>
        <Text style={styles.line}>详情请联系运营管理员！</Text>
        <Tap disabled={!operatorMobile} hitSlop={8} onPress={() => callMerchant({ operatorMobile }, 'operatorMobile')}>
          <Text style={styles.line}>
            联系电话：<Text style={styles.phone}>{operatorMobile}</Text>
          </Text>
        </Tap>
      </View>
    </RenderRoot>
  );
}

/**
 * `message` takes the height that is left below the header, and its bottom padding of 120 keeps
 * the lines out of the lowest part.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  message: { ...CFlex.cc, flex: 1, gap: 12, paddingBottom: 120 },
  icon: { marginBottom: 12 },
  line: { fontSize: 16, color: CColor.CommonBlack },
  status: { fontWeight: 'bold', color: CColor.CommonOrgin },
  phone: { textDecorationLine: 'underline', color: CColor.CommonPurple },
});
