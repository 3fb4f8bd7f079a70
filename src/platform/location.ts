import * as SystemLocation from 'expo-location';
import { ISANDROID } from './device';
import { nativeModule } from './nativeModule';
import { systemLog } from './systemLog';

export interface PositionOptions {
  timeout?: number;
  maximumAge?: number;
  enableHighAccuracy?: boolean;
  distanceFilter?: number;
  useSignificantChanges?: boolean;
}

export interface Fix {
  coords: { latitude: number; longitude: number; accuracy?: number | null };
  system: 'gcj02' | 'wgs84';
}

interface LocationKeys {
  ios: string;
  android: string;
}

interface LocationKit {
  start(key: string, settings: Record<'needAddress' | 'useCache' | 'highAccuracy', boolean>): Promise<void>;
  /** In GCJ-02. An error may explain itself in `location.locationDetail`. */
  current(options: PositionOptions): Promise<Pick<Fix, 'coords'>>;
}

/** The map vendor's service works on Android phones that lack the system's; without it the system is asked. */
const kit = ISANDROID ? nativeModule<LocationKit>('MapLocation') : undefined;

export const location = {
  start(keys: LocationKeys): void {
    kit
      ?.start(keys.android, { needAddress: false, useCache: false, highAccuracy: true })
      .catch((error) => systemLog.warn('The location service did not start', error));
  },

  async current(options: PositionOptions = {}): Promise<Fix> {
    if (kit) return { ...(await kit.current(options)), system: 'gcj02' };

    const { granted } = await SystemLocation.requestForegroundPermissionsAsync();
    if (!granted) throw new Error('您已拒绝定位授权');
    const accuracy = options.enableHighAccuracy ? SystemLocation.Accuracy.High : SystemLocation.Accuracy.Balanced;
    const { coords } = await within(options.timeout, SystemLocation.getCurrentPositionAsync({ accuracy }));
    return { coords, system: 'wgs84' };
  },
};

function within<T>(timeout: number | undefined, answer: Promise<T>): Promise<T> {
  if (!timeout) return answer;
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('定位超时')), timeout);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
