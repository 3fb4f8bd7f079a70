/*
 * Draws the agent's picture in a white card, the name and the status line, centred in the space
 * that the controls leave. It holds no state: the caller passes plain values, and while `agent` is
 * undefined the default picture and an empty name are shown.
 */
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { StatusLine } from './controls';

export const NIGHT_BLUE = '#1B2545';

/** Who is on the other side and how the call stands, in the room above the controls. */
export function Portrait({ agent, status }: { agent: Agent | undefined; status: string }) {
  return (
    <View style={styles.room}>
      <View style={styles.card}>
        <Picture source={agent?.avatar} fallback={Constants.DEFAULT_AVATAR} style={styles.picture} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {agent?.trueName}
      </Text>
      <StatusLine text={status} />
    </View>
  );
}

/**
 * The name keeps a height of one line, 32, even when empty, so nothing jumps when the agent
 * arrives. The card's radius of 20 is the picture's 16 plus the padding of 4, which keeps the
 * corners parallel.
 */
const styles = StyleSheet.create({
  room: { ...CFlex.cc, flex: 1, paddingHorizontal: 24, paddingBottom: 60 },
  card: { padding: 4, borderRadius: 20, backgroundColor: CColor.CommonWhite },
  picture: { width: 120, height: 120, borderRadius: 16 },
  name: {
    minHeight: 32,
    marginTop: 20,
    marginBottom: 8,
    fontSize: 24,
    lineHeight: 32,
    fontWeight: 'bold',
    color: CColor.CommonWhite,
  },
});
