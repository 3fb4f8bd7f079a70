/*
 * Opens a signing page in a web view. With a guid the address is fetched from the server; without
 * one the url from the route is used directly. A failed request, or a reply without a link, puts a
 * Refusal in the page's place, whose button depends on the failure's code.
 */
import { StyleSheet, View } from 'react-native';
import { isKnown, useLoader } from '#/core/loader';
import { jump, push, replace } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import type { Failure } from '#/core/to';
import { DealContractService } from '#/services/api/DealContractService';
import { Picture } from '#/ui/Picture';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RenderLoading } from '#/ui/page/states/Loading';
import { CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { BridgeWebView } from '#/ui/web/BridgeWebView';
import { cards } from '../blocks/cardStyles';
import { Pill } from '../blocks/Pill';

/** By the code of the refusal. */
const WAYS_ON: Record<string, [text: string, go: () => void]> = {
  5003: ['去实名', () => replace('selectDocumentType')],
  5004: ['更换手机号', () => push('otherMobileLogin')],
};

export default function OnlineSignScreen({ guid, title = '带看委托', url }: RouteParams['onlineSign']) {
  // Without a guid nothing is requested, and the guid checks below keep the spinner and the
  // missing-link notice away. With a guid the route's url is ignored, even when the reply is
  // empty.
  const link = useLoader(() => (guid ? DealContractService.getSignUrlByGuid({ guid }) : undefined));
  return (
    <RenderRoot contentStyle={cards.page}>
      <RenderHeader title={title} showRight split />
      {!!guid && link.isPending && <RenderLoading />}
      {link.failure && <Refusal failure={link.failure} />}
      {!!guid && isKnown(link) && !link.value && <Refusal failure={{ msg: '暂无签约链接' }} />}
      {!!(guid ? link.value : url) && <BridgeWebView url={guid ? link.value : url} label={title} />}
    </RenderRoot>
  );
}

function Refusal({ failure: { code = '', msg } }: { failure: Failure }) {
  // The keys of WAYS_ON are strings at run time, so the code "5003" finds 去实名. A failure without a
  // code, such as the one made above for a missing link, falls back to '' and gets the button to
  // the home page.
  const [text, go] = WAYS_ON[code] ?? ['查看更多', () => jump('homePage')];
  return (
    <View style={styles.refusal}>
      <Picture source={`${IMAGE_OTHER_URL}/sun.png`} style={styles.picture} />
      <Text style={[CStyle.label, CFlex.Vcenter]}>{msg}</Text>
      <View style={styles.wide}>
        <Pill text={text} isFilled isLarge onPress={go} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  refusal: { ...CFlex.cc, flex: 1, gap: 24, paddingHorizontal: 40, paddingBottom: 100 },
  wide: { alignSelf: 'stretch' },
  picture: { width: 120, height: 120 },
});
