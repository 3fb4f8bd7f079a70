/*
 * Draws a block of service entries under a list. The real-name entry is there in both cases; the
 * promise and the guide join it only when there is a servedDeal, whose city and house they pass on
 * to their screens.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { DealtHouse } from '#/core/routes';
import { type AppPictureName, appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from './cardStyles';

interface Entry {
  title: string;
  subtitle: string;
  icon: AppPictureName;
  onPress: () => unknown;
}

interface Props {
  /** The real-name entry stands between the other two, or alone. */
  realName: Pick<Entry, 'onPress'> & Partial<Entry>;
  /** The deal whose company promises and explains its services; without one that company has none. */
  servedDeal: DealtHouse | undefined;
}

/**
 * Declared as const so that the icon keeps its literal type and fits AppPictureName; as a plain
 * string it would not.
 */
const PROMISE = { title: '服务承诺', subtitle: '保证时效绝不白跑', icon: 'contract_icon_promise.png' } as const;
const REAL_NAME = { title: '实名认证', subtitle: '个人信息安全保障', icon: 'contract_icon_card.png' } as const;
const GUIDE = { title: '专属服务指南', subtitle: '更多服务点此查看', icon: 'contract_icon_guide.png' } as const;

/** The services offered under a list of deals or orders. */
export function Recommended({ realName, servedDeal }: Props) {
  // The caller's fields are spread last and win. With only a title and onPress given, the subtitle
  // and the icon still come from REAL_NAME.
  const check: Entry = { ...REAL_NAME, ...realName };
  // The empty object keeps this from throwing without a deal. The two entries that would then
  // carry undefined values are built but not shown.
  const { cityCode, houseGuid } = servedDeal ?? {};
  // The order here is the order on the page. The icon serves as the key in the list below, so a
  // caller that replaces the real-name icon must not choose one of the other two.
  const services: Entry[] = [
    { ...PROMISE, onPress: () => push('servicePromise', { cityCode, houseGuid }) },
    check,
    { ...GUIDE, onPress: () => push('serviceInformation', { cityCode, houseGuid }) },
  ];
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <View style={styles.rule} />
        <Text style={cards.note}>以下为推荐内容</Text>
        <View style={styles.rule} />
      </View>
      <View style={styles.entries}>
        {(servedDeal ? services : [check]).map(({ title, subtitle, icon, onPress }) => (
          <Tap key={icon} onPress={onPress} style={styles.entry}>
            <View style={cards.grow}>
              <Text style={cards.title}>{title}</Text>
              <Text style={cards.note}>{subtitle}</Text>
            </View>
            <Picture source={appPictures[icon]} style={styles.icon} />
          </Tap>
        ))}
      </View>
    </View>
  );
}

/**
 * Two entries of 48.5% take 97% of a row and the rest is the gap between them, so a third one
 * wraps onto a second row.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: 12, paddingBottom: 90 },
  heading: { ...CFlex.row, ...CFlex.cc, height: 54, gap: 10 },
  rule: { width: 28, height: 1, backgroundColor: CColor.CommonWhiteGray },
  entries: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between', rowGap: 10 },
  entry: {
    ...CFlex.row,
    ...CFlex.sc,
    width: '48.5%',
    height: 70,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: CColor.CommonWhite,
  },
  icon: { width: 34, height: 34 },
});
