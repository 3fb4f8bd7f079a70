/** What a scroll view can do by itself. */
export const scrolling = {
  reportsRest: true,
};
