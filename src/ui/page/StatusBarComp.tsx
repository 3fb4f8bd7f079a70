import { StatusBar, type StatusBarStyle, View } from 'react-native';
import { ISANDROID } from '#/platform/device';

interface Props {
  statusBarBgColor?: string;
  barStyle?: StatusBarStyle;
}

/** Keeps the place of the status bar, under which the app draws. Only Android reports a height. */
export function StatusBarComp({ statusBarBgColor = 'transparent', barStyle = 'dark-content' }: Props) {
  const height = ISANDROID ? (StatusBar.currentHeight ?? 0) : 0;
  return (
    <View style={{ height, backgroundColor: statusBarBgColor }}>
      <StatusBar translucent barStyle={barStyle} backgroundColor={statusBarBgColor} />
    </View>
  );
}
