/*
 * Shows one address in one of two layouts: full screen with a floating back button, or framed with
 * an optional header. The route's `type` picks the layout and also how long a cover lies over it
 * while the page loads underneath. Both layouts get the same page element and the same `close`,
 * which ends this screen's visit. An address that is not http or https leaves the page out, but
 * the layout and its way back remain.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { emit } from '#/core/events';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { ISANDROID } from '#/platform/device';
import { Icon } from '../Icon';
import { BackButton } from '../page/HeaderFrame';
import { RenderHeader } from '../page/RenderHeader';
import { RenderRoot } from '../page/RenderRoot';
import { StatusBarComp } from '../page/StatusBarComp';
import { DetailEmpty } from '../page/states/Skeleton';
import { CColor, CFlex } from '../style';
import { Tap } from '../Tap';
import { isWebAddress } from './pageAddress';
import { WebPage } from './WebPage';

type Params = RouteParams['myWebView'];

const FULL_SCREEN = 1;
/** A VR tour needs about so long until its first picture stands. */
const REVEAL_MS = 3000;

/** One web address under a title. Its page cannot open anything in the app. */
export default function MyWebViewScreen(params: Params) {
  // A missing or non-numeric `type` gives NaN and so 0: framed, with a cover that goes after 0 ms.
  // Type 1 is full screen and type 2 framed, both covered for 3000 ms.
  const type = Number(params.type) || 0;
  const title = params.title || 'VR看房';
  const [isRevealed, setIsRevealed] = useState(false);
  // The timer belongs to the visit and is set up with the model, not on each render, which would
  // start it again.
  const visit = useModel((visit) => {
    visit.after(type ? REVEAL_MS : 0, () => setIsRevealed(true));
    return visit;
  });

  // The check also narrows `params.url` to a string. When it fails, `page` is `false`, which React
  // renders as nothing.
  const page = isWebAddress(params.url) && (
    <WebPage url={params.url} label={title} scrollEnabled={!!params.scrollEnabled} />
  );
  const close = () => visit.close();

  return (
    <View style={styles.fill}>
      {type === FULL_SCREEN ? (
        <FullScreen onClose={close}>{page}</FullScreen>
      ) : (
        <Framed {...params} title={title} onClose={close}>
          {page}
        </Framed>
      )}
      {isRevealed ? null : (
        <View testID="web-page-cover" style={styles.cover}>
          <DetailEmpty />
        </View>
      )}
    </View>
  );
}

interface LayoutProps {
  onClose: () => void;
  children: ReactNode;
}

function FullScreen({ onClose, children }: LayoutProps) {
  const top = useButtonTop();
  return (
    <View style={styles.dark}>
      {children}
      <Tap label="返回" hitSlop={4} onPress={onClose} style={[styles.back, { top }]}>
        <Icon name="left" size={18} color={CColor.CommonBlack} />
      </Tap>
    </View>
  );
}

/**
 * Only `false` hides the header; an `isShowHeader` left out or null shows it. Without a header,
 * the floating button is the way to close, and on Android `StatusBarComp` takes the header's
 * place.
 */
function Framed({ title, isShowHeader, callbackHome, onClose, children }: Params & LayoutProps) {
  const hasHeader = isShowHeader ?? true;
  const top = useButtonTop();
  // Handed to the header's back button alone, and emits only if the route asked for it with
  // `callbackHome`.
  const tellHome = () => callbackHome && emit('showHomeTipCallback', '');
  return (
    <>
      <RenderRoot style={styles.light}>
        {hasHeader ? (
          <RenderHeader title={title} leftComponent={<BackButton color={CColor.CommonBlack} afterwards={tellHome} />} />
        ) : (
          ISANDROID && <StatusBarComp />
        )}
        {children}
      </RenderRoot>
      {hasHeader ? null : (
        <Tap label="关闭" hitSlop={7} onPress={onClose} style={[styles.close, { top }]}>
          <Icon name="close" size={16} color={CColor.CommonBlack} />
        </Tap>
      )}
    </>
  );
}

/** Where there is no status bar, the buttons still keep off the edge. */
const useButtonTop = (): number => Math.max(useSafeAreaInsets().top, 10);

/**
 * `as const` keeps `'absolute'` a literal type, which the style sheet's typing requires after the
 * spread.
 */
const floating = { position: 'absolute', ...CFlex.cc, borderRadius: 20 } as const;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  light: { backgroundColor: CColor.CommonWhite },
  dark: { flex: 1, backgroundColor: CColor.CommonDarkBlack },
  cover: { position: 'absolute', inset: 0, backgroundColor: CColor.CommonWhite },
  back: { ...floating, left: 10, width: 40, height: 40, backgroundColor: CColor.CommonWhite },
  close: { ...floating, right: 20, width: 30, height: 30, backgroundColor: CColor.CommonBackground },
});
