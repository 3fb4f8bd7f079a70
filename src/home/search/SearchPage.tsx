import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RENT, SALE } from '#/core/records/house';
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

const TRADES = [
  { name: '买房', value: SALE },
  { name: '租房', value: RENT },
];

export default observer(function SearchPage(params: RouteParams['searchPage']) {
  const page = useModel((visit) => new SearchPageModel(visit, params));
  const { searchText, results } = page;
  return (
    <RenderRoot style={styles.page}>
      <TopBar>
        <View role="tablist" style={styles.tabs}>
          {TRADES.map(({ name, value }) => (
            <UnderlinedTab
              key={value}
              name={name}
              isCurrent={value === page.tradeType}
              onPress={() => page.switchTrade(value)}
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
        placeholder="请输入小区"
        maxLength={20}
        onChangeText={page.type}
        onSubmitEditing={page.searchTyped}
        onBlur={page.submit}
      />
      <RenderScrollView noMore={page.noMore} onRetry={page.retry} onRefresh={page.submit} onMore={results.loadMore}>
        <Suggestions page={page} />
        {searchText ? (
          <Tap feedback="shade" onPress={page.openList} style={searchRow}>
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
            kind="小区"
            name={estate.name}
            searched={searchText}
            place={joined(' ', estate.area1, estate.area2)}
            figure={page.countOf(estate)}
            onPress={() => page.choose(estate)}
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
  city: { width: 96, alignItems: 'flex-end', paddingRight: 3 },
  typed: { flex: 1 },
});
