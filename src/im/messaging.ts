import { onLogout } from '#/core/session/logout';
import { signUpMessaging } from '#/core/session/messaging';
import { showFail } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { abandonCall } from './call/calls';
import { imStore } from './imStore';
import { checkConnection, loginIM, loginOut, loginWithSavedToken } from './login';
import { resendLatest } from './messages/sending';
import { forgetUnsentFiles, restoreUnsent } from './messages/unsent';
import { loadAgentSessions } from './sessions/agentSessions';
import { myAccountGuid } from './sessions/askServer';

/** Lets messaging begin and end with the customer's login. The root calls it once. */
export function connectMessaging(): void {
  onLogout(forgetUnsentFiles);
  signUpMessaging({
    login: (token, accountGuid) => void loginIM(token, accountGuid),
    loadAgentSessions(after) {
      checkConnection();
      const restored = restoreUnsent();
      void restored.then(() => imStore.loginStaus && resendLatest());
      void loadAgentSessions(after, restored);
    },
    end(accountGuid) {
      abandonCall();
      loginOut(accountGuid);
      imStore.reset();
    },
  });
}

/** Logs a saved customer in: at the start, and back in the foreground. Offline, the reconnect checks take over. */
export async function loginIm(): Promise<void> {
  if (!myAccountGuid()) return;
  checkConnection();
  if (await network.isConnected()) await loginWithSavedToken();
  else showFail('网络连接失败，请稍后再试', 1);
}
