import {
  Children,
  isValidElement,
  type ReactElement,
  type ReactNode,
  useLayoutEffect,
  useReducer,
  useState,
} from 'react';
import { type ScrollViewProps, View } from 'react-native';
import { scrollAnchor } from '#/platform/scrollAnchor';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import type { ScrollEvent } from '#/ui/list/useScrollRest';
import { MoveListeners } from '#/ui/page/WhenNear';
import type { SectionTabs } from './SectionTabs';

/** How far down the screen the eye rests. */
const EYE_LEVEL = 0.4;
/** The picture and the headline, which fill the screen. */
const FIRST_BLOCKS = 2;

interface Props extends ScrollViewProps {
  /** Told where the page has been scrolled to. */
  sections: SectionTabs;
  children: ReactNode;
}

/**
 * The blocks of a detail page, which fill as their answers come. The block at eye level stays where it is
 * meanwhile, or the one just touched: a tab that changes its block's height must not slip from under the finger.
 */
export function SteadyScrollView({ sections, children, ...props }: Props) {
  const { scrollView } = sections;
  const [heights] = useState(() => new Map<string | null, number>());
  const [, onFirstLayout] = useReducer((count: number) => count + 1, 0);
  const blocks = dueBlocks(Children.toArray(children).filter(isValidElement), heights);
  const [listeners] = useState(() => new Set<() => void>());
  const [steady, setSteady] = useState(0);
  useLayoutEffect(() => scrollAnchor.hold(scrollView.current, steady), [scrollView, steady]);

  function measure(key: string | null, height: number) {
    if (!heights.has(key)) onFirstLayout();
    heights.set(key, height);
  }

  function blockAt(level: number): number {
    let bottom = 0;
    for (const [index, { key }] of blocks.entries()) {
      bottom += heights.get(key) ?? 0;
      if (bottom > level) return index;
    }
    return 0;
  }

  function moved() {
    for (const listener of listeners) listener();
  }

  function scrolled({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }: ScrollEvent) {
    const { y } = contentOffset;
    setSteady(y > 0 ? blockAt(y + layoutMeasurement.height * EYE_LEVEL) : 0);
    sections.scrolledTo(y, y > 0 && y + layoutMeasurement.height >= contentSize.height - 1);
    moved();
  }

  return (
    <MoveListeners value={listeners}>
      <FieldScrollView
        {...props}
        ref={scrollView}
        showsVerticalScrollIndicator={false}
        maintainVisibleContentPosition={{ minIndexForVisible: steady }}
        scrollEventThrottle={200}
        onScroll={scrolled}
        onContentSizeChange={moved}
      >
        {blocks.map((block, index) => (
          <View
            key={block.key}
            onLayout={({ nativeEvent }) => measure(block.key, nativeEvent.layout.height)}
            onPointerDown={() => setSteady(index)}
            onTouchStart={() => setSteady(index)}
          >
            {block}
          </View>
        ))}
      </FieldScrollView>
    </MoveListeners>
  );
}

/** The page grows by one block whenever the last has been laid out, so that opening it costs no long frame. */
function dueBlocks(blocks: ReactElement[], laidOut: ReadonlyMap<string | null, number>): ReactElement[] {
  const next = blocks.findIndex(({ key }) => !laidOut.has(key));
  return blocks.filter(({ key }, index) => index < FIRST_BLOCKS || index === next || laidOut.has(key));
}
