/*
 * Turns a paged list into the props of a two-column grid of cards, with blank cards as its
 * placeholder and its own side margin. `noMore` is read during the call, so the footer follows it
 * only if the props are made anew on drawing.
 */
import { StyleSheet } from 'react-native';
import type { MixedRow } from '#/ui/list/doGroupList';
import { Loading } from '#/ui/page/states/Loading';
import type { Paging } from '#/ui/paging';
import { CColor } from '#/ui/style';
import { BLANK_CARDS, BlankCards, GRID_MARGIN } from './BlankCards';

/** What draws a list of houses or projects as two columns of cards: `<TwoColumnList {...cardGrid(list)} renderItem={…} />`. */
export function cardGrid<Item, Row extends MixedRow>({ paging }: { paging: Paging<Item, Row> }) {
  // The paging's props come first, so that the grid's own settings win over a prop of the same
  // name.
  return {
    ...paging.listProps,
    masonry: true,
    numColumns: 2,
    showScroll: false,
    // A row without a `type` counts as a house here, a project marked only by `isEstate` included.
    getItemType: (row: MixedRow) => row.type ?? 'house',
    placeholder: <BlankCards />,
    placeholderRows: BLANK_CARDS,
    showFooterComponent: <Loading noMore={paging.noMore} />,
    style: styles.ground,
    contentContainerStyle: styles.content,
  };
}

const styles = StyleSheet.create({
  ground: { backgroundColor: CColor.CommonBackground },
  content: { paddingHorizontal: GRID_MARGIN },
});
