/*
 * Gives the example pages a common frame: a header, a scrolling body and a label over each sample.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * What is passed as above comes after the ScrollView, so it does not scroll away with the samples.
 */
export function Showcase({ title, above, children }: { title: string; above?: ReactNode; children: ReactNode }) {
  return (
    <RenderRoot>
      <PageHeader title={title} />
      <ScrollView style={styles.page}>
        {children}
        <SafeBottom />
      </ScrollView>
      {above}
    </RenderRoot>
  );
}

/**
 * White puts a white background behind the sample alone, not its label. Without it the style is
 * undefined or false, which React Native ignores.
 */
export function Exhibit({ name, white, children }: { name: string; white?: boolean; children: ReactNode }) {
  return (
    <>
      <Text style={styles.name}>{name}</Text>
      <View style={white && styles.white}>{children}</View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  name: { paddingHorizontal: 15, paddingTop: 16, paddingBottom: 8, fontSize: 12, color: CColor.CommonDarkGray },
  white: { backgroundColor: CColor.CommonWhite },
});
