/**
 * Turns the resize order in a picture's query into a Size. readSizeSuffix splits the order at its
 * slashes, finds each value by the name before it and passes it through upTo, which drops what is
 * not a positive whole number and caps the rest. An unknown order gives undefined as a whole,
 * while a known order with unusable numbers still gives a Size whose fields are undefined, so
 * callers have to tell the two apart.
 */
export interface Size {
  /**
   * As read from an order, a whole number from 1 to 4096; undefined means the order set no usable
   * width.
   */
  width?: number;
  height?: number;
  /** "cover" crops to the size, "inside" and "outside" keep the whole picture. */
  fit: 'cover' | 'inside' | 'outside';
  /**
   * From 1 to 100 when read from an order; a missing value or a 0 leaves it undefined rather than
   * lowest.
   */
  quality?: number;
}

/**
 * Caps each side by itself, so a thumbnail of 9000x300 is read as 4096 by 300.
 */
const LARGEST = 4096;

/** Reads the cloud store's picture orders: "imageView2/1/w/520/h/360/q/75", "imageMogr2/thumbnail/500x400". */
export function readSizeSuffix(query: string): Size | undefined {
  // What follows the first "?", "&" or "|" is ignored, so "imageView2/1/w/520|x" reads like
  // "imageView2/1/w/520": the order is "imageView2" and the parts are "1", "w" and "520". An empty
  // query gives an empty order, which matches neither branch.
  const [order, ...parts] = (query.split(/[?&|]/)[0] ?? '').split('/');
  // Takes the part behind the first match of the name, so the pairs may come in any sequence. A
  // name that is absent or stands last gives undefined, which upTo accepts.
  const after = (name: string) => (parts.includes(name) ? parts[parts.indexOf(name) + 1] : undefined);

  if (order === 'imageView2') {
    // The mode has no name before it and is known only by its place, directly after the order.
    const [mode] = parts;
    const [width, height, quality] = [upTo(LARGEST, after('w')), upTo(LARGEST, after('h')), upTo(100, after('q'))];
    // A side that was not given stays undefined here, unlike in the other modes below, where it
    // borrows the other side's value.
    if (mode === '0' || mode === '2') return { width, height, fit: 'inside', quality };
    // With one side given the box becomes square: "imageView2/1/w/200" gives 200 by 200 with
    // "cover". A missing or unknown mode also ends here and gets "outside".
    return {
      width: width ?? height,
      height: height ?? width,
      fit: mode === '1' || mode === '5' ? 'cover' : 'outside',
      quality,
    };
  }
  if (order === 'imageMogr2') {
    // "500x400" gives 500 and 400. For "500x" or plain "500" the height is undefined, and for
    // "x400" the width is, because an empty side fails the check in upTo.
    const [width, height] = (after('thumbnail') ?? '').split('x').map((side) => upTo(LARGEST, side));
    return { width, height, fit: 'inside', quality: upTo(100, after('quality')) };
  }
  return undefined;
}

/**
 * The empty default takes in the undefined that a failed lookup returns, so callers need no check
 * of their own.
 */
function upTo(limit: number, text = ''): number | undefined {
  // The pattern wants digits alone with no leading zero, so "0", "-5", "1.5" and "075" all give
  // undefined. A number above the limit is lowered instead of refused: a quality of "150" becomes
  // 100, and even a run of digits too long for a number, which converts to Infinity, ends at the
  // limit.
  return /^[1-9]\d*$/.test(text) ? Math.min(Number(text), limit) : undefined;
}
