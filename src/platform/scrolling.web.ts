/** A browser does not tell when a fling has ended, nor a drag from a list that goes to its top while one types. */
export const scrolling = {
  reportsRest: false,
  keyboardDismissMode: 'none',
  // A browser would hold on to it, and so go to the end with every page.
  foot: { overflowAnchor: 'none' },
};
