/** What a scroll view can do by itself. */
export const scrolling = {
  canPull: true,
  reportsRest: true,
  /** How many points beyond its edges a list keeps rows ready. */
  drawnAhead: 250,
};
