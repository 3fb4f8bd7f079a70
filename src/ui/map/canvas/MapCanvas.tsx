'use dom';

import type { DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { MapCamera, MapLine, MapMarker } from '../mapContent';
import { type CameraMove, LeafletMap } from './LeafletMap';
import { MAP_CSS } from './mapCss';

interface Props {
  tiles: string;
  start: MapCamera;
  move?: CameraMove;
  markers: MapMarker[];
  line?: MapLine;
  still: boolean;
  onMarkerPress?: (id: string) => Promise<void>;
  onCameraStop: (camera: MapCamera) => Promise<void>;
  /** From now on it hears of new properties. */
  onReady: () => Promise<void>;
  dom?: DOMProps;
}

/** Written out: Android's web view may be as old as the phone, and before Chrome 87 it does not know `inset`. */
const FILLING = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

/** Part of the page in a browser, a web view of its own on a phone. There every drawing brings new copies. */
export default function MapCanvas({ tiles, start, move, markers, line, still, ...listeners }: Props) {
  const { onMarkerPress, onCameraStop, onReady } = listeners;
  const element = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<LeafletMap>();

  const reportPress = useEffectEvent((id: string) => onMarkerPress?.(id));
  const reportStop = useEffectEvent(onCameraStop);
  const reportReady = useEffectEvent(onReady);
  const makeMap = useEffectEvent(
    (container: HTMLElement) =>
      new LeafletMap(container, {
        tiles,
        start,
        still,
        onMarkerPress: onMarkerPress && reportPress,
        onCameraStop: reportStop,
      }),
  );

  useEffect(() => {
    if (!element.current) return;
    const made = makeMap(element.current);
    setMap(made);
    reportReady();
    return () => made.remove();
  }, []);

  // The camera first: where it is heading decides which markers are drawn.
  useEffect(() => move && map?.moveCamera(move), [map, move]);
  useEffect(() => map?.showMarkers(markers), [map, markers]);
  useEffect(() => map?.showLine(line), [map, line]);

  return (
    <>
      <style href="map" precedence="default">
        {MAP_CSS}
      </style>
      <div ref={element} role="application" aria-label="地图" style={FILLING} />
    </>
  );
}
