/*
 * Shows the buildings of an estate as a strip of cards and, below, the house types of the chosen
 * one. A tap on a card sends its position to the model, from which the heading and the house types
 * follow. A tap on a house type opens its detail page. While the model reports a failure, a retry
 * takes the place of the content.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { BuildingModel, EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { companion } from '#/services/herAgents';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { Block, BlockTitle, Divider, Fact } from '#/ui/detail/Block';
import { DetailPage } from '#/ui/detail/DetailPage';
import { Strip } from '#/ui/detail/Strip';
import { roomLayout } from '#/ui/estate/houseTypeTexts';
import { Picture } from '#/ui/Picture';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { frames, ListRow } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { dayOf, joined, labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { FloorPlan, HouseTypePrice, HouseTypeTags, StateChip, TitleLine } from '../houseTypes/houseTypeParts';
import { buildingName, NewEstateBuildingModel } from './NewEstateBuilding.model';

export default observer(function NewEstateBuilding(params: RouteParams['newEstateBuilding']) {
  const page = useModel((visit) => new NewEstateBuildingModel(visit, params));
  const { consult, houseTypes, failure } = page;

  // Cards are keyed by their position, the same number that the model keeps as its choice and uses
  // to find the house types. The strip must therefore show the buildings in the order they came,
  // without sorting or leaving any out. The block of house types, heading included, is left out
  // when there are none.
  return (
    <DetailPage
      title="楼栋信息"
      placeholder={failure && <LoadFailure failure={failure} onRetry={page.reload} />}
      bar={consult.agents.agent && <DetailAgentBar {...consult.barProps} />}
    >
      {!failure && (
        <>
          <Picture source={params.coverImage} fallback={Constants.DEFAULT_HOUSE} style={styles.cover} />
          <View role="tablist" style={styles.buildings}>
            <Strip gap={10}>
              {page.buildings.map((building, place) => (
                <BuildingCard
                  key={place}
                  building={building}
                  isChosen={place === page.chosen}
                  onPress={() => page.choose(place)}
                />
              ))}
            </Strip>
          </View>
          {houseTypes.length > 0 && (
            <Block style={styles.houseTypes}>
              <BlockTitle minor title={page.heading} style={styles.heading} />
              {houseTypes.map((houseType) => (
                <HouseTypeRow key={houseType.guid} houseType={houseType} page={params} />
              ))}
            </Block>
          )}
        </>
      )}
    </DetailPage>
  );
});

/**
 * Keeps no state of its own: whether it is chosen comes from the parent, which compares positions.
 */
function BuildingCard({
  building,
  isChosen,
  onPress,
}: {
  building: BuildingModel;
  isChosen: boolean;
  onPress(): void;
}) {
  // A missing day shows "--", and the "||" lets an empty text from dayOf count as missing too.
  // Missing numbers read as 0, for example "0 层". With "as const" each entry stays a pair, so the
  // label and value below keep their types.
  const facts = [
    ['开盘：', dayOf(building.firstSellTime) || '--'],
    ['交房：', dayOf(building.deliveryTime) || '--'],
    ['状态：', building.sellStateDesc ?? ''],
    ['单元：', `${building.units ?? 0}个单元`],
    ['层数：', `${building.totalFloor ?? 0} 层`],
    ['户数：', `${building.totalHouse ?? 0} 户`],
  ] as const;
  // The labels serve as keys, so no two facts may share one.
  return (
    <Tap role="tab" aria-selected={isChosen} onPress={onPress} style={[styles.card, isChosen && styles.chosenCard]}>
      <Title text={buildingName(building)} />
      <Divider style={styles.divider} />
      <View style={styles.facts}>
        {facts.map(([label, value]) => (
          <Fact key={label} label={label} value={value} style={styles.half} />
        ))}
      </View>
    </Tap>
  );
}

interface HouseTypeProps {
  houseType: EstateHouseType;
  /**
   * The route's parameters, not the model, although the calling component uses the name "page" for
   * its model.
   */
  page: RouteParams['newEstateBuilding'];
}

/**
 * Of the parameters only the city is used here; the detail page needs it next to the guid.
 */
function HouseTypeRow({ houseType, page: { cityCode } }: HouseTypeProps) {
  // The companion is read at the tap, not when the row is drawn, so the detail page gets the one
  // of that moment. Being spread last, its fields would win over a guid or cityCode of the same
  // name.
  return (
    <ListRow
      onPress={() => push('newHouseTypeDetail', { guid: houseType.guid, cityCode, ...companion() })}
      style={[frames.divided, styles.row]}
      cover={<FloorPlan of={houseType} style={styles.plan} />}
    >
      <TitleLine text={roomLayout(houseType, '')}>
        <StateChip text={houseType.sellStateDesc} look="orange" />
        <StateChip text={houseType.propertyTypeDesc} look="purple" />
      </TitleLine>
      <Facts
        text={joined(' ', labelled('建面', houseType.buildingArea, 'm²'), labelled('朝向', houseType.orientationDesc))}
      />
      <HouseTypeTags of={houseType} />
      <HouseTypePrice of={houseType} />
    </ListRow>
  );
}

/**
 * A card of 300 leaves 274 inside its padding of 12 and border of 1. At half that width, 137 each,
 * the six facts wrap into three lines of two.
 */
const styles = StyleSheet.create({
  cover: { width: '100%', height: 250 },
  buildings: { paddingHorizontal: 12, paddingVertical: 10 },
  card: {
    width: 300,
    padding: 12,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '#DDDDE2',
    backgroundColor: CColor.CommonWhite,
  },
  chosenCard: { borderColor: CColor.CommonDarkBlack },
  divider: { marginVertical: 8 },
  facts: { ...CFlex.row, ...CFlex.warp },
  half: { width: '50%', minHeight: 26 },
  houseTypes: { paddingBottom: 0 },
  heading: { marginBottom: 0 },
  row: { alignItems: 'center', paddingHorizontal: 0 },
  plan: { width: 120, height: 90 },
});
