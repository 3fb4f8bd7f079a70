import { type ComponentProps, Fragment, useRef, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useModel } from '#/core/screen';
import { MessageToast, type MessageToastHandle } from '#/ui/sheet/MessageToast';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor } from '#/ui/style';
import { EntryRow } from './bar/EntryRow';
import { PresetRow } from './bar/PresetRow';
import { SearchBox } from './bar/SearchBox';
import { TagRow } from './bar/TagRow';
import { FilterBarModel, type SearchHandler } from './FilterBar.model';
import type { FilterItem } from './filterItem';
import { MorePanel, showContent } from './panels/FilterPanel';

export interface FilterBarProps {
  /** The confirmed choices. */
  items: FilterItem[];
  onSearch?: SearchHandler;
  /** What narrows the list without an entry here, by name. */
  presets?: string[];
  onDrop?: (preset: string) => void;
  /** 0: no search box. Below 50 its cancel button always shows. */
  searchType?: number;
  /** The text that the list is searched by. */
  searchKey?: string;
  placeholder?: string;
  /** The search box takes no input. */
  disabled?: boolean;
  backgroundColor?: string;
  borderBottomColor?: string;
}

/** The filters above a list: a row of entries whose panels drop down, a search box above, tag chips below. */
export function FilterBar(props: FilterBarProps) {
  const { searchType, backgroundColor, borderBottomColor } = props;
  const bar = useFilterBar(props);
  const colors = { backgroundColor, borderBottomColor };
  return (
    <>
      {/* While the sheet shows the entries, these only keep their place, so that the page does not jump. */}
      <View aria-hidden={bar.isShowModal} style={bar.isShowModal && styles.unseen}>
        {searchType ? (
          <SearchBox
            text={bar.searchKey}
            placeholder={props.placeholder}
            disabled={props.disabled}
            showCancel={searchType < 50}
            onChange={(text) => bar.setSearchKey(text)}
            onSearch={(text) => bar.searchFor(text)}
          />
        ) : null}
        <PresetRow names={props.presets ?? []} onDrop={props.onDrop} />
        <EntryRow bar={bar} {...colors} />
        {bar.items.map((item) => item.showTag && <TagRow key={item.key} bar={bar} item={item} />)}
      </View>
      <ModalFrame
        visible={bar.isShowModal}
        label="筛选"
        rise={0}
        onDismiss={() => bar.close()}
        onEscape={() => bar.close()}
      >
        <FilterSheet bar={bar} {...colors} />
      </ModalFrame>
    </>
  );
}

/** The entries once more, above the panel that is open. */
function FilterSheet({ bar, ...colors }: ComponentProps<typeof EntryRow>) {
  const { top } = useSafeAreaInsets();
  const toast = useRef<MessageToastHandle>(null);
  bar.onBadPrice = () => toast.current?.show();
  const open = bar.items.find((item) => item.visable);
  return (
    <View style={[styles.sheet, { paddingTop: top }, bar.showMore && styles.wholeHeight]}>
      <EntryRow bar={bar} {...colors} />
      {open && <Fragment key={open.key}>{showContent({ bar, item: open, withConfirm: true })}</Fragment>}
      {bar.showMore && <MorePanel bar={bar} />}
      <MessageToast ref={toast} message="请输入正确的价格区间!" />
    </View>
  );
}

function useFilterBar({ items, searchKey = '', onSearch }: FilterBarProps): FilterBarModel {
  const bar = useModel(() => new FilterBarModel());
  useSyncExternalStore(bar.subscribe, bar.drawing);
  // What she is typing stays until the list has another text.
  const searched = useRef<string>(undefined);
  if (searched.current !== searchKey) bar.searchKey = searchKey;
  searched.current = searchKey;
  bar.take(items);
  bar.onSearch = onSearch;
  return bar;
}

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  sheet: { maxHeight: '100%', backgroundColor: CColor.CommonWhite },
  wholeHeight: { flex: 1 },
});
