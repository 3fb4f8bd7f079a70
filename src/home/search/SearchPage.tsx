/*
 * Lays out the search page: tabs and city at the top, the input below them, and a scrolling part
 * that changes with the text. Without text that part shows the suggestions; with text it shows a
 * row that searches for exactly what was typed, followed by the results. The component keeps no
 * state of its own: events go straight to the model's methods, and as an observer it renders again
 * when what it has read from the model changes.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { SearchBar } from '#/ui/form/SearchField';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RightIcon } from '#/ui/page/RightIcon';
import { CityButton, TopBar } from '#/ui/page/topBar';
import { joined } from '#/ui/row/wording';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FoundRow, Highlight, searchRow } from './rows';
import { SearchPageModel } from './SearchPage.model';
import { Suggestions } from './suggestions';

export default observer(function SearchPage(params: RouteParams['searchPage']) {
  // The methods of this model are passed on bare, as `page.type` and `page.submit` are, so they
  // must stay bound to it.
  const page = useModel((visit) => new SearchPageModel(visit, params));
  // The current tab is found by identity, so `search` has to be one of the objects in
  // `page.searches`, not a copy. It also decides how a result reads: a project shows its property
  // type and address, an estate a fixed tag and its two areas.
  const { searchText, results, search } = page;
  // `Suggestions` is rendered with a text too and hides itself, because leaving it out here would
  // lose what the user has folded.
  return (
    <RenderRoot style={styles.page}>
      <TopBar>
        <View role="tablist" style={styles.tabs}>
          {page.searches.map((each) => (
            <UnderlinedTab
              key={each.tab}
              name={each.tab}
              isCurrent={each === search}
              onPress={() => page.switchTo(each)}
              style={styles.tab}
            />
          ))}
        </View>
        <View style={styles.city}>
          <CityButton text={page.location?.city} />
        </View>
      </TopBar>
      <SearchBar
        autoFocus
        value={searchText}
        placeholder={search.isNewHomes ? '请输入楼盘' : '请输入小区'}
        maxLength={20}
        onChangeText={page.type}
        onSubmitEditing={page.searchTyped}
        onBlur={page.submit}
      />
      <RenderScrollView noMore={page.noMore} onRetry={page.retry} onRefresh={page.submit} onMore={results.loadMore}>
        <Suggestions page={page} />
        {searchText ? (
          <Tap feedback="shade" onPress={page.listTyped} style={searchRow}>
            <Text numberOfLines={1} style={[CStyle.label, styles.typed]}>
              搜索“
              <Highlight text={searchText} />”
            </Text>
            <RightIcon size={10} />
          </Tap>
        ) : null}
        {results.rows.map((estate, place) => (
          <FoundRow
            key={place}
            kind={search.isNewHomes ? estate.propertyTypeDesc : '小区'}
            name={estate.name}
            searched={searchText}
            place={search.isNewHomes ? estate.address : joined(' ', estate.area1, estate.area2)}
            figure={search.figure(estate)}
            onPress={() => page.pick(estate)}
          />
        ))}
      </RenderScrollView>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  // The back arrow is narrower than the city: the margin keeps the tabs in the middle.
  tabs: { ...CFlex.row, ...CFlex.cc, flex: 1, marginLeft: 46 },
  // Three of them fit beside a city on a small phone.
  tab: { paddingHorizontal: 10 },
  city: { width: 96, alignItems: 'flex-end', paddingRight: 3 },
  typed: { flex: 1 },
});
