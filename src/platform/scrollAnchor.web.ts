import type { ScrollView } from 'react-native';

/** Browsers anchor at the upper edge, if at all, so a block that is half in view still pushes the rest away. */
export const scrollAnchor = {
  hold(scrollView: ScrollView | null, index: number): () => void {
    const frame: HTMLElement | undefined = scrollView?.getScrollableNode();
    const content = frame?.firstElementChild;
    const anchor = content?.children[index];
    if (!frame || !content || !(anchor instanceof HTMLElement)) return () => {};

    frame.style.overflowAnchor = 'none';
    // Nothing can push the first block, and asking for its place would lay out a page that is still being drawn.
    if (index === 0) return () => {};

    let top = anchor.offsetTop;
    // Told between layout and paint, so the move is undone before it is seen. A covered screen has no layout.
    const observer = new ResizeObserver(() => {
      if (!anchor.offsetParent || anchor.offsetTop === top) return;
      frame.scrollTop += anchor.offsetTop - top;
      top = anchor.offsetTop;
    });
    observer.observe(content);
    return () => observer.disconnect();
  },
};
