/*
 * Draws two map components on one example page, the second with markers, a driving route and a
 * caption that shows the current zoom. The route is requested by the screen's model, decoded into
 * points and kept in state, and that state feeds the line. A pressed marker goes through choose,
 * which recolours it through state and moves the camera through the ref.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { MapPoint } from '#/core/records/map';
import { useModel } from '#/core/screen';
import { to } from '#/core/to';
import { MapService } from '#/services/api/MapService';
import { decodePolyline } from '#/services/routeLine';
import { type MapHandle, MapView } from '#/ui/map/MapView';
import type { MapMarker } from '#/ui/map/mapContent';
import { RenderMapView } from '#/ui/map/RenderMapView';
import { CColor } from '#/ui/style';
import { Exhibit, Showcase } from '../rows/Showcase';

const HOME = { lat: 29.5832, lng: 103.7418 };
const WORK = { lat: 29.5655, lng: 103.7625 };

const MARKERS: MapMarker[] = [
  { id: 'home', at: HOME, look: 'ring', text: '起', color: CColor.CommonGreen },
  { id: 'work', at: WORK, look: 'ring', text: '终', color: CColor.CommonRed },
  { id: 'area', at: { lat: 29.566, lng: 103.742 }, look: 'bubble', text: '肖坝', detail: '68套' },
  { id: 'estate', at: { lat: 29.5875, lng: 103.753 }, look: 'pill', text: '嘉州长卷    均价8120元 24套' },
  {
    id: 'school',
    at: { lat: 29.5605, lng: 103.7515 },
    look: 'pill',
    text: '乐山一中',
    icon: 'map_icon_school_min.png',
  },
];

export default function MapExamples() {
  const map = useRef<MapHandle>(null);
  const [chosen, setChosen] = useState<string>();
  // Starts at the same 14 as the map's zoom prop, so the caption is right before the camera has
  // first stopped. Later values come from onCameraStop.
  const [zoom, setZoom] = useState(14);
  const [points, setPoints] = useState<MapPoint[]>([]);

  useModel(async (visit) => {
    // Latitude goes first: HOME becomes "29.5832,103.7418".
    const ends = { from: `${HOME.lat},${HOME.lng}`, to: `${WORK.lat},${WORK.lng}` };
    const answer = await visit.latest('route', to(MapService.getDriveRoute(ends)));
    // A falsy answer leaves the points as they were. The optional steps hand decodePolyline
    // undefined when the reply holds no route.
    if (answer) setPoints(decodePolyline(answer[1]?.result?.routes?.[0]?.polyline));
  });

  function choose(id: string) {
    setChosen(id);
    // An id that is not in MARKERS moves the camera to HOME instead of failing.
    map.current?.moveCamera({ target: MARKERS.find((marker) => marker.id === id)?.at ?? HOME, zoom: 17 });
  }

  return (
    <Showcase title="地图">
      <Exhibit name="RenderMapView">
        <RenderMapView
          latitude={29.593}
          longitude={103.753}
          data={{ name: '嘉州长卷', transportation: '出门即是柏杨路，1路、9路、12路公交在门口设站。' }}
        />
      </Exhibit>
      <Exhibit name={`MapView · 缩放 ${zoom}`}>
        <MapView
          ref={map}
          target={{ lat: 29.575, lng: 103.752 }}
          zoom={14}
          markers={MARKERS.map((it) => (it.id === chosen ? { ...it, color: CColor.CommonOrgin, order: 1 } : it))}
          line={{ points }}
          onMarkerPress={choose}
          onCameraStop={(camera) => setZoom(camera.zoom)}
          style={styles.map}
        />
      </Exhibit>
    </Showcase>
  );
}

const styles = StyleSheet.create({
  map: { minHeight: 510 },
});
