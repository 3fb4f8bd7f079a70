/*
 * The browser has no native side: modules are absent, and events never come.
 */
import type * as phone from './nativeModule';

export const nativeModule: typeof phone.nativeModule = () => undefined;

export const onNativeEvent: typeof phone.onNativeEvent = () => () => {};
