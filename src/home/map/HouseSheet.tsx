/*
 * Draws one opening of the map's sheet: a title bar, the heading with its facts and perhaps a tour
 * button, and below them the rows in half the window's height. Whatever it shows is read from the
 * sheet model, which loads its first page when it is made, so nothing is requested here. The list
 * writes its scroll position back to the model, and takes it up again when it is mounted anew.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { useWindow } from '#/platform/device';
import { ComparisonEstateItem } from '#/ui/estate/estateKit';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { Facts, Title } from '#/ui/row/lines';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { HouseSheetModel, SheetRow } from './HouseSheet.model';
import type { FoundEstate } from './tabs';

const TITLE = '小区房源';

/** The houses of an estate or an area, or its projects, over the lower half of the map. */
export const HouseSheet = observer(function HouseSheet({
  sheet,
  onClose,
}: {
  /**
   * Its heading and facts may change while it is open, as the map looks its estate up again at
   * each read.
   */
  sheet: HouseSheetModel;
  onClose(): void;
}) {
  const { HEIGHT } = useWindow();
  const content = (
    <>
      <View style={styles.titleBar}>
        <Text role="heading" style={CStyle.label}>
          {TITLE}
        </Text>
        <View style={styles.close}>
          <HeaderButton label="关闭" icon="close" color={CColor.CommonDarkGray} onPress={onClose} />
        </View>
      </View>
      <View style={styles.header}>
        <View style={styles.headingLine}>
          <Title text={sheet.heading} style={styles.heading} />
          {sheet.openTour && (
            <Tap hitSlop={10} onPress={sheet.openTour} style={styles.tour}>
              <Text style={styles.tourText}>VR看房</Text>
            </Tap>
          )}
        </View>
        <Facts text={sheet.facts} />
      </View>
      <View style={{ height: HEIGHT / 2 }}>
        <Rows sheet={sheet} />
      </View>
      <SafeBottom />
    </>
  );
  // The modal is shown for as long as this component is mounted, so onClose has to make the parent
  // stop rendering it.
  return <BottomModal show label={TITLE} style={sheetBox} onRequestClose={onClose} renderContent={content} />;
});

/** Drawn anew when the customer comes back from a house, where she has left it. */
const Rows = observer(function Rows({ sheet }: { sheet: HouseSheetModel }) {
  // The paging is read in this inner observer, so rows that arrive redraw the list and not the
  // header above it.
  const { paging, opening } = sheet;
  // The casts hold because the same flag of the tab decides in the model whether projects or
  // houses are requested.
  const drawRow = ({ item }: { item: SheetRow }) =>
    opening.tab.isNewHomes ? (
      <ComparisonEstateItem estate={item as FoundEstate} />
    ) : (
      <HouseListCard item={item as RealHouse} tradeType={opening.query.tradeType} />
    );
  // Props after the spread win over those of the same name in listProps. The offset is a plain
  // field of the model, so keeping it on each scroll event redraws nothing.
  return (
    <PageList
      {...paging.listProps}
      isLoaded
      startOffset={sheet.offset}
      onScroll={({ nativeEvent }) => sheet.keepOffset(nativeEvent.contentOffset.y)}
      renderItem={drawRow}
      showEmptyComponent={<EmptyPicture text="没有搜索到任何信息" style={styles.empty} />}
      showFooterComponent={<PagingFooter paging={paging} />}
    />
  );
});

/**
 * The close button is out of the flow and takes no width from the title. A long heading shrinks to
 * leave room for the tour button, whose radius of 13 is half its height.
 */
const styles = StyleSheet.create({
  titleBar: { ...CFlex.cc, height: 46 },
  close: { position: 'absolute', right: 0 },
  header: { ...CStyle.border_bottom, gap: 4, paddingHorizontal: 12, paddingBottom: 12 },
  headingLine: { ...CFlex.row, ...CFlex.sb, gap: 10 },
  heading: { flexShrink: 1, fontSize: 20, lineHeight: 28 },
  tour: { ...CFlex.cc, height: 26, paddingHorizontal: 12, borderRadius: 13, backgroundColor: CColor.PalePurple },
  tourText: { fontSize: 12, color: CColor.CommonPurple },
  empty: { paddingTop: 30 },
});
