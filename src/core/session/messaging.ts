/** What messaging does when a login begins and ends. It lies above the session, so it signs up here. */
interface Messaging {
  /** Logs in to the IM server. */
  login(token: string, accountGuid: string): void;
  /** Loads the customer's agents into sessions; the delays differ between a restored login and a new one. */
  loadAgentSessions(after: 'restore' | 'login'): void;
  /** Logs out of the IM server, then forgets the customer's sessions and messages. */
  end(accountGuid: string | undefined): void;
}

let signedUp: Messaging | undefined;

export function signUpMessaging(newMessaging: Messaging): void {
  signedUp = newMessaging;
}

/** Does nothing until messaging has signed up. */
export const messaging: Messaging = {
  login: (token, accountGuid) => signedUp?.login(token, accountGuid),
  loadAgentSessions: (after) => signedUp?.loadAgentSessions(after),
  end: (accountGuid) => signedUp?.end(accountGuid),
};
