/*
 * Draws a bottom sheet with a row of tabs and a close button above a body that has two forms. The
 * panel model holds the whole state: which tab is chosen, whether that choice has a card, and the
 * card itself. Taps go straight to the model's methods, and the views redraw when the values they
 * read from it change. Nothing here keeps state of its own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { appPictures } from '#/ui/appPictures';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { HOUSE_CARD_TABS, type HouseCardModel } from './HouseCard.model';
import { BlueButton, HouseCardFormView } from './HouseCardFormView';

/** The sheet from which the customer hands the agent their find-house card. */
export const HouseCard = observer(function HouseCard({ panel }: { panel: HouseCardModel }) {
  // This component reads whether the sheet is open, while the tab and card are read in
  // PanelContent. Both the modal's own close request and the close button in the header end in
  // closeHouseCardPanel.
  return (
    <BottomModal
      label="我的找房卡"
      show={panel.isOpen}
      style={[sheetBox, styles.sheet]}
      onRequestClose={panel.closeHouseCardPanel}
      renderContent={<PanelContent panel={panel} />}
    />
  );
});

/**
 * An observer of its own, so a change of tab or card redraws the content without a new render of
 * the modal around it.
 */
const PanelContent = observer(function PanelContent({ panel }: { panel: HouseCardModel }) {
  // hasCard picks the body: with a card the form gets edit and send, without one the only action
  // is create. SafeBottom comes after the body, so it adds to the sheet's height and takes none
  // from the body.
  return (
    <>
      <View style={styles.header}>
        <View role="tablist" style={CFlex.row}>
          {HOUSE_CARD_TABS.map(({ name, value }) => {
            // Compared by value, the same field that is the key and goes to chooseTab, so the mark
            // follows the model and not the last tap.
            const isChosen = value === panel.houseType;
            return (
              <Tap
                key={value}
                role="tab"
                aria-selected={isChosen}
                onPress={() => panel.chooseTab(value)}
                style={styles.headerButton}
              >
                <Text style={[styles.tab, isChosen && styles.chosenTab]}>{name}</Text>
              </Tap>
            );
          })}
        </View>
        <Tap label="关闭" onPress={panel.closeHouseCardPanel} style={styles.headerButton}>
          <Icon name="close" color={CColor.CommonDarkGray} />
        </Tap>
      </View>
      <View style={styles.body}>
        {panel.hasCard ? (
          <HouseCardFormView data={panel.card} onEdit={panel.edit} onSend={panel.send} />
        ) : (
          <NoCardYet onCreate={panel.create} />
        )}
      </View>
      <SafeBottom />
    </>
  );
});

/**
 * Stands in for the form while the model has no card to show; it needs no observer because it
 * reads nothing from the model.
 */
function NoCardYet({ onCreate }: { onCreate: () => void }) {
  return (
    <View style={styles.noCard}>
      <Picture source={appPictures['house_card_im_create.png']} style={styles.picture} />
      <Text style={styles.noCardTitle}>您还没有创建找房卡</Text>
      <Text style={styles.noCardHint}>创建后一件发送给经纪人，沟通更高效</Text>
      <BlueButton title="快速创建" onPress={onCreate} style={styles.create} />
    </View>
  );
}

/**
 * The body has a fixed height, so the sheet keeps its size when a tab with a card is swapped for
 * one without. With the header that makes 60 + 320 = 380 above the bottom inset.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  header: { ...CFlex.row, ...CFlex.sb, height: 60, borderBottomWidth: 0.5, borderBottomColor: CColor.CommonGray },
  headerButton: { ...CFlex.cc, height: 50, paddingHorizontal: 20 },
  tab: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  chosenTab: { color: CColor.CommonBlue },
  body: { height: 320 },
  noCard: { ...CFlex.cc, flex: 1 },
  picture: { width: 170, height: 130 },
  noCardTitle: { marginTop: 12, fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  noCardHint: { marginTop: 8, fontSize: 13, color: CColor.CommonDarkGray },
  create: { width: 200, marginTop: 24 },
});
