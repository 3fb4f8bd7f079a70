/*
 * Draws a sheet from the bottom with a title, an optional overall status and creator, and a
 * scrolling list of parties with a badge each. It does not close itself: the button and onEscape
 * both call onClose, and the sheet goes away only when the caller then passes show as false.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from './cardStyles';
import { Badge, Pill } from './Pill';

interface Props {
  show: boolean;
  title: string;
  hint: string;
  /** Of the whole. */
  status?: string;
  creator?: string;
  /**
   * The time is shown as given, so the caller adds its label, as in "发起时间：…". A party without a
   * status gets no badge.
   */
  parties: { time: string; name?: string; status?: string }[];
  onClose: () => void;
}

/** How far each party of a contract or a transfer has got. */
export function ProgressSheet({ show, title, hint, status, creator, parties, onClose }: Props) {
  // The list has a fixed height of 200, so many parties scroll inside it and do not push the
  // button down. Rows are keyed by index because a party carries no id and its name may be
  // missing.
  const content = () => (
    <View style={styles.sheet}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={cards.note}>{hint}</Text>
      </View>
      <View style={cards.between}>
        <Text style={cards.title}>详细信息</Text>
        <Badge text={status} />
      </View>
      {!!creator && <Text style={cards.line}>{`发起人：${creator}`}</Text>}
      <ScrollView style={styles.list}>
        {parties.map((party, index) => (
          <View key={index} style={[cards.between, styles.party]}>
            <View style={cards.grow}>
              <Text style={cards.note}>{party.time}</Text>
              <Text style={CStyle.label}>{party.name}</Text>
            </View>
            <Badge text={party.status} />
          </View>
        ))}
      </ScrollView>
      <Pill text="我知道了" isFilled isLarge onPress={onClose} />
      <SafeBottom />
    </View>
  );
  // The content goes over as a function, which leaves it to BottomModal when the elements are
  // built.
  return <BottomModal label={title} show={show} style={sheetBox} onEscape={onClose} renderContent={content} />;
}

const styles = StyleSheet.create({
  sheet: { gap: 10, padding: 20 },
  head: { ...CFlex.cc, gap: 6, marginBottom: 8 },
  title: { ...CStyle.weightFont, fontSize: 18 },
  list: { height: 200 },
  party: { ...CStyle.border_bottom, paddingVertical: 10 },
});
