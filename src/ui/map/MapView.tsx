import { type Ref, useImperativeHandle, useReducer, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MapPoint } from '#/core/records/map';
import { MAP_TILE_URL } from '#/core/settings/config';
import { whenNeeded } from '../page/whenNeeded';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { Text } from '../Text';
import type { CameraMove } from './canvas/LeafletMap';
import { isOnEarth, type MapCamera, type MapLine, type MapMarker } from './mapContent';

export interface MapHandle {
  /** Ends in a camera stop, unless another move interrupts it. A map that is not drawn yet moves when it is. */
  moveCamera(camera: MapCamera, ms?: number): void;
}

interface Props {
  /** Where the camera starts. Without a usable position there is no map. */
  target: MapPoint | undefined;
  zoom: number;
  markers?: MapMarker[];
  line?: MapLine;
  /** A preview: touches pass through it, and it follows its `target`. */
  still?: boolean;
  /** Without it markers are not buttons. */
  onMarkerPress?: (id: string) => void;
  onCameraStop?: (camera: MapCamera) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<MapHandle>;
}

const MOVE_MS = 500;
const WEB_VIEW = { scrollEnabled: false, bounces: false, contentInsetAdjustmentBehavior: 'never' } as const;

// The map's code comes with the first map, so that a page with a preview does not wait for it.
const MapCanvas = whenNeeded(() => import('./canvas/MapCanvas'), {
  failed: (retry, { still }) =>
    !still && (
      <Tap onPress={retry} style={styles.failure}>
        <Text style={styles.failureText}>地图加载失败，点击重试</Text>
      </Tap>
    ),
});

/** The map. It fills its parent; every position is GCJ-02, so those of the API server go through `toMap` first. */
export function MapView({ target, zoom, markers = [], line, still = false, style, ref, ...listeners }: Props) {
  const { onMarkerPress, onCameraStop } = listeners;
  const [move, setMove] = useState<CameraMove>();
  // A phone's web view starts with the first properties and misses all that are sent while it loads.
  const [, sendAgain] = useReducer((times: number) => times + 1, 0);

  useImperativeHandle(
    ref,
    () => ({
      moveCamera(camera, ms = MOVE_MS) {
        if (isOnEarth(camera.target)) setMove((last) => ({ ...camera, ms, serial: (last?.serial ?? 0) + 1 }));
      },
    }),
    [],
  );

  return (
    <View style={[styles.ground, still && styles.untouchable, style]} aria-hidden={still}>
      {isOnEarth(target) ? (
        <View style={StyleSheet.absoluteFill}>
          <MapCanvas
            key={still ? `${target.lat},${target.lng}` : undefined}
            tiles={MAP_TILE_URL}
            start={{ target, zoom }}
            move={move}
            markers={markers.filter(({ at }) => isOnEarth(at))}
            line={line && { ...line, points: line.points.filter(isOnEarth) }}
            still={still}
            onMarkerPress={onMarkerPress && (async (id) => onMarkerPress(id))}
            onCameraStop={async (camera) => onCameraStop?.(camera)}
            onReady={async () => sendAgain()}
            dom={WEB_VIEW}
          />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, overflow: 'hidden', backgroundColor: '#F4F4F1' },
  untouchable: { pointerEvents: 'none' },
  failure: { flex: 1, ...CFlex.cc },
  failureText: { fontSize: 13, color: CColor.CommonDarkGray },
});
