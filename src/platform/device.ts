import * as Application from 'expo-application';
import { BackHandler, Dimensions, PixelRatio, Platform, useWindowDimensions } from 'react-native';
import { MAX_APP_WIDTH } from './column';

/** In the browser both are false. */
export const ISIOS = Platform.OS === 'ios';
export const ISANDROID = Platform.OS === 'android';

/** Screens offer WeChat while this is true. */
export const iosWechat = true;

export const device = {
  os: Platform.OS,
  /** The name under which the app is installed; a browser has none. */
  name: (): string | undefined => Application.applicationName ?? undefined,
  /** The installed version; a browser has none and gives the empty text. */
  version: (): string => Application.nativeApplicationVersion ?? '',
  /** Android's API level, 0 elsewhere. */
  androidLevel: (): number => (Platform.OS === 'android' ? Platform.Version : 0),
  pixelRatio: (): number => PixelRatio.get(),
  /** Closes the app. Only Android lets an app do that. */
  exit: (): void => BackHandler.exitApp(),
};

interface Window {
  WIDTH: number;
  HEIGHT: number;
}

/** For what is drawn. A phone can be folded, and a browser's window resized. */
export const useWindow = (): Window => sizeOf(useWindowDimensions());

/** For the moment of a tap or of a scroll. */
export const getWindow = (): Window => sizeOf(Dimensions.get('window'));

function sizeOf({ width, height }: { width: number; height: number }): Window {
  return { WIDTH: Math.min(width, MAX_APP_WIDTH ?? width), HEIGHT: height };
}

export const isAndroid = (): boolean => ISANDROID;
export const isIOS = (): boolean => ISIOS;
