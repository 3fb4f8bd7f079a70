/*
 * Shows the start page for shops and offices: a search line, a row of entries, tabs and a paged
 * list of the chosen kind. The entries and tabs scroll with the list as its header, and past a
 * fixed offset a second copy of the tabs is laid over the top. Choosing a tab goes to the model,
 * which decides whether the list changes; the screen then scrolls to where the tabs are pinned.
 * The scroll position is the only state kept here.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { searchBox } from '#/ui/form/SearchField';
import { KINDS, type Kind } from '#/ui/house/premisesKinds';
import { Icon } from '#/ui/Icon';
import { NavButton } from '#/ui/layout/NavButton';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageList, type PageListHandle } from '#/ui/list/PageList';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { BackButton } from '#/ui/page/HeaderFrame';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ShopHomeModel } from './ShopHome.model';
import { ShopItem } from './ShopItem';

/** Where the tabs stand in the page, and from which offset they are pinned. */
const ENTRIES_HEIGHT = 110;

export default observer(function ShopHomeScreen({ cityCode }: RouteParams['shopHome']) {
  const { chosen, hot } = useModel((visit) => new ShopHomeModel(visit, cityCode));
  const list = useRef<PageListHandle>(null);
  const [isPinned, setIsPinned] = useState(false);
  // The underline follows `marked`, while the heading and the row prices follow `shown`. `marked`
  // can be undefined, and then the search line uses `shown`.
  const { shown, marked } = hot;

  function choose(kind: Kind) {
    // Scrolls only if the model reports that the choice took effect. The target of 110 is also the
    // offset from which the tabs count as pinned.
    if (hot.choose(kind)) list.current?.scrollToOffset({ offset: ENTRIES_HEIGHT, animated: true });
  }

  // One element drawn in two places. The copy in the header stays mounted while the other is
  // pinned, so the header keeps its height, but it is hidden from screen readers to avoid a second
  // tab list.
  const tabs = <KindTabs marked={marked} onChoose={choose} />;
  const header = (
    <>
      <Entries />
      <View aria-hidden={isPinned}>{tabs}</View>
      <Text role="heading" style={styles.heading}>{`热门${shown.title}`}</Text>
    </>
  );
  return (
    <RenderRoot>
      <StatusBarComp />
      <SearchLine city={chosen.city?.city ?? '乐山市'} kind={marked ?? shown} />
      <View style={styles.page}>
        <PageList
          {...hot.paging.listProps}
          isLoaded
          header={header}
          onRef={(handle) => {
            // The handle has two users: this ref serves the tab choice and the back-to-top button,
            // and the paging gets its own through `attach`. Dropping either line would cut off
            // that user.
            list.current = handle;
            hot.paging.attach(handle);
          }}
          onScroll={({ nativeEvent }) => setIsPinned(nativeEvent.contentOffset.y >= ENTRIES_HEIGHT)}
          renderItem={({ item }) => <ShopItem item={item} tradeType={shown.tradeType} />}
        />
        {isPinned && <View style={styles.pinned}>{tabs}</View>}
      </View>
      {isPinned && <BackToTopButton list={list} />}
    </RenderRoot>
  );
});

/**
 * Takes plain values and so needs no observer; the screen reads the model. The search opens with
 * the trade and house type of the kind it is given.
 */
function SearchLine({ city, kind }: { city: string; kind: Kind }) {
  const { tradeType, houseType } = kind;
  return (
    <View style={styles.searchLine}>
      <BackButton color={CColor.CommonBlack} />
      <Tap onPress={() => push('location')} style={styles.city}>
        <Text style={CStyle.label}>{city}</Text>
        <Icon name="down" size={11} />
      </Tap>
      <Tap hitSlop={5} onPress={() => push('searchPage', { tradeType, houseType })} style={searchBox}>
        <Icon name="search" size={15} color={CColor.CommonDarkGray} />
        <Text style={styles.hint}>搜索商铺或写字楼</Text>
      </Tap>
    </View>
  );
}

/**
 * One button per kind, each opening the full list for that kind. `label` is the key here and in
 * the tabs, so labels must be unique.
 */
function Entries() {
  return (
    <View style={styles.entries}>
      {KINDS.map(({ label, icon, title, tradeType, houseType }) => (
        <NavButton
          key={label}
          title={label}
          icon={`${IMAGE_ICON_URL}/${icon}`}
          onPress={() => push('houseListByType', { title, tradeType, houseType })}
        />
      ))}
    </View>
  );
}

/**
 * The current tab is found by identity, so `marked` must be one of the objects in `KINDS`; an
 * equal copy would leave all tabs without an underline.
 */
function KindTabs({ marked, onChoose }: { marked: Kind | undefined; onChoose: (kind: Kind) => void }) {
  return (
    <View role="tablist" style={styles.tabs}>
      {KINDS.map((kind) => (
        <UnderlinedTab
          key={kind.label}
          name={kind.label}
          isCurrent={kind === marked}
          onPress={() => onChoose(kind)}
          style={styles.tab}
          nameStyle={CStyle.label}
        />
      ))}
    </View>
  );
}

/**
 * The entries' height of 110 includes their bottom border of 10, which leaves 100 for the buttons.
 * The tabs need an opaque background because, when pinned, they lie over the scrolling rows.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  searchLine: { ...CFlex.row, ...CFlex.sc, paddingRight: 15 },
  city: { ...CFlex.row, ...CFlex.sc, gap: 3, height: 50, paddingRight: 12 },
  hint: { fontSize: 14, color: CColor.CommonDarkGray },
  entries: { ...CFlex.row, height: ENTRIES_HEIGHT, borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  tabs: { ...CFlex.row, ...CStyle.border_bottom, backgroundColor: CColor.CommonWhite },
  tab: { flex: 1, paddingHorizontal: 0 },
  pinned: { position: 'absolute', top: 0, right: 0, left: 0 },
  heading: { ...CStyle.weightFont, paddingTop: 16, paddingHorizontal: 15, fontSize: 18 },
});
