/*
 * Lays a sideways strip of cards over the map, one for each planned route, and marks the card
 * whose route is drawn. A press hands that plan to the model's draw, and the strip goes back to
 * its start when another plan becomes the drawn one. Plans and drawn both come from the model,
 * which the component observes.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useWindow } from '#/platform/device';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { MapToSetAdressLineModel } from './MapToSetAdressLine.model';

/** One card for each route, over the lower edge of the map. */
export const RouteCards = observer(function RouteCards({ commute }: { commute: MapToSetAdressLineModel }) {
  // The drawn card is found by identity, so drawn has to be the very object that stands in plans,
  // not a copy of it.
  const { plans, drawn } = commute;
  const strip = useRef<ScrollView>(null);
  // Three quarters of the window let the next card show: on a width of 400 a card takes 300, and
  // the second begins at 15 + 300 + 10 = 325.
  const width = useWindow().WIDTH * 0.75;

  useEffect(() => {
    // The strip is mounted only when there are cards, hence the optional call.
    if (drawn) strip.current?.scrollTo({ x: 0, animated: false });
  }, [drawn]);

  // Absent plans and an empty list differ: the first shows nothing at all, the second shows the
  // notice.
  if (!plans) return null;
  if (plans.length === 0) {
    return (
      <View style={[styles.strip, styles.notice]}>
        <Text style={styles.noticeText}>暂无可用路线</Text>
      </View>
    );
  }
  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.cards}
    >
      {plans.map((plan, index) => (
        <Tap
          key={index}
          aria-pressed={plan === drawn}
          onPress={() => commute.draw(plan)}
          style={[styles.card, { width }, plan === drawn && styles.drawn]}
        >
          <Title text={`方案${index + 1}`} />
          <Facts text={plan.summary} lines={2} />
        </Tap>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  strip: { position: 'absolute', bottom: 24, width: '100%', height: 80 },
  cards: { paddingHorizontal: 15, gap: 10 },
  card: {
    justifyContent: 'center',
    paddingHorizontal: 12,
    gap: 3,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: CColor.CommonGray,
    backgroundColor: CColor.CommonWhite,
  },
  drawn: { borderColor: CColor.CommonPurple },
  notice: { ...CFlex.cc, pointerEvents: 'none' },
  noticeText: {
    paddingHorizontal: 18,
    overflow: 'hidden',
    borderRadius: 18,
    fontSize: 13,
    lineHeight: 36,
    color: CColor.CommonWhite,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
