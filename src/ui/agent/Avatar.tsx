/*
 * Draws an agent's picture as a circle and, given a tag, lays a small coloured pill over its foot.
 * A missing agent still gives a picture, since the default avatar is handed along as the fallback.
 */
import { StyleSheet, View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '../Picture';
import { CColor } from '../style';
import { Text } from '../Text';

interface AvatarProps {
  agent: Pick<Agent, 'avatar'> | null | undefined;
  size: number;
  /** A few words in a pill over the foot of the picture. */
  tag?: string;
  tagColor?: string;
}

export function Avatar({ agent, size, tag, tagColor = CColor.CommonOrgin }: AvatarProps) {
  // Half the size as radius makes the circle: a size of 50 gives a radius of 25.
  const round = { width: size, height: size, borderRadius: size / 2 };
  const picture = <Picture source={agent?.avatar} fallback={Constants.DEFAULT_AVATAR} style={round} />;
  // An empty tag counts as none, and the bare picture then goes out without a wrapping View.
  if (!tag) return picture;
  return (
    <View style={styles.tagged}>
      {picture}
      <View style={[styles.pill, { backgroundColor: tagColor }]}>
        <Text style={styles.tag}>{tag}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tagged: { alignItems: 'center' },
  pill: { marginTop: -9, paddingHorizontal: 5, borderRadius: 8, borderWidth: 1, borderColor: CColor.CommonWhite },
  tag: { fontSize: 9, lineHeight: 14, fontWeight: '500', color: CColor.CommonWhite },
});
