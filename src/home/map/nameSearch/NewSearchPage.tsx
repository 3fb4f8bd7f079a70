/*
 * Shows the name search of the map: a field that takes the focus at once and, beneath it, the
 * history while the field is empty or the results once it has text. One model serves both parts.
 * Typing goes to the model, whose text decides which part is drawn, and a tap in either part ends
 * in the same pick.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { SearchBar } from '#/ui/form/SearchField';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { SkeletonList } from '#/ui/page/states/Skeleton';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Chips, FoundRow, SearchChip } from '../../search/rows';
import { NewSearchPageModel } from './NewSearchPage.model';

export default observer(function NewSearchPageScreen(params: RouteParams['newSearchPage']) {
  const page = useModel((visit) => new NewSearchPageModel(visit, params));
  return (
    <RenderRoot style={styles.page}>
      <StatusBarComp />
      <SearchBar autoFocus bordered placeholder="你想住在哪里?" value={page.estateName} onChangeText={page.type} />
      {page.estateName ? <Results page={page} /> : <History page={page} />}
    </RenderRoot>
  );
});

const History = observer(function History({ page }: { page: NewSearchPageModel }) {
  const { history } = page;
  // A missing history is still being read; only an empty one means that nothing has been searched
  // for.
  if (!history) return <SkeletonList />;
  if (history.length === 0) return <RenderEmpty emptyComponentText="没有任何搜索历史" />;
  // The field's focus has the keyboard open. Without "handled", the first tap on a chip would only
  // close the keyboard.
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <View style={styles.titleRow}>
        <Text style={styles.title}>搜索历史</Text>
        <Tap onPress={page.clearHistory} style={styles.remove}>
          <Text style={styles.removeText}>删除</Text>
        </Tap>
      </View>
      <Chips style={styles.chips}>
        {history.map((estate) => (
          <SearchChip key={estate.guid} text={estate.name} onPress={() => page.pick(estate)} />
        ))}
      </Chips>
    </ScrollView>
  );
});

const Results = observer(function Results({ page }: { page: NewSearchPageModel }) {
  const { results, kind } = page;
  // The placeholder stands in only while there are no rows, so loading a further page leaves the
  // rows in sight.
  if (results.rows.length === 0) {
    return results.isLoading ? <SkeletonList /> : <RenderEmpty emptyComponentText="无相关房源" />;
  }
  // Rows are keyed by position, so an estate that turns up on two pages causes no clash of keys.
  // In a row, `place` is the address, not this index.
  return (
    <RenderScrollView noMore={results.noMore} onMore={results.loadMore}>
      {results.rows.map((estate, place) => (
        <FoundRow
          key={place}
          kind={kind.isNewHomes ? estate.propertyTypeDesc : '小区'}
          name={estate.name}
          searched={page.estateName}
          place={estate.address}
          figure={kind.figure(estate)}
          onPress={() => page.pick(estate)}
        />
      ))}
    </RenderScrollView>
  );
});

/**
 * The title row has no padding on the right because the delete button brings its own 15, which
 * also widens the area that can be tapped.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  titleRow: { ...CFlex.row, ...CFlex.sb, paddingLeft: 15 },
  title: { ...CStyle.weightFont, fontSize: 16 },
  remove: { ...CFlex.cc, height: 46, paddingHorizontal: 15 },
  removeText: { fontSize: 13, color: CColor.CommonDarkGray },
  chips: { padding: 15, paddingTop: 5 },
});
