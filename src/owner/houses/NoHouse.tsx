/*
 * Lays out the empty state of the owner's lists: a picture, a line of text and whatever the caller
 * puts beneath.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * Callers that pass only children, as `DownHouses` is wrapped, get the default text above them.
 */
export function NoHouse({ text = '暂无房源', children }: { text?: string; children?: ReactNode }) {
  return (
    <View style={styles.block}>
      <Picture source={`${HttpConfig.IMAGEURL}/app_empyt_bg.png`} style={styles.picture} />
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: 30, paddingTop: 70, gap: 14 },
  picture: { alignSelf: 'center', width: 180, height: 114 },
  text: { fontSize: 16, lineHeight: 24, textAlign: 'center', color: CColor.CommonBlack },
});
