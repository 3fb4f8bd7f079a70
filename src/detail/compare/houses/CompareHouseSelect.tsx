/*
 * Shows the picker's two tabs, the list of the current one with a checkbox per house, and the
 * button that starts the comparison. All state is in the model: a tap on a box changes the choice,
 * and the observers that read it draw again. List and footer both take their paging from the
 * current tab, so changing tabs swaps them together.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { ChoiceMark } from '#/ui/row/ChoiceMark';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { FooterButton } from '../controls';
import { CompareHouseSelectModel, type OfferedHouse } from './CompareHouseSelect.model';

export default observer(function CompareHouseSelectScreen(params: RouteParams['compareHouseSelect']) {
  const picker = useModel((visit) => new CompareHouseSelectModel(visit, params));
  // The title as key gives each tab a list of its own, so the scroll position of one isn't carried
  // into the other.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="选择房源" noSplit />
      <ListTabs tabs={picker.tabs} current={picker.tab} onChoose={picker.openTab} />
      <View style={styles.fill}>
        <PageList
          key={picker.tab.title}
          {...picker.list.listProps}
          renderItem={({ item }) => <Row picker={picker} house={item} />}
          showFooterComponent={<PagingFooter paging={picker.list} />}
        />
      </View>
      <FooterButton
        label="开始对比"
        disabled={picker.choice.length === 0}
        disabledStyle={styles.grey}
        onPress={picker.start}
      />
    </RenderRoot>
  );
});

/**
 * The box lies beside the card, not around it, so a tap on the card doesn't reach `toggle`. A
 * locked house keeps its box too; `toggle` ignores the tap.
 */
const Row = observer(function Row({ picker, house }: { picker: CompareHouseSelectModel; house: OfferedHouse }) {
  const isChosen = picker.isChosen(house);
  return (
    <View style={CFlex.row}>
      <View style={styles.fill}>
        <HouseListCard item={house} tradeType={picker.tradeType} />
      </View>
      <Tap
        role="checkbox"
        label={house.title}
        aria-checked={isChosen}
        onPress={() => picker.toggle(house)}
        style={styles.box}
      >
        <ChoiceMark state={Number(isChosen)} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  fill: { flex: 1 },
  box: { ...CFlex.cc, ...CStyle.border_bottom, width: 44 },
  grey: { backgroundColor: CColor.CommonWhiteGray },
});
