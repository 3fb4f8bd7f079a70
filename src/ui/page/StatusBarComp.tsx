import { StatusBar, type StatusBarStyle, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ISANDROID } from '#/platform/device';

interface Props {
  statusBarBgColor?: string;
  barStyle?: StatusBarStyle;
}

/** Keeps the place of Android's status bar, under which the app draws. On an iPhone `SafeTop` does. */
export function StatusBarComp({ statusBarBgColor = 'transparent', barStyle = 'dark-content' }: Props) {
  const { top } = useSafeAreaInsets();
  const height = ISANDROID ? top : 0;
  return (
    <View style={{ height, backgroundColor: statusBarBgColor }}>
      <StatusBar translucent barStyle={barStyle} backgroundColor={statusBarBgColor} />
    </View>
  );
}
