/*
 * Puts the home screen of the cash activity together and creates the one model that its parts
 * share. The card, the lists and the share sheet each get the whole page and observe what they
 * read, so a change goes from the model straight to the part concerned. Pulling down runs the
 * model's loadData.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { AmountCard } from './AmountCard';
import { CashLists } from './CashLists';
import { PinDuoDuoHomeModel } from './PinDuoDuoHome.model';
import { ShareModal } from './ShareModal';

export default observer(function PinDuoDuoHomeScreen() {
  // Pass page on as it is rather than reading values such as status here: the countdown changes
  // every second, and reading it in this observer would redraw the whole screen each time instead
  // of the card alone.
  const page = useModel((visit) => new PinDuoDuoHomeModel(visit));
  // The share sheet stands beside RenderRoot, so it does not scroll with the content.
  return (
    <View style={styles.page}>
      <Picture source={`${IMAGE_OTHER_URL}/pin_page_bg.png`} fit="cover" style={StyleSheet.absoluteFill} />
      <RenderRoot>
        <PageHeader
          backgroundColor="transparent"
          noSplit
          centerComponent={<Text style={styles.header}>天天领现金 打款秒到账</Text>}
        />
        <RenderScrollView showMore={false} onRefresh={page.loadData} contentContainerStyle={styles.body}>
          <Text role="heading" style={styles.title}>
            分享领现金 微信秒到账
          </Text>
          <View style={styles.ribbon}>
            <Picture source={`${IMAGE_OTHER_URL}/pin_sub_title.png`} fit="fill" style={StyleSheet.absoluteFill} />
            <Text style={styles.header}>天天领现金</Text>
          </View>
          <AmountCard page={page} />
          <CashLists page={page} />
          <SafeBottom />
        </RenderScrollView>
      </RenderRoot>
      <ShareModal page={page} />
    </View>
  );
});

/**
 * The page's red shows until the background picture has loaded. The body centres its children,
 * which is why the lists stretch themselves.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#E84C2F' },
  header: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonWhite },
  body: { alignItems: 'center', gap: 14, paddingVertical: 12 },
  title: { fontSize: 30, fontWeight: 'bold', color: '#FFE9BD' },
  ribbon: { ...CFlex.cc, width: 250, height: 34 },
});
