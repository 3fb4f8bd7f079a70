/*
 * Shows the coin balance and the ways to spend it: a voucher exchange that starts at the scanner
 * and, for an owner, a better place for a house, chosen from a list. No coins are spent here, as
 * each button only opens another screen. The header's link leads to the coin records.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { useModel } from '#/core/screen';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BalanceBlock, CoinPage } from './CoinPage';
import { coinText } from './coinText';
import { MyCoinUseModel } from './MyCoinUse.model';

export default observer(function MyCoinUseScreen() {
  const { coins, posters, isOwner } = useModel((visit) => new MyCoinUseModel(visit));
  // Undefined until the posters have loaded; the cards then lack their picture but keep heading
  // and button.
  const pictures = posters.value?.welfarePosterConfig;
  // Serves both as the loaded content and as the `none` case below, so the ways to spend also show
  // without a balance, which `coinText` then writes as "--". The owner's card stays hidden until
  // the answer is known to be yes.
  const uses = (
    <ScrollView contentContainerStyle={styles.page}>
      <BalanceBlock>
        <Text style={styles.balance}>{coinText(coins.value)}</Text>
        <Text style={styles.caption}>我的福利津贴</Text>
      </BalanceBlock>
      <Use
        heading="福利津贴兑换券"
        picture={pictures?.lotteryExchangeBg}
        action="前往兑换"
        onPress={() => push('scannerScreen', { localScan: true })}
      />
      {!!isOwner.value && (
        <Use
          heading="福利津贴买展位"
          picture={pictures?.standExchangeBg}
          action="立即置顶"
          onPress={() => push('citySaleHouseList', { type: 4 })}
        />
      )}
      <SafeBottom />
    </ScrollView>
  );
  return (
    <CoinPage title="立即使用" link="记录" onLink={() => push('myCoin')}>
      <WhenLoaded record={coins} none={uses}>
        {() => uses}
      </WhenLoaded>
    </CoinPage>
  );
});

/**
 * The picture comes before the button and fills the card, so the button is drawn on top of it.
 */
function Use(props: { heading: string; picture?: string; action: string; onPress: () => void }) {
  return (
    <View style={styles.use}>
      <Text role="heading" style={styles.heading}>
        {props.heading}
      </Text>
      <View style={styles.card}>
        <Picture photo source={props.picture} style={StyleSheet.absoluteFill} />
        <Tap onPress={props.onPress} style={styles.button}>
          <Text style={styles.buttonText}>{props.action}</Text>
        </Tap>
      </View>
    </View>
  );
}

/**
 * A card is 350 by 300 at most. On a page 360 wide, the 92% limit makes it about 331 wide, and the
 * aspect ratio then about 284 high, whether or not its picture has come.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  balance: { fontSize: 46, fontWeight: 'bold', color: CColor.CommonWhite },
  caption: { fontSize: 14, color: CColor.CommonWhite },
  use: { alignSelf: 'center', width: 350, maxWidth: '92%' },
  heading: { marginTop: 20, marginBottom: 12, fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  card: { ...CFlex.ec, aspectRatio: 350 / 300, overflow: 'hidden', borderRadius: 12 },
  button: { ...CFlex.cc, width: 200, height: 44, marginBottom: 24, borderRadius: 22, backgroundColor: '#FFE9BD' },
  buttonText: { fontSize: 17, fontWeight: 'bold', color: '#C22B1E' },
});
