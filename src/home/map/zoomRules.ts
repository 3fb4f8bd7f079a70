/** One bubble for the city, one for each of its districts, or single estates. */
export type Layer = 'city' | 'districts' | 'estates';

interface CameraStop {
  /** The zoom that the last stop left behind; not always the real one. */
  remembered: number;
  zoom: number;
  isNewHomes?: boolean;
  /** Estates are being asked for. */
  isLoading: boolean;
}

interface Consequence {
  /** The layer to draw anew; for `estates` that means loading them. Without one the map stays as it is. */
  layer?: Layer;
  remembered: number;
}

/** What the map does when its camera has come to rest. */
export function afterCameraStop(stop: CameraStop): Consequence {
  const { remembered, zoom } = stop;
  // Coming close, the remembered zoom only creeps after the real one, so that the next stops load estates too.
  return { layer: layerFor(stop), remembered: hasComeClose(stop) ? remembered + 1 : zoom };
}

function layerFor(stop: CameraStop): Layer | undefined {
  const { remembered, zoom, isNewHomes, isLoading } = stop;
  if (remembered >= 11 && zoom < 11) return 'city';
  if ((remembered < 12 || remembered >= 15) && zoom >= 12 && zoom < 15) return 'districts';
  // Projects come all at once, so panning has nothing to add to them.
  const isPanning = remembered >= 16 && !isLoading && !isNewHomes;
  return hasComeClose(stop) || isPanning ? 'estates' : undefined;
}

function hasComeClose({ remembered, zoom }: CameraStop): boolean {
  return remembered < 15 && zoom > 15;
}
