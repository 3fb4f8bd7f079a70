/** A browser knows no pull to refresh and does not tell when a fling has ended. */
export const scrolling = {
  canPull: false,
  reportsRest: false,
};
