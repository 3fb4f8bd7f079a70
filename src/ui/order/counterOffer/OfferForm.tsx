/*
 * Lays out the short counter-offer form and keeps no state: the owner passes the typed text in as
 * `offer`, gets each edit through `onType`, and must feed the accepted text back for the field to
 * change.
 */
import { StyleSheet } from 'react-native';
import { CColor, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { CloseCorner } from '../../sheet/closeButtons';

interface Props {
  /** Both in 万. */
  ownersPrice?: number;
  /**
   * Text rather than a number, so that a half-typed "12." keeps its point.
   */
  offer: string;
  onType: (text: string) => void;
  onSubmit: () => unknown;
  onClose: () => void;
}

/** The lines of the short counter-offer form. Its owner gives the box around them. */
export function OfferForm({ ownersPrice, offer, onType, onSubmit, onClose }: Props) {
  // `Number(offer)` decides both whether the button works and whether it is dimmed: "", "0" and
  // "0." give 0 and block it, text that is no number gives NaN and does too, while "12." gives 12
  // and passes.
  return (
    <>
      <CloseCorner onPress={onClose} />
      <Text style={styles.title}>
        <Text style={styles.accent}>68.5%</Text>的房主接受议价哦
      </Text>
      <Text style={styles.promise}>经纪人将立即与房主协商，稍后回复您最终反馈</Text>
      <Text style={styles.hint}>
        房主当前定价<Text style={styles.accent}>{ownersPrice}</Text>万，合理出价成功率更高哦
      </Text>
      <TextInput
        aria-label="意向价格(万)"
        placeholder="请填写意向价格(万)"
        inputMode="decimal"
        maxLength={10}
        value={offer}
        onChangeText={onType}
        style={styles.field}
      />
      <Tap disabled={!Number(offer)} onPress={onSubmit} style={[CStyle.button, !Number(offer) && styles.idle]}>
        <Text style={styles.buttonText}>确认出价</Text>
      </Tap>
    </>
  );
}

/**
 * `as const` keeps 'center' a literal type, which a style prop needs.
 */
export const offerBox = {
  justifyContent: 'center',
  padding: 20,
  paddingTop: 28,
  gap: 14,
  backgroundColor: CColor.CommonWhite,
} as const;

const styles = StyleSheet.create({
  title: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  accent: { fontWeight: 'bold', color: CColor.CommonOrginRed },
  promise: { marginTop: -6, fontSize: 13, color: CColor.CommonDarkGray },
  hint: { padding: 10, borderRadius: 6, fontSize: 13, color: CColor.CommonGeneralGray, backgroundColor: '#FFF5F0' },
  field: { height: 46, paddingHorizontal: 12, borderRadius: 8, fontSize: 16, backgroundColor: CColor.CommonBackground },
  idle: { opacity: 0.45 },
  buttonText: { fontSize: 16, fontWeight: '500', color: CColor.CommonWhite },
});
