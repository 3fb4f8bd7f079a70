import { useEffect } from 'react';
import { dismissCoinReminder } from '#/core/coinReminder';
import { attachScreenTree, canGoBack, pop, reportNavigation, type ScreenTree } from '#/core/navigation';
import { backKey } from '#/platform/backKey';
import { fetchLikelyScreens } from './likelyScreens';
import { ScreenStack } from './ScreenStack';

/** The one tree of all screens: the tabs, and every other screen in a stack above them. */
export function AppRouter() {
  useEffect(fetchLikelyScreens, []);
  useEffect(() => {
    const stopListening = backKey.listen(closeFrontScreen);
    return () => {
      stopListening();
      attachScreenTree(undefined);
    };
  }, []);

  return <ScreenStack onReady={onReady} onChange={onChange} />;
}

function onReady(tree: ScreenTree): void {
  attachScreenTree(tree);
  reportNavigation();
  if (__LOCAL__) require('./examples/remoteControl').offerRemoteControl();
}

function onChange(): void {
  dismissCoinReminder();
  backKey.expect(canGoBack());
  reportNavigation();
}

function closeFrontScreen(): boolean {
  if (!canGoBack()) return false;
  pop();
  return true;
}
