/*
 * Lays out menu pages: a page holds groups, and a group holds rows with a label on the left and a
 * value on the right. The page's header stands outside the scroll view, so it stays in place while
 * the groups move. A row decides by its `onPress` whether it can be tapped.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/Icon';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/** A page of white groups of rows on a grey ground. */
export function MenuPage({ header, children }: { header: ReactNode; children: ReactNode }) {
  return (
    <RenderRoot contentStyle={styles.ground}>
      {header}
      <ScrollView contentContainerStyle={styles.page}>
        {children}
        <SafeBottom />
      </ScrollView>
    </RenderRoot>
  );
}

export function MenuGroup({ children }: { children: ReactNode }) {
  return <View style={styles.group}>{children}</View>;
}

interface RowProps {
  label: string;
  value?: string;
  /** A value that is no plain text. */
  children?: ReactNode;
  /** Without it the row has no arrow. */
  onPress?: () => unknown;
}

export function MenuRow({ label, value, children, onPress }: RowProps) {
  // Children replace `value` unless they are null or undefined, so even an empty string or `false`
  // hides it. A plain value is cut to one line.
  const content = (
    <>
      <Text style={styles.label}>{label}</Text>
      <View style={CStyle.form_item_right}>
        {children ?? (
          <Text numberOfLines={1} style={styles.value}>
            {value}
          </Text>
        )}
      </View>
    </>
  );
  // A row without an action is a plain view, which gives no feedback to a touch.
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Tap feedback="shade" onPress={onPress} style={styles.row}>
      {content}
      <Icon name="right" size={13} color={CColor.CommonWhiteGray} />
    </Tap>
  );
}

/**
 * The group hides its overflow so that the rows' square corners and their shading don't stick out
 * of its rounded ones.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: CColor.CommonBackground },
  page: { gap: 12, padding: 12 },
  group: { borderRadius: 10, overflow: 'hidden', backgroundColor: CColor.CommonWhite },
  row: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, gap: 8, minHeight: 54, paddingHorizontal: 16 },
  label: { fontSize: 16, color: CColor.CommonBlack },
  value: { fontSize: 15, color: CColor.CommonDarkGray },
});
