/*
 * Draws the steps of an order as equal columns joined by one line, coloured by how far it has
 * come. It keeps no state; everything follows from `orderStep`. Each column draws its own two
 * halves of the line, so neighbours have to agree on the colour between them.
 */
import { StyleSheet, View } from 'react-native';
import { RESOURCE_ROOT } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * The names double as React keys and must differ.
 */
const ORDER_STEPS = ['我要还价', '立即下定', '房东确认', '实名认证', '预览合同', '签约完成'] as const;

const REACHED = '#716DF6';
const AHEAD = '#C5CAF0';

/** The six steps of buying online. `orderStep` is the one under way, from 1; with 0 none is. */
export function StepBar({ orderStep }: { orderStep: number }) {
  // With `orderStep` 3, steps 1 to 3 count as reached and 4 to 6 lie ahead.
  const colorOf = (step: number) => (step <= orderStep ? REACHED : AHEAD);
  return (
    <View style={CFlex.row}>
      {ORDER_STEPS.map((name, place) => {
        const step = place + 1;
        const isLast = step === ORDER_STEPS.length;
        // The left half takes this step's colour and the right half the next one's, so the halves
        // between 3 and 4 match. The outer halves at both ends stay uncoloured but keep their
        // width, which centres the mark.
        return (
          <View key={name} aria-current={step === orderStep ? 'step' : undefined} style={styles.step}>
            <View style={[styles.badge, { backgroundColor: colorOf(step) }]}>
              <Text style={styles.number}>{`0${step}`}</Text>
            </View>
            <Text style={[styles.name, { color: colorOf(step) }]}>{name}</Text>
            <View style={styles.track}>
              <View style={[styles.segment, step > 1 && { backgroundColor: colorOf(step) }]} />
              {step === orderStep || isLast ? (
                <Picture
                  source={`${RESOURCE_ROOT}/${step === orderStep ? 'mini_sand-clock' : 'mini_contract'}.png`}
                  style={styles.picture}
                />
              ) : (
                <View style={[styles.dot, { backgroundColor: colorOf(step) }]}>
                  {step < orderStep && <View style={styles.centre} />}
                </View>
              )}
              <View style={[styles.segment, !isLast && { backgroundColor: colorOf(step + 1) }]} />
            </View>
          </View>
        );
      })}
    </View>
  );
}

/**
 * `stretch` lets the halves of neighbouring columns meet.
 */
const styles = StyleSheet.create({
  step: { flex: 1, alignItems: 'center', gap: 4 },
  badge: { ...CFlex.cc, width: 20, height: 20, borderRadius: 10 },
  number: { fontSize: 10, fontWeight: 'bold', color: CColor.CommonWhite },
  name: { fontSize: 11 },
  track: { ...CFlex.row, ...CFlex.cc, alignSelf: 'stretch', height: 18 },
  segment: { flex: 1, height: 2 },
  picture: { width: 18, height: 18 },
  dot: { ...CFlex.cc, width: 10, height: 10, borderRadius: 5 },
  centre: { width: 4, height: 4, borderRadius: 2, backgroundColor: CColor.CommonWhite },
});
