/*
 * Lays two tappable strips over a background picture. The upper one names the estate and its bus
 * stop and opens the map of its surroundings; the lower one shows the commute and opens the place
 * search. Both texts come from hooks that start with an empty string, and the card's fixed height
 * keeps the page from moving when they arrive.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Estate } from '#/core/records/estate';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useBusStop, useCommute } from './commute';

/** The estate with its nearest bus stop, and the customer's commute from there. */
export function LocationCard({ estate }: { estate: Estate }) {
  // Both pages receive the coordinates just as the record holds them, whereas the commute hook
  // converts them with placeOnMap before asking for a route.
  const { name, lat, lng } = estate;
  const busStop = useBusStop(estate);
  // Empty means that no address is stored, that no route came back or that the answer is still
  // pending. All of these show the bold prompt and the set-up link in place of the edit icon.
  const commute = useCommute(estate);
  return (
    <View style={styles.card}>
      <Picture
        source={`${IMAGE_OTHER_URL}/app_other_house_detail_location_bg.png`}
        photo
        style={StyleSheet.absoluteFill}
      />
      <Tap
        onPress={() => push('mapPublicSupport', { estateName: name, latitude: lat, longitude: lng })}
        style={styles.estate}
      >
        <View style={styles.texts}>
          <View style={styles.name}>
            <Title text={name} />
            <Icon name="right-circle" size={13} color={CColor.CommonGeneralGray} />
          </View>
          <Facts text={busStop} />
        </View>
        <Icon name="environment" filled size={26} color={CColor.CommonPurple} />
      </Tap>
      <Tap hitSlop={{ bottom: 8 }} onPress={() => push('mapSearchPlace', { lng, lat })} style={styles.commute}>
        <Text numberOfLines={1} style={[styles.commuteText, !commute && styles.prompt]}>
          {commute || '从这里出发，看看通勤需要多久？'}
        </Text>
        {commute ? (
          <Icon name="edit" size={15} color={CColor.CommonPurple} />
        ) : (
          <Text style={styles.setUp}>{'设置通勤地>'}</Text>
        )}
      </Tap>
    </View>
  );
}

/**
 * The lower strip takes 34 plus a margin of 6, so the upper one, with flex 1, gets the remaining
 * 65 of 105.
 */
const styles = StyleSheet.create({
  card: { height: 105, overflow: 'hidden', borderRadius: 8 },
  estate: { ...CFlex.row, ...CFlex.sc, flex: 1, gap: 12, paddingLeft: 12, paddingRight: 24 },
  texts: { flex: 1, gap: 2 },
  name: { ...CFlex.row, ...CFlex.sc, gap: 5 },
  commute: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 6,
    height: 34,
    marginHorizontal: 6,
    marginBottom: 6,
    paddingHorizontal: 8,
    borderRadius: 6,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
  commuteText: { flex: 1, fontSize: 12, color: CColor.CommonBlack },
  prompt: { fontWeight: 'bold' },
  setUp: { fontSize: 12, color: CColor.CommonPurple },
});
