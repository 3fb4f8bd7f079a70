/*
 * Shows a floating contact control on the deposit pages, in one of three forms: nothing, a single
 * phone button, or the agent's picture with a menu. Which one it is follows from the contact
 * object, which also does the calling, the chatting and the opening of the menu. The component
 * keeps no state of its own and, as an observer, follows that object.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '#/ui/agent/Avatar';
import { Icon, type IconName } from '#/ui/Icon';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { ProjectContact } from './ProjectContact';

/** Floats at the right edge: the sales office's phone, or the agent with both ways to reach them. */
export const ContactButton = observer(function ContactButton({ contact }: { contact: ProjectContact }) {
  const { agent } = contact;
  // Without an agent nothing is drawn, and that includes the phone button of the sales office.
  if (!agent) return null;
  if (!contact.goesToAgent) {
    return (
      <View style={styles.float}>
        <RoundButton icon="phone" text="咨询" onPress={contact.call} />
      </View>
    );
  }
  // The menu stands before the picture in a row anchored at the right, so it unfolds to the left
  // and the picture stays in place.
  return (
    <View style={styles.float}>
      {contact.isMenuOpen && (
        <>
          <RoundButton icon="message" text="在线问" onPress={contact.chat} />
          <RoundButton icon="phone" text="打电话" onPress={contact.call} />
        </>
      )}
      <Tap label={`联系${agent.trueName ?? '经纪人'}`} aria-expanded={contact.isMenuOpen} onPress={contact.toggleMenu}>
        <Avatar agent={agent} size={52} tag={agent.trueName} tagColor={CColor.CommonYellow} />
      </Tap>
    </View>
  );
});

function RoundButton({ icon, text, onPress }: { icon: IconName; text: string; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.button}>
      <Icon name={icon} size={17} color={CColor.CommonWhite} />
      <Text style={styles.text}>{text}</Text>
    </Tap>
  );
}

/**
 * The radius of 26 is half of 52, which makes the buttons round and as large as the avatar.
 */
const styles = StyleSheet.create({
  float: { ...CFlex.row, position: 'absolute', right: 10, bottom: 220, gap: 10 },
  button: {
    ...CFlex.cc,
    gap: 2,
    width: 52,
    height: 52,
    borderRadius: 26,
    backgroundColor: CColor.CommonPurple,
    boxShadow: '0 2px 8px rgba(0,0,0,0.2)',
  },
  text: { fontSize: 11, color: CColor.CommonWhite },
});
