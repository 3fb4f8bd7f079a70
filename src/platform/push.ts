import { nativeModule, onNativeEvent } from './nativeModule';
import { systemLog } from './systemLog';

export interface PushNotification {
  extras?: unknown;
}

interface PushSettings {
  appKey: string;
  channel: string;
  production: boolean;
  /** In development the browser hears the notifications of the local brokerage at this origin. */
  localBrokerage?: string;
}

interface Alias {
  sequence: number;
  alias: string;
}

interface PushClient {
  start(settings: PushSettings): void;
  setAlias(alias: Alias): void;
  deleteAlias(alias: Alias): void;
}

const client = () => nativeModule<PushClient>('PushClient');

/** The push service's client. Without its native module no notification arrives. */
export const push = {
  start({ appKey, channel, production }: PushSettings): void {
    const installed = client();
    if (installed) installed.start({ appKey, channel, production });
    else systemLog.info('Push notifications are not available in this build');
  },

  /** Hears the customer's taps on notifications until the returned function is called. */
  onOpened(run: (notification: PushNotification) => void): () => void {
    return onNativeEvent<PushNotification & { type?: string }>('PushNotification', (event) => {
      if (event?.type === 'notificationOpened') run(event);
    });
  },

  setAlias: (alias: Alias): void => client()?.setAlias(alias),
  deleteAlias: (alias: Alias): void => client()?.deleteAlias(alias),
};
