/*
 * Connects the navigator to the app's own navigation functions and to the back key. The tree is
 * attached once the navigator is ready, and each later change updates what the back key may
 * expect.
 */
import { useEffect, useRef } from 'react';
import { dismissCoinReminder } from '#/core/coinReminder';
import { attachScreenTree, canGoBack, pop, reportNavigation, type ScreenTree } from '#/core/navigation';
import { backKey } from '#/platform/backKey';
import { fetchLikelyScreens } from './likelyScreens';
import { ScreenStack } from './ScreenStack';

/** The one tree of all screens: the tabs, and every other screen in a stack above them. */
export function AppRouter() {
  // Starts as a function that does nothing, so the cleanup can call it even if the navigator never
  // became ready.
  const detach = useRef(() => {});
  useEffect(fetchLikelyScreens, []);
  useEffect(() => backKey.listen(closeFrontScreen), []);
  useEffect(() => () => detach.current(), []);

  const attach = (tree: ScreenTree) => {
    detach.current = attachScreenTree(tree);
    reportNavigation();
    if (__LOCAL__) require('./examples/remoteControl').offerRemoteControl();
  };
  return <ScreenStack onReady={attach} onChange={onChange} />;
}

function onChange(): void {
  dismissCoinReminder();
  backKey.expect(canGoBack());
  reportNavigation();
}

function closeFrontScreen(): boolean {
  // False says that the key was not used here, as there is no screen to close.
  if (!canGoBack()) return false;
  pop();
  return true;
}
