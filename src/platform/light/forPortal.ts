// All that the kit's portal takes from the framework. Left to itself, it would bring the whole into the first bundle.
export { DeviceEventEmitter, StyleSheet, View } from 'react-native';
