/*
 * Lays out agents as cards in a row that scrolls sideways. A card leads to the agent's details, to
 * a chat and, where there is a number, to a phone call. The block keeps no state and draws its
 * heading even for an empty list, so whether it appears at all is up to the caller.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { OutlinedButton } from '#/home/OutlinedButton';
import { callMerchant } from '#/services/phone';
import { Avatar } from '#/ui/agent/Avatar';
import { appPictures } from '#/ui/appPictures';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { blocks } from './CardBlock';

/** The agents who know the card's district best. */
export function AgentsBlock({ agents }: { agents: Agent[] }) {
  // The guid serves as the React key, so it has to be unique within the list. `||` lets an empty
  // department name fall back to the company as well. `!!` keeps an empty `mobile` from being
  // rendered as a bare string, which React Native doesn't accept outside a text.
  return (
    <>
      <Text role="heading" style={[blocks.heading, styles.heading]}>
        区域优选经纪人
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {agents.map((agent) => (
          <View key={agent.guid} style={[blocks.card, styles.card]}>
            <Tap label={agent.trueName} onPress={() => push('agentDetail', { guid: agent.guid })} style={CFlex.cc}>
              <Avatar agent={agent} size={50} />
              <Picture source={appPictures['house_icon_agent_bg.png']} style={styles.badge} />
            </Tap>
            <Text numberOfLines={1} style={styles.name}>
              {agent.trueName}
            </Text>
            <Text numberOfLines={1} style={styles.shop}>
              {agent.departmentName || agent.companyName}
            </Text>
            <View style={styles.buttons}>
              <OutlinedButton
                title="在线问"
                color={CColor.CommonBlue}
                onPress={() => push('msgChat', { agentGuid: agent.guid })}
              />
              {!!agent.mobile && (
                <OutlinedButton title="打电话" color={CColor.CommonBlue} onPress={() => callMerchant(agent)} />
              )}
            </View>
          </View>
        ))}
      </ScrollView>
    </>
  );
}

/**
 * The negative margin pulls the badge up over the lower edge of the avatar.
 */
const styles = StyleSheet.create({
  heading: { marginHorizontal: 15, marginTop: 20, marginBottom: 12 },
  row: { gap: 10, paddingHorizontal: 12 },
  card: { ...CFlex.sc, width: 160, paddingHorizontal: 8, paddingVertical: 14 },
  badge: { width: 44, height: 15, marginTop: -8 },
  name: { marginTop: 6, fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  shop: { marginTop: 2, fontSize: 12, color: CColor.CommonDarkGray },
  buttons: { ...CFlex.row, gap: 8, marginTop: 12 },
});
