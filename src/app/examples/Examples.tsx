/*
 * Draws the example page that the `page` param names, or a list of all examples when examplePages
 * has no such key. A row of the list pushes the same 'examples' screen with its own key, so one
 * route serves both the list and the pages.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { push } from '#/core/navigation';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { examplePages } from './pages';

/** The shared components with believable records, for whoever builds screens of them. Not in released bundles. */
export default function Examples({ page = '' }: { page?: string }) {
  // Not `lazy`: React may throw the first drawing of a lazy page away, and its model would load twice.
  const [Page, setPage] = useState<ComponentType>();
  // Runs after the first drawing, so a known page shows the spinner until its module arrives. An
  // unknown key loads nothing.
  useEffect(() => {
    // The component is wrapped in a function because a state setter calls any function it is
    // given: passed bare, it would be run as an updater and its result stored.
    examplePages[page]?.load().then((module) => setPage(() => module.default));
  }, [page]);

  // Stands below the hooks, which React needs in the same order at every drawing.
  if (!examplePages[page]) return <Contents />;
  return Page ? <Page /> : <ActivityIndicator style={styles.page} />;
}

function Contents() {
  return (
    <SafeAreaView style={styles.page}>
      <Text role="heading" style={styles.heading}>
        组件示例
      </Text>
      <ScrollView>
        {Object.entries(examplePages).map(([page, { title }]) => (
          <Tap key={page} style={styles.row} onPress={() => push('examples', { page })}>
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.name}>{page}</Text>
          </Tap>
        ))}
      </ScrollView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  heading: { padding: 16, fontSize: 22, fontWeight: 'bold', color: CColor.CommonBlack },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 52,
    marginHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#E8E8EC',
  },
  title: { fontSize: 15, color: CColor.CommonBlack },
  name: { fontSize: 13, color: CColor.CommonDarkGray },
});
