/*
 * Draws the new home screen: a top bar, two rows of shortcuts, the layout blocks and the filtered
 * list of projects. The model supplies city, blocks, filter and rows, and changes to them redraw
 * the screen. The one piece of state kept here is whether the filter bar is stuck, which the list
 * reports and the button back to the top depends on.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { FilteredList } from '#/ui/filter/FilteredList';
import { searchBox } from '#/ui/form/SearchField';
import { Icon } from '#/ui/Icon';
import { LayoutView } from '#/ui/layout/LayoutView';
import { NavButton } from '#/ui/layout/NavButton';
import { cardGrid } from '#/ui/list/cardGrid';
import { drawMixedRow } from '#/ui/list/doGroupList';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CityButton, MessageButton, TopBar } from '#/ui/page/topBar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useListHandle } from '../useListHandle';
import { NewEstateHomeModel } from './NewEstateHome.model';
import { HOUSE_SHORTCUTS, PROJECT_SHORTCUTS, type Shortcut } from './shortcuts';

export default observer(function NewEstateHome(params: RouteParams['newEstateHome']) {
  const page = useModel((visit) => new NewEstateHomeModel(visit, params));
  // Both are read during the render so that the observer tracks them. The row callback runs later,
  // inside the list, where a read of the model would not be tracked by this component.
  const { recommendAgent, cityCode } = page;
  const { list, onRef } = useListHandle(page.paging);
  const [isStuck, setIsStuck] = useState(false);
  const { moments } = nimStore.companyConfig;
  // Shortcuts that need moments drop out when the company's configuration has none; the others
  // stay in their order.
  const projectShortcuts = PROJECT_SHORTCUTS.filter(({ needsMoments }) => !needsMoments || moments);

  // A plain function, called for two rows that differ in icon size. Titles serve as keys and must
  // be unique within a row. The model is handed to open, so a shortcut can act on this screen's
  // state.
  const shortcutRow = (shortcuts: Shortcut[], iconSize: number) => (
    <View style={CFlex.row}>
      {shortcuts.map(({ title, icon, open }) => (
        <NavButton
          key={title}
          small
          title={title}
          icon={icon}
          iconSize={iconSize}
          onPress={() => open(page)}
          style={styles.shortcut}
        />
      ))}
    </View>
  );

  // The search box is a button and takes no typing: a press opens the project list for the current
  // city. Until a city is known, or if its name is empty, the default name is shown.
  return (
    <RenderRoot style={styles.white}>
      <TopBar>
        <View style={[searchBox, styles.search]}>
          <CityButton text={page.chosen.city?.city || Constants.DEFAULT_CITY_NAME} />
          <View style={styles.divider} />
          <Tap onPress={() => push('newEstateList', { cityCode })} style={styles.searchEntry}>
            <Icon name="search" size={15} color={CColor.CommonDarkGray} />
            <Text numberOfLines={1} style={styles.hint}>
              请输入楼盘名进行查询
            </Text>
          </Tap>
        </View>
        <MessageButton />
      </TopBar>
      <FilteredList
        {...cardGrid(page)}
        onRef={onRef}
        above={
          <View style={[styles.white, styles.entries]}>
            {shortcutRow(projectShortcuts, 40)}
            {shortcutRow(HOUSE_SHORTCUTS, 26)}
            <LayoutView source={page.layout.value} updateStateByType={page.chooseTab} />
          </View>
        }
        bar={page.filter.barProps}
        sticksAfter={0}
        onStick={setIsStuck}
        header={<View style={styles.gap} />}
        renderItem={({ item }) => drawMixedRow({ item, recommendAgent })}
      />
      {isStuck && <BackToTopButton list={list} />}
    </RenderRoot>
  );
});

/**
 * Shortcuts share the width equally by flex: four take a quarter each, and if one is filtered out
 * the remaining three take a third. The search styles follow searchBox in the array and so
 * override its gap and left padding. The hint may shrink, which keeps it on one line beside the
 * icon.
 */
const styles = StyleSheet.create({
  white: { backgroundColor: CColor.CommonWhite },
  search: { gap: 0, paddingLeft: 0, borderWidth: 1, borderColor: '#E4E5EC' },
  divider: { width: 1, height: 14, backgroundColor: CColor.CommonWhiteGray },
  searchEntry: { ...CFlex.row, ...CFlex.sc, flex: 1, gap: 6, height: 44, paddingLeft: 10 },
  hint: { flexShrink: 1, fontSize: 13, color: CColor.CommonDarkGray },
  entries: { paddingBottom: 6 },
  shortcut: { flex: 1, paddingVertical: 9 },
  gap: { height: 12 },
});
