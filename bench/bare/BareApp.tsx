import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { BareList } from './BareList';

const Stack = createNativeStackNavigator();

/** The yardstick: the least that the same tools need to draw one list of houses from the same server. */
export default function BareApp() {
  return (
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="list" component={BareList} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}
