/*
 * Lays out the offers in SERVICES as two tiles side by side and a wide banner below. It holds no
 * state and opens nothing itself: a tap passes the whole service to onAsk, which on the agent's
 * page is the model's askFor, and that sends the service's question to the chat.
 */
import { StyleSheet, View } from 'react-native';
import { Arrow, Block, BlockTitle } from '#/ui/detail/Block';
import { Icon, type IconName } from '#/ui/Icon';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { SERVICES, type Service } from './AgentDetail.model';

type OnAsk = (service: Service) => void;

export function ServiceEntries({ onAsk }: { onAsk: OnAsk }) {
  // Taken by position. SERVICES is a constant tuple, so these are known to exist, but reordering
  // it would put the wrong text beside the car and chart icons.
  const [tour, market, personal] = SERVICES;
  return (
    <Block>
      <BlockTitle title="优质服务" />
      <View style={styles.tiles}>
        <Tile service={tour} icon="car" ink={CColor.CommonOrgin} ground="#FFF5EE" onAsk={onAsk} />
        <Tile service={market} icon="line-chart" ink={CColor.CommonBlue} ground="#EFF5FF" onAsk={onAsk} />
      </View>
      <Tap onPress={() => onAsk(personal)} style={styles.banner}>
        <Icon name="customer-service" size={26} color={CColor.CommonPurple} />
        <View style={styles.lines}>
          <Text style={styles.title}>{personal.title}</Text>
          <Text style={styles.subtitle}>{personal.subtitle}</Text>
        </View>
        <View style={styles.button}>
          <Text style={styles.buttonText}>{personal.action}</Text>
        </View>
      </Tap>
    </Block>
  );
}

/**
 * ink colours the action text, the arrow and the icon, while ground fills the tile behind them;
 * choose them as a pair that stays readable.
 */
interface TileProps {
  service: Service;
  icon: IconName;
  ink: string;
  ground: string;
  onAsk: OnAsk;
}

/**
 * Hands back the service object it was given, so the caller needs no index or title to know which
 * tile was tapped.
 */
function Tile({ service, icon, ink, ground, onAsk }: TileProps) {
  return (
    <Tap onPress={() => onAsk(service)} style={[styles.tile, { backgroundColor: ground }]}>
      <Text style={styles.title}>{service.title}</Text>
      <Text numberOfLines={1} style={styles.subtitle}>
        {service.subtitle}
      </Text>
      <View style={styles.action}>
        <Text style={[styles.actionText, { color: ink }]}>{service.action}</Text>
        <Arrow color={ink} />
      </View>
      <Icon name={icon} size={28} color={ink} style={styles.tileIcon} />
    </Tap>
  );
}

/**
 * Both tiles have flex 1 and so share the row equally, whatever their text. The tile's icon is
 * placed absolutely and faded, so it takes no room from the text, which is why the subtitle is
 * held to one line.
 */
const styles = StyleSheet.create({
  tiles: { ...CFlex.row, gap: 8 },
  tile: { flex: 1, gap: 4, padding: 12, borderRadius: 8 },
  tileIcon: { position: 'absolute', right: 12, bottom: 9, opacity: 0.45 },
  title: { ...CStyle.weightFont, fontSize: 15 },
  subtitle: { fontSize: 12, color: CColor.CommonGeneralGray },
  action: { ...CFlex.row, ...CFlex.sc, gap: 2, marginTop: 8 },
  actionText: { fontSize: 13, fontWeight: '600' },
  banner: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 12,
    marginTop: 8,
    padding: 12,
    borderRadius: 8,
    backgroundColor: CColor.PalePurple,
  },
  lines: { flex: 1, gap: 4 },
  button: { ...CFlex.cc, height: 30, paddingHorizontal: 16, borderRadius: 15, backgroundColor: CColor.CommonPurple },
  buttonText: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonWhite },
});
