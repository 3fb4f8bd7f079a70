import { StyleSheet } from 'react-native';
import { device, useWindow } from '#/platform/device';

/** One physical pixel. */
export const RPX = 1 / device.pixelRatio();

/** On a phone that has been unfolded, the chat's letters would else be twice as large as those of any other page. */
const WIDEST_FOR_LETTERS = 480;

/** Artwork across the page, and the height of its frame, are made for phones of these widths. */
const [NARROWEST_FOR_ART, WIDEST_FOR_ART] = [360, 390];

interface Units {
  WIDTH: number;
  HEIGHT: number;
  /** A hundredth of the width. What is measured in it keeps its proportions on every phone. */
  RVW: number;
  /** The same for the chat's type. */
  RFT: number;
  /** How much larger than there artwork is in this window. Its frame must grow as much, or it is cut. */
  ART: number;
}

export function useUnits(): Units {
  const { WIDTH, HEIGHT } = useWindow();
  const RFT = Math.min(WIDTH, WIDEST_FOR_LETTERS) / 100;
  const ART = WIDTH / Math.min(Math.max(WIDTH, NARROWEST_FOR_ART), WIDEST_FOR_ART);
  return { WIDTH, HEIGHT, RVW: WIDTH / 100, RFT, ART };
}

/** Styles that are measured by the window, as a hook. They are made anew only when it changes. */
export function windowStyles<Styles extends StyleSheet.NamedStyles<Styles>>(
  make: (units: Units) => Styles & StyleSheet.NamedStyles<unknown>,
): () => Styles {
  let made: { styles: Styles; size: string } | undefined;
  return () => {
    const units = useUnits();
    const size = `${units.WIDTH} ${units.HEIGHT}`;
    if (made?.size !== size) made = { styles: StyleSheet.create<Styles>(make(units)), size };
    return made.styles;
  };
}
