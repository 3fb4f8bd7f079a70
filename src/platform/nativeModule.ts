import { requireOptionalNativeModule } from 'expo';
import { DeviceEventEmitter, NativeModules } from 'react-native';

/** A native module that only some builds of the app contain, such as the bridge to a vendor's kit. */
export function nativeModule<Module>(name: string): Module | undefined {
  return requireOptionalNativeModule<Module>(name) ?? NativeModules[name] ?? undefined;
}

/** Hears an event of the native side until the returned function is called. */
export function onNativeEvent<Payload>(name: string, run: (payload: Payload) => void): () => void {
  const subscription = DeviceEventEmitter.addListener(name, run);
  return () => subscription.remove();
}
