/*
 * Draws the top of the coin centre from the model's coins and award lines, and hands touches back
 * to it. The balance pill and today's coins lead to the records, while the award strip and the
 * small pill lead to the guide; these need nothing from the model and push their page directly.
 * Using coins and the three shortcuts go through the model instead, because it compares the times
 * of those touches. The height is worked out in a hook of its own, which the screen also uses to
 * place its floating button.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { push } from '#/core/navigation';
import { IMAGE_GIF_URL, IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { BackButton } from '#/ui/page/HeaderFrame';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Ticker, useTurns } from '#/ui/Ticker';
import { useUnits } from '#/ui/units';
import { coinText } from '../coins/coinText';
import type { WelfareAllowanceModel } from './WelfareAllowance.model';

/** On a narrow phone the picture shrinks, but not what lies on it. */
const useArt = (): number => Math.max(useUnits().ART, 1);

/**
 * The scale has a floor of 1, so the head is at least 460 high plus the inset at the top. With a
 * scale of 1.2 and an inset of 40 it is 592.
 */
export const useHeadHeight = (): number => 460 * useArt() + useSafeAreaInsets().top;

const COIN = `${IMAGE_ICON_URL}/corvel_coin_icon_money.png`;
/**
 * Serves as the height of the ticker and the line height of its text, and half of it rounds the
 * strip. The three must change together, or the line no longer sits in the middle.
 */
const TICKER_HEIGHT = 28;

/**
 * The names are what the model's pressShortcut accepts. "as const" keeps them as literal types, so
 * a misspelt name fails to compile instead of falling through to the last branch there.
 */
const SHORTCUTS = [
  { name: 'goodHouses', label: '逛好房', picture: `${IMAGE_OTHER_URL}/corvel_coin_good_house.png`, width: 90 },
  { name: 'tasks', label: '领福利津贴', picture: `${IMAGE_GIF_URL}/receive_welfare_allowance.gif`, width: 130 },
  { name: 'ownHouses', label: '我的房源', picture: `${IMAGE_OTHER_URL}/corvel_coin_my_house.png`, width: 90 },
] as const;

const openGuide = () => push('posterHouse', { type: 3 });
const openRecords = () => push('myCoin');

/** What stands above the feed: the balance, today's coins and the ways to earn and spend them. */
export const CoinHead = observer(function CoinHead({ centre }: { centre: WelfareAllowanceModel }) {
  const height = useHeadHeight();
  // Also scales the tap area for using coins, which draws nothing itself and only lies over the
  // button in the background picture. It must grow with that picture: 275 by 160 at a scale of 1,
  // 330 by 192 at 1.2.
  const art = useArt();
  // Worked out once, so that the label of the pill and the text on it agree.
  const balance = coinText(centre.coins.value);
  const back = <BackButton color={CColor.CommonWhite} />;
  return (
    <>
      <View style={[styles.head, { height }]}>
        {/* Held at its foot, where it has the button that the area below opens. */}
        <Picture
          source={`${IMAGE_OTHER_URL}/corvel_coin_top_bg_1.png`}
          fit="cover"
          contentPosition="bottom"
          style={StyleSheet.absoluteFill}
        />
        <RenderHeader
          title="领福利津贴"
          backgroundColor="transparent"
          color={CColor.CommonWhite}
          leftComponent={back}
          showRight
        />
        {centre.tickerLines.length > 0 && <Awards lines={centre.tickerLines} />}
        <View style={styles.pills}>
          <Tap label={`我的福利津贴 ${balance}`} hitSlop={6} onPress={openRecords} style={styles.pill}>
            <Picture source={COIN} style={styles.coin} />
            <Text style={styles.pillText}>{balance}</Text>
          </Tap>
          <Tap hitSlop={6} onPress={openGuide} style={styles.pill}>
            <Text style={styles.pillText}>攻略</Text>
          </Tap>
        </View>

        <View style={styles.stage}>
          <Tap onPress={openRecords} style={styles.today}>
            <Picture
              source={`${IMAGE_OTHER_URL}/corvel_coin_top_money_bg.png`}
              fit="fill"
              style={StyleSheet.absoluteFill}
            />
            <Picture source={COIN} style={styles.coin} />
            <Text style={styles.todayText}>今日已领取</Text>
            <Text style={styles.todayCoins}>{coinText(centre.coins.value, 'currentDay')}</Text>
            <Text style={styles.todayText}>津贴</Text>
          </Tap>
          <Tap label="使用福利津贴" onPress={centre.openCoinUse} style={{ width: 275 * art, height: 160 * art }} />
          <View style={styles.shortcuts}>
            {SHORTCUTS.map(({ name, label, picture, width }) => (
              <Tap key={name} label={label} onPress={() => centre.pressShortcut(name)}>
                <Picture source={picture} style={{ width, height: 42 }} />
              </Tap>
            ))}
          </View>
        </View>
      </View>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_recommend.png`} label="为你推荐" style={styles.feedHeading} />
    </>
  );
});

/**
 * Stands as a component of its own because useTurns is a hook and may not be called conditionally.
 * CoinHead mounts it only when there is at least one line, so the hook starts with something to
 * show.
 */
function Awards({ lines }: { lines: string[] }) {
  const line = useTurns(lines, 2000);
  return (
    <Tap onPress={openGuide} style={styles.awards}>
      <Picture source={`${IMAGE_ICON_URL}/corvel_coin_top_tip.png`} style={styles.awardIcon} />
      <Ticker line={line} height={TICKER_HEIGHT}>
        <Text numberOfLines={1} style={styles.award}>
          {line}
        </Text>
      </Ticker>
    </Tap>
  );
}

/**
 * The head's margin of -6 undoes the horizontal padding of 6 that the screen gives its list, so
 * the two numbers belong together. The stage takes the height left under the header and the pills,
 * which is why the head needs a fixed height.
 */
const styles = StyleSheet.create({
  // Reaches over the list's padding.
  head: { marginHorizontal: -6, backgroundColor: CColor.CommonOrgin },
  awards: {
    ...CFlex.row,
    ...CFlex.sc,
    marginHorizontal: 16,
    paddingLeft: 10,
    borderRadius: TICKER_HEIGHT / 2,
    backgroundColor: 'rgba(255,255,255,0.9)',
  },
  awardIcon: { width: 16, height: 16 },
  award: { fontSize: 12, lineHeight: TICKER_HEIGHT, color: CColor.CommonRed },
  pills: { ...CFlex.row, ...CFlex.sb, marginTop: 12, marginHorizontal: 16 },
  pill: {
    ...CFlex.row,
    ...CFlex.cc,
    gap: 5,
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: 'rgba(0,0,0,0.2)',
  },
  pillText: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonWhite },
  coin: { width: 20, height: 20 },
  stage: { ...CFlex.ec, flex: 1, gap: 16, paddingBottom: 26 },
  today: { ...CFlex.row, ...CFlex.cc, gap: 6, minWidth: 210, height: 52, paddingHorizontal: 20 },
  todayText: { fontSize: 14, color: '#6B4514' },
  todayCoins: { fontSize: 26, fontWeight: 'bold', color: CColor.CommonRed },
  shortcuts: { ...CFlex.row, alignSelf: 'stretch', justifyContent: 'space-evenly' },
  feedHeading: { alignSelf: 'center', width: 120, height: 24, marginVertical: 14 },
});
