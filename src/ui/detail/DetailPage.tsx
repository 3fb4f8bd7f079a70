import { observer } from 'mobx-react-lite';
import { Children, Component, Fragment, isValidElement, type ReactNode, useState } from 'react';
import { type ScrollViewProps, StyleSheet, View } from 'react-native';
import { log } from '#/core/log';
import { pop } from '#/core/navigation';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { CColor, CFlex } from '#/ui/style';
import { FloatingHeader } from './sections/FloatingHeader';
import { SectionTabBar } from './sections/SectionTabBar';
import { SectionTabs } from './sections/SectionTabs';
import { SteadyScrollView } from './sections/SteadyScrollView';

interface Props extends Pick<ScrollViewProps, 'onMomentumScrollBegin' | 'onMomentumScrollEnd'> {
  /** The blocks, top to bottom, also inside one fragment. Without any, the page is still loading. */
  children?: ReactNode;
  placeholder?: ReactNode;
  /** With a title, a plain header stands above the page; without, one floats over its picture. */
  title?: string;
  /** For the floating header. */
  onBack?: () => void;
  /** At the right end of the header: see `HeaderButtons`. */
  buttons?: ReactNode;
  sections?: SectionTabs;
  /** Takes the place of the usual tabs under the solid header. */
  tabBar?: ReactNode;
  /** The agent bar. */
  bar?: ReactNode;
  /** Some block has a field to type into. */
  hasField?: boolean;
  /** Floating buttons and sheets. */
  overlays?: ReactNode;
}

/** The frame of every detail page. Until it has blocks, it shows only the placeholder and the back arrow. */
export const DetailPage = observer(function DetailPage(props: Props) {
  const {
    children,
    placeholder,
    title,
    onBack = pop,
    buttons,
    sections: given,
    tabBar,
    bar,
    hasField = false,
    overlays,
    ...fling
  } = props;
  const [noSections] = useState(() => new SectionTabs(() => [], { firstTop: 0 }));
  const sections = given ?? noSections;
  const blocks = blocksIn(children);
  const isLoaded = blocks.length > 0;
  const shownButtons = isLoaded && <View style={CFlex.row}>{buttons}</View>;

  const body = isLoaded ? (
    <>
      <AboveKeyboard enabled={hasField}>
        <SteadyScrollView sections={sections} style={styles.scroll} {...fling}>
          {blocks.map((block) => (
            <LeftOutIfBroken key={block.key}>{block}</LeftOutIfBroken>
          ))}
          {!bar && <SafeBottom />}
        </SteadyScrollView>
      </AboveKeyboard>
      <LeftOutIfBroken>{bar}</LeftOutIfBroken>
      {overlays}
    </>
  ) : (
    <View style={[styles.placeholder, !title && styles.belowHeader]}>{placeholder || <DetailEmpty />}</View>
  );

  if (title) {
    return (
      <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
        <PageHeader title={title} rightComponent={shownButtons} />
        {body}
      </RenderRoot>
    );
  }
  return (
    <View style={styles.page}>
      {body}
      <FloatingHeader
        isSolid={sections.showTopHeader || !isLoaded}
        onBack={onBack}
        below={isLoaded && (tabBar === undefined ? <SectionTabBar sections={sections} /> : tabBar)}
      >
        {shownButtons}
      </FloatingHeader>
    </View>
  );
});

/** A block that reports its height as section `index`. */
export function DetailSection({ of, index, children }: { of: SectionTabs; index: number; children: ReactNode }) {
  return (
    <View onLayout={({ nativeEvent }) => of.measure(index, nativeEvent.layout.height)}>
      <LeftOutIfBroken>{children}</LeftOutIfBroken>
    </View>
  );
}

function blocksIn(children: ReactNode) {
  const isFragment = isValidElement<{ children?: ReactNode }>(children) && children.type === Fragment;
  return Children.toArray(isFragment ? children.props.children : children).filter(isValidElement);
}

/** One odd field of a record must not cost the customer the whole page. */
class LeftOutIfBroken extends Component<{ children: ReactNode }, { isBroken: boolean }> {
  state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  componentDidCatch(error: unknown) {
    log.error('A block of a detail page was left out', error);
  }

  render() {
    return this.state.isBroken ? null : this.props.children;
  }
}

const styles = StyleSheet.create({
  // The bar takes what it needs, and the page the rest.
  scroll: { flex: 1 },
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  placeholder: { flex: 1, backgroundColor: CColor.CommonWhite },
  belowHeader: { paddingTop: 44 },
});
