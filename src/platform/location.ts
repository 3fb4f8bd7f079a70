/*
 * Finds the phone's position once, by a different library on each system, and brings both answers
 * into the same shape. Android may ask two providers at once, while an iPhone first asks for the
 * permission and then races the answer against a timer.
 */
import Geolocation from '@react-native-community/geolocation';
import * as SystemLocation from 'expo-location';
import { ISANDROID } from './device';

export interface PositionOptions {
  timeout?: number;
  maximumAge?: number;
  enableHighAccuracy?: boolean;
  distanceFilter?: number;
  useSignificantChanges?: boolean;
}

/** In WGS-84. */
export interface Fix {
  coords: { latitude: number; longitude: number; accuracy?: number | null };
}

export const location = {
  /** On Android ask for the permission first. */
  current: (options: PositionOptions = {}): Promise<Fix> => (ISANDROID ? onAndroid(options) : onIos(options)),
};

/** From the system's own providers: Expo's module needs Google's services, which the customers' phones lack. */
function onAndroid(options: PositionOptions): Promise<Fix> {
  Geolocation.setRNConfiguration({ locationProvider: 'android', skipPermissionRequests: true });
  // The argument comes after the spread and so replaces the caller's `enableHighAccuracy`; the
  // other options go along unchanged. With two requests the first fix wins, and the promise
  // rejects only when both have failed.
  const ask = (enableHighAccuracy: boolean) =>
    new Promise<Fix>((resolve, reject) =>
      Geolocation.getCurrentPosition(({ coords }) => resolve({ coords }), reject, { ...options, enableHighAccuracy }),
    );
  // High accuracy means satellites alone, which never answer indoors.
  return options.enableHighAccuracy ? Promise.any([ask(true), ask(false)]) : ask(false);
}

/**
 * Only the accuracy and the timeout count here. The timer starts after the permission is settled,
 * so the time spent on that question is not taken from it.
 */
async function onIos({ enableHighAccuracy, timeout }: PositionOptions): Promise<Fix> {
  const { granted } = await SystemLocation.requestForegroundPermissionsAsync();
  if (!granted) throw new Error('您已拒绝定位授权');
  const accuracy = enableHighAccuracy ? SystemLocation.Accuracy.High : SystemLocation.Accuracy.Balanced;
  const { coords } = await within(timeout, SystemLocation.getCurrentPositionAsync({ accuracy }));
  return { coords };
}

/**
 * Without a timeout, or with 0, it waits as long as the answer takes. A timeout does not stop the
 * request itself: its late answer is merely ignored, as the promise is already settled.
 */
function within<T>(timeout: number | undefined, answer: Promise<T>): Promise<T> {
  if (!timeout) return answer;
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('定位超时')), timeout);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
