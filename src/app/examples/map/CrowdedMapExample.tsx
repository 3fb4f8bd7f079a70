/*
 * Puts the crowded set of markers on a map, with the current zoom in the title and the tapped
 * marker highlighted.
 */
import { useState } from 'react';
import { MapView } from '#/ui/map/MapView';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { CROWDED_MARKERS, CROWDED_START } from '../crowdedMarkers';

/** As the map search does, it draws its markers anew at every camera stop. */
export default function CrowdedMapExample() {
  const [camera, setCamera] = useState(CROWDED_START);
  const [chosen, setChosen] = useState<string>();
  // Only the chosen marker is copied, with a new colour and order 1; the others stay the same
  // objects. Before the first tap no id matches.
  const markers = CROWDED_MARKERS.map((it) => (it.id === chosen ? { ...it, color: CColor.CommonOrgin, order: 1 } : it));
  return (
    <RenderRoot>
      <PageHeader title={`缩放 ${camera.zoom}`} />
      <MapView {...CROWDED_START} markers={markers} onMarkerPress={setChosen} onCameraStop={setCamera} />
    </RenderRoot>
  );
}
