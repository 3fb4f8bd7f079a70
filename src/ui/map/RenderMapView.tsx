import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { WhenNear } from '../page/WhenNear';
import { Tap } from '../Tap';
import { MapView } from './MapView';
import { type MappedPlace, openMapAround } from './openMapAround';
import { placeOnMap } from './serverPosition';

interface Props {
  style?: StyleProp<ViewStyle>;
  /** As the API server gives them. */
  latitude?: number;
  longitude?: number;
  data?: (MappedPlace & { transportation?: string }) | null;
}

const ZOOM = 15;
/** The map looks some 40 points north of the place, so that the callout above it fits into a low frame. */
const HEADROOM_DEGREES = 0.0014;

/** A still map of a place, which opens the map around it. A place without a position has none. */
export const RenderMapView = memo(function RenderMapView({ style, latitude, longitude, data }: Props) {
  const at = placeOnMap(latitude, longitude);
  if (!at) return null;
  return (
    <Tap
      label={`查看${data?.name ?? ''}周边地图`}
      onPress={() => openMapAround({ ...data, lat: latitude, lng: longitude })}
      style={[styles.preview, style]}
    >
      <WhenNear>
        <MapView
          still
          target={{ ...at, lat: at.lat + HEADROOM_DEGREES }}
          zoom={ZOOM}
          markers={[{ id: 'place', at, look: 'callout', text: data?.name, detail: data?.transportation }]}
        />
      </WhenNear>
    </Tap>
  );
});

const styles = StyleSheet.create({
  preview: { height: 200, overflow: 'hidden' },
});
