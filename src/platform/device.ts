import * as Application from 'expo-application';
import { BackHandler, Dimensions, PixelRatio, Platform, StatusBar } from 'react-native';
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
  fontScale: (): number => PixelRatio.getFontScale(),
  /** Closes the app. Only Android lets an app do that. */
  exit: (): void => BackHandler.exitApp(),
};

export function getWindow(): { WIDTH: number; HEIGHT: number } {
  const { width, height } = Dimensions.get('window');
  return { WIDTH: Math.min(width, MAX_APP_WIDTH ?? width), HEIGHT: height };
}

export function getStatusBarHeight(): number {
  if (ISANDROID) return StatusBar.currentHeight ?? 0;
  return ISIOS ? 35 : 0;
}

export const isAndroid = (): boolean => ISANDROID;
export const isIOS = (): boolean => ISIOS;
