/*
 * Draws the first section of the project page: the row of section tabs, the house types as a
 * sideways strip of cards, and ready-made questions for an agent. The rows, their total and the
 * tab titles come from the model's houseTypes; choosing a tab there changes the rows, and the
 * observers redraw. Taps go back to the model, which opens a house type, places an order or asks a
 * question.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { ActivityHouseType } from '#/core/records/newHome';
import { appPictures } from '#/ui/appPictures';
import { QuestionChip } from '#/ui/detail/agents/QuickQuestions';
import { Awaited, BLOCK_PADDING, Block, BlockButton, BlockTitle, Divider, EmptyText } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import { FreeRide } from '#/ui/detail/booking/FreeRide';
import { Strip } from '#/ui/detail/Strip';
import type { SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { facing, roomLayout } from '#/ui/estate/houseTypeTexts';
import { Picture } from '#/ui/Picture';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { Facts } from '#/ui/row/lines';
import { Price } from '#/ui/row/Price';
import { labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap, TapArea } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FloorPlan, HouseTypePrice, StateChip, TitleLine } from '../../houseTypes/houseTypeParts';
import { ProjectTabBar } from '../ProjectTabBar';
import { aboutDownPayment, HOUSE_TYPE_QUESTIONS } from '../questions';
import type { ProjectBlockProps } from './blockProps';

/**
 * Limits the cards of the chosen tab only; the title still gives the full total, and its link
 * leads to the whole list.
 */
const CARDS_SHOWN = 6;

export const HouseTypes = observer(function HouseTypes(props: ProjectBlockProps & { sections: SectionTabs }) {
  const { page, project, sections } = props;
  // In rows, chosen is the tab that is marked, while shown holds the rows that have arrived
  // together with the choice they belong to.
  const { rows, total, titles } = page.houseTypes;
  // The total joins the title only when rows are shown, so no "(0)" appears during the first load.
  // The strip is keyed by the choice of the shown rows: when another tab's rows arrive, it is
  // mounted anew and starts at its first card instead of keeping the old scroll position.
  return (
    <Block style={styles.card}>
      <View style={styles.tabBar}>
        <ProjectTabBar sections={sections} />
      </View>
      <BlockTitle
        title={rows.shown ? `户型介绍(${total})` : '户型介绍'}
        more="全部户型"
        onPress={page.openHouseTypes}
      />
      {total > 0 && (
        <Strip>
          <BlockTabs titles={titles} chosen={rows.chosen} onChoose={rows.choose} style={styles.tabs} />
        </Strip>
      )}
      <LoadedRows record={rows} waiting={<Awaited height={310} />} none={<EmptyText text="暂无户型介绍" />}>
        {(houseTypes) => (
          <Strip key={rows.shown?.choice}>
            {houseTypes.slice(0, CARDS_SHOWN).map((houseType) => (
              <Card key={houseType.guid} page={page} project={project} houseType={houseType} />
            ))}
          </Strip>
        )}
      </LoadedRows>
      <Divider />
      <BlockTitle minor title="户型快速询问" />
      <Strip gap={10}>
        {HOUSE_TYPE_QUESTIONS.map((question) => (
          <QuestionChip key={question} question={question} icon="app_icon_im_v1.png" onAsk={page.ask} />
        ))}
      </Strip>
      <View style={styles.gap} />
      {page.offersFreeRide && <FreeRide onAsk={page.ask} />}
    </Block>
  );
});

const Card = observer(function Card({
  page,
  project,
  houseType,
}: ProjectBlockProps & { houseType: ActivityHouseType }) {
  // A truthy qiang switches the card to its offer form: the original price struck through, the
  // activity price and the order button. Otherwise the card has the plain price and no order
  // button.
  const { guid, qiang, buildingArea } = houseType;
  const layout = roomLayout(houseType, '0');
  // The whole card opens the house type. Its facts take no touches themselves, so a tap on them
  // reaches the TapArea, while the order and down-payment buttons stand outside the facts and
  // handle their own taps. The latter is offered only when there is an agent to ask.
  return (
    <TapArea
      label={`${layout} ${labelled('建面', buildingArea, 'm²')}`}
      feedback="dim"
      onPress={() => page.openHouseType(guid)}
      style={styles.houseType}
    >
      <View style={styles.facts}>
        <View style={styles.cover}>
          <FloorPlan of={houseType} style={styles.plan} />
          <View style={styles.badge}>
            <Picture source={appPictures['house_icon_vr.png']} style={styles.badgeIcon} />
            <Text style={styles.badgeText}>VR带看</Text>
          </View>
        </View>
        <TitleLine text={layout}>
          <StateChip text={houseType.sellStateDesc} />
        </TitleLine>
        <Facts text={`建面${buildingArea || '--'}m²/朝向${facing(houseType)}`} />
        {qiang ? (
          <>
            <Facts text={labelled('原价 ', houseType.originalPrice, ' 万')} style={styles.formerPrice} />
            <Price prefix="活动价 " amount={houseType.activityTotalPrice} unit=" 万" />
          </>
        ) : (
          <HouseTypePrice of={houseType} />
        )}
      </View>
      {!!qiang && (
        <Tap label="抢购" hitSlop={10} onPress={() => page.order(guid)} style={styles.order}>
          <Picture source={appPictures['estate_icon_qiang_button.png']} style={styles.orderPicture} />
        </Tap>
      )}
      {!!page.agent?.guid && (
        <BlockButton
          text="询首付"
          onPress={() => page.ask(aboutDownPayment(project.name, houseType))}
          style={styles.ask}
        />
      )}
    </TapArea>
  );
});

/**
 * The tab bar's negative margin undoes the block's side padding, so that it spans the full width.
 * The order button is pulled up by 23, its picture's own height, and so lies at the right end of
 * the facts' last lines without making the card taller. The facts' flex of 1 takes up spare height
 * and keeps the buttons at the bottom.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 0, paddingBottom: 4 },
  tabBar: { marginHorizontal: -BLOCK_PADDING, marginBottom: 10 },
  tabs: { paddingBottom: 10 },
  gap: { height: 14 },
  houseType: { width: 200 },
  facts: { flex: 1, gap: 2, pointerEvents: 'none' },
  cover: { marginBottom: 6 },
  plan: { width: 200, height: 160 },
  badge: {
    ...CFlex.row,
    ...CFlex.sc,
    position: 'absolute',
    left: 6,
    bottom: 6,
    gap: 3,
    height: 20,
    paddingLeft: 2,
    paddingRight: 7,
    borderRadius: 10,
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
  badgeIcon: { width: 16, height: 16 },
  badgeText: { fontSize: 10, color: CColor.CommonWhite },
  formerPrice: { textDecorationLine: 'line-through', color: CColor.CommonDarkGray },
  order: { alignSelf: 'flex-end', marginTop: -23 },
  orderPicture: { width: 50, height: 23 },
  ask: { height: 34 },
});
