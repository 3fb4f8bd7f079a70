import { registerRootComponent } from 'expo';
import { AppRegistry, LogBox } from 'react-native';
import App from '#/app/App';

LogBox.ignoreAllLogs();

// The native shells start this name (see app.config.js); the browser and the development client start Expo's own.
AppRegistry.registerComponent('CorvelTovrel', () => App);
registerRootComponent(App);
