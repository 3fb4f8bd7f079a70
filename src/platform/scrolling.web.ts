/** A browser does not tell when a fling has ended. */
export const scrolling = {
  reportsRest: false,
};
