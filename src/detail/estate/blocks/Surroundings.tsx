/*
 * Draws a block with up to three parts: a line of text on local amenities, a map with tabs of
 * nearby places, and questions for an agent. The tabs and the questions share one piece of state,
 * the index of the tab, so a change of tab also changes what is suggested. Each part stays out
 * when its data or callback is missing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Estate } from '#/core/records/estate';
import { QuestionChip } from '#/ui/detail/agents/QuickQuestions';
import { NearbyPoiTabs } from '#/ui/detail/around/NearbyPoiTabs';
import { Block, BlockTitle, Divider } from '#/ui/detail/Block';
import { openMapAround } from '#/ui/map/openMapAround';
import { RenderMapView } from '#/ui/map/RenderMapView';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { CONSULT_TOPICS } from '../tables';

interface Props {
  estate: Estate;
  /** Missing while the page has no agent to ask. */
  onAsk?: (question: string) => void;
}

/** What lies around the estate, and questions about the kind of place that the customer is looking at. */
export function Surroundings({ estate, onAsk }: Props) {
  const { lat, lng, business } = estate;
  // The setter itself is handed to NearbyPoiTabs. useState replaces the object instead of merging
  // it, so a new state has to carry mapIndex.
  const [{ mapIndex }, setState] = useState({ mapIndex: 0 });
  // Index 1 gives the traffic questions; an index past the last topic, such as 5, falls back to
  // the first.
  const topic = CONSULT_TOPICS[mapIndex] ?? CONSULT_TOPICS[0];

  // The !! matters because React Native cannot draw a bare 0 or empty string outside a Text. A
  // coordinate of 0 hides map and tabs too.
  return (
    <Block>
      <BlockTitle title="周边便利生活" more="查看更多" onPress={() => openMapAround(estate)} style={styles.title} />
      {!!business && (
        <Text style={styles.business}>
          <Text style={styles.label}>周边配套：</Text>
          {business}
        </Text>
      )}
      {!!(lat && lng) && (
        <>
          <RenderMapView latitude={lat} longitude={lng} data={estate} style={styles.map} />
          <NearbyPoiTabs place={estate} setState={setState} />
        </>
      )}
      {onAsk && (
        <>
          <Divider />
          <BlockTitle minor title="问问经纪人" more={topic.label} onPress={() => onAsk(topic.message)} />
          <View style={styles.questions}>
            {topic.questions.map((question, index) => (
              <QuestionChip
                key={question}
                question={question}
                icon="app_icon_im_v1.png"
                mark={index === 0 ? '最热' : undefined}
                onAsk={onAsk}
              />
            ))}
          </View>
        </>
      )}
    </Block>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 0 },
  business: { marginTop: 10, fontSize: 13, lineHeight: 20, color: CColor.CommonBlack },
  label: { color: CColor.CommonDarkGray },
  map: { height: 150, marginTop: 12, borderRadius: 6 },
  questions: { ...CFlex.row, ...CFlex.warp, gap: 10 },
});
