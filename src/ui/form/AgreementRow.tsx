/*
 * Draws a tick box with a sentence and links to the agreements that the sentence names.
 * `AgreementRow` fills the general `ConsentRow` with the two standard links, and a tap on one goes
 * through `openAgreement` to the web view page. The tick belongs to the caller, which passes
 * `isTicked` and changes it in `onToggle`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

interface Tick {
  isTicked: boolean;
  onToggle: () => void;
}

interface ConsentProps extends Tick {
  text: string;
  /**
   * Turns the square box into a circle, ticked or not.
   */
  round?: boolean;
  children: ReactNode;
}

/** The consent to the terms of use and the privacy policy. */
export function AgreementRow(tick: Tick) {
  return (
    <ConsentRow {...tick} text="我已阅读并同意">
      <AgreementLink text="《用户协议》" onPress={() => openAgreement('用户协议', 'agreementUrl')} />
      <Text style={styles.text}>和</Text>
      <AgreementLink text="《隐私政策》" onPress={() => openAgreement('隐私政策', 'privacyPolicyUrl')} />
    </ConsentRow>
  );
}

export function openAgreement(title: string, page: 'agreementUrl' | 'privacyPolicyUrl'): void {
  // The address is read from the store at the moment of the tap, so a configuration that arrives
  // after the row was drawn is still used.
  push('myWebView', { title, url: nimStore.companyConfig[page], scrollEnabled: true });
}

/** A tick box with its sentence; `children` are the links that end it. */
export function ConsentRow({ isTicked, onToggle, text, round, children }: ConsentProps) {
  // The links are siblings of the checkbox and not inside it, so opening an agreement does not
  // toggle the tick. The sentence itself is part of the checkbox and toggles it.
  return (
    <View style={styles.row}>
      <Tap role="checkbox" aria-checked={isTicked} hitSlop={{ left: 16 }} onPress={onToggle} style={styles.target}>
        {isTicked ? (
          <Picture source={appPictures['app_login_box.png']} style={[styles.box, round && styles.round]} />
        ) : (
          <View style={[styles.box, styles.empty, round && styles.round]} />
        )}
        <Text style={styles.text}>{text}</Text>
      </Tap>
      {children}
    </View>
  );
}

export function AgreementLink({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.target}>
      <Text style={[styles.text, styles.link]}>{text}</Text>
    </Tap>
  );
}

/**
 * `round` sets a radius of 8, half of the 16 wide box. It has to follow `empty` in the style
 * array, whose radius of 3 would otherwise win.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  target: { flexDirection: 'row', alignItems: 'center', height: 44 },
  box: { width: 16, height: 16, marginRight: 7 },
  empty: { borderWidth: 1, borderRadius: 3, borderColor: '#B8B8C2' },
  round: { borderRadius: 8 },
  text: { fontSize: 13, color: CColor.CommonBlackSort },
  link: { color: CColor.CommonPurple },
});
