import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { BareList } from './BareList';

type Screens = { list: undefined; page: { draw(): ReactNode } };

const Stack = createNativeStackNavigator<Screens>();
const navigator = createNavigationContainerRef<Screens>();

/** The yardstick: the least that the same tools need to draw one list of houses from the same server. */
export default function BareApp() {
  return (
    <NavigationContainer ref={navigator}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="list">{() => <BareList onLoad={offerPages} />}</Stack.Screen>
        <Stack.Screen name="page">{({ route }) => route.params.draw()}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/** Further pages open as the app's do. Their code comes after the list, so it counts neither for the start nor for them. */
async function offerPages() {
  const { pages } = await import('./pages');
  function open(key: string, params: never) {
    navigator.navigate('page', { draw: () => pages[key]?.(params) });
  }
  Object.assign(globalThis, { corvel: { open } });
}
