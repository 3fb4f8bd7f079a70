import JPush from 'jpush-react-native';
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

/** Any other call would start the client by itself: without a key, or before the privacy consent. */
let isStarted = false;

/** The push service's client. Without a key no notification arrives. */
export const push = {
  start({ appKey, channel, production }: PushSettings): void {
    isStarted = !!appKey;
    if (isStarted) JPush.init({ appKey, channel, production });
    else systemLog.info('Push notifications are not available in this build');
  },

  /** Hears the customer's taps on notifications. Listen before `start`, which tells the tap that opened the app. */
  onOpened(run: (notification: PushNotification) => void): () => void {
    const listener = (event: PushNotification & { notificationEventType?: string }) => {
      if (event.notificationEventType === 'notificationOpened') run(event);
    };
    JPush.addNotificationListener(listener);
    return () => JPush.removeListener(listener);
  },

  setAlias(alias: Alias): void {
    if (isStarted) JPush.setAlias(alias);
  },

  /** The notifications that still show go too: they were meant for that alias. Only Android offers it. */
  deleteAlias({ sequence }: Alias): void {
    if (!isStarted) return;
    JPush.deleteAlias({ sequence });
    JPush.clearAllNotifications();
  },
};
