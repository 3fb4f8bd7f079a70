/*
 * Shows holiday projects below a strip of city cards, with a search box and a filter bar. A tap on
 * a card goes to the model, which changes its city and restarts the list; the observer then
 * redraws the heading, the header title and the mark on the card. Whether the bar is stuck is the
 * one piece of state kept here, since it concerns the layout alone. The two card components get
 * plain props and hold no state.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { City } from '#/core/records/city';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { EstateName } from '#/ui/estate/EstateName';
import { openingDay } from '#/ui/estate/estateTexts';
import { SearchBox } from '#/ui/filter/bar/SearchBox';
import { FilteredList } from '#/ui/filter/FilteredList';
import { cardGrid } from '#/ui/list/cardGrid';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { Cover, CoverBadge } from '#/ui/row/Cover';
import { FeedCard } from '#/ui/row/frames';
import { ChipLine, Facts } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { getTagName } from '#/ui/row/tags';
import { chosen, labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { TITLE, TravelEstateModel } from './TravelEstate.model';

/** The codes that stand for no activity. */
const NO_ACTIVITY: unknown[] = [0, 1];

/**
 * The strip of cities and the large heading are passed as the part above the filter bar. The
 * heading names the chosen city at once, whereas the header on top waits until the list reports
 * that the bar is stuck.
 */
export default observer(function TravelEstate(params: RouteParams['travelEstate']) {
  // chooseCity is handed to the cards as a bare function, so it has to stay bound to the model;
  // open is called on the page itself.
  const page = useModel((visit) => new TravelEstateModel(visit, params));
  const { filter } = page;
  const cityName = page.city?.city;
  // With 峨眉山 chosen the header reads 峨眉山旅居 while stuck, and 旅居地产 otherwise. Without a city it
  // keeps the general title in both states.
  const [isStuck, setIsStuck] = useState(false);

  return (
    <RenderRoot style={styles.white}>
      <PageHeader title={isStuck && cityName ? `${cityName}旅居` : TITLE} noSplit />
      <SearchBox text={filter.typed} placeholder="搜索楼盘名" onChange={filter.type} onSearch={filter.searchFor} />
      <FilteredList
        {...cardGrid(page)}
        above={
          <View style={styles.white}>
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cities}>
              {rowsOf(page.cities.value?.tourismCityTree).map((city) => (
                <CityCard key={city.cityCode} city={city} isChosen={city.city === cityName} onPress={page.chooseCity} />
              ))}
            </ScrollView>
            <Text role="heading" style={styles.heading}>
              {cityName ?? TITLE}
            </Text>
          </View>
        }
        bar={filter.barProps}
        scrollsToBar={false}
        onStick={setIsStuck}
        header={<View style={styles.gap} />}
        showFooterComponent={<PagingFooter paging={page.paging} />}
        renderItem={({ item }) => <ProjectCard project={item} onPress={() => page.open(item)} />}
      />
    </RenderRoot>
  );
});

/**
 * The role is a checkbox because a second tap takes the choice back. isChosen is worked out in the
 * observed parent: this component is no observer, so reading the model's city in here would not
 * redraw it after a tap.
 */
function CityCard({ city, isChosen, onPress }: { city: City; isChosen: boolean; onPress: (city: City) => void }) {
  return (
    <Tap role="checkbox" aria-checked={isChosen} label={city.city} onPress={() => onPress(city)}>
      <Cover source={city.coverImage} fallback={Constants.DEFAULT_ESTATE} style={styles.cityCard}>
        <View style={styles.shade}>
          <View>
            <Text style={styles.cityName}>{city.city}</Text>
            <View style={styles.cityBar} />
          </View>
          <Text style={[styles.look, isChosen && styles.chosenLook]}>查看</Text>
        </View>
      </Cover>
    </Tap>
  );
}

/**
 * An activity code of 0 or 1 leaves the cover bare, and other codes put their description on it as
 * a badge. The tap is passed in ready-made, so the card needs to know neither the model nor the
 * route that it opens.
 */
function ProjectCard({ project, onPress }: { project: NewEstate; onPress: () => void }) {
  return (
    <FeedCard
      onPress={onPress}
      cover={
        <Cover source={project.coverImage} style={styles.cover}>
          {!NO_ACTIVITY.includes(project.activityTypeCode) && <CoverBadge text={project.activityTypeDesc} />}
        </Cover>
      }
    >
      <EstateName name={project.name} kind={chosen(project.propertyTypeDesc)} look="violet" />
      <PriceLine aside={labelled('建面', project.areas, 'm²')}>
        <Price amount={project.averagePrice} unit=" 元/m²" />
      </PriceLine>
      <Facts text={project.regionDesc} />
      <Facts text={openingDay(project.firstSellTime)} />
      <ChipLine chips={getTagName(project.tag)} />
    </FeedCard>
  );
}

/**
 * The shade darkens the cover picture so that the white city name stays legible on it. In look, a
 * radius of 10 is half the line height of 20, which rounds the ends fully, and overflow clips the
 * background to that shape. chosenLook follows look in the style array and later entries win, so
 * it holds just the two colours that differ.
 */
const styles = StyleSheet.create({
  white: { backgroundColor: CColor.CommonWhite },
  cities: { gap: 10, paddingHorizontal: 15, paddingTop: 6 },
  cityCard: { width: 90, height: 110, borderRadius: 8 },
  shade: { ...CFlex.sbs, flex: 1, padding: 8, backgroundColor: 'rgba(0,0,0,0.25)' },
  cityName: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonWhite },
  cityBar: { width: 14, height: 2, marginTop: 4, backgroundColor: CColor.CommonWhite },
  look: {
    overflow: 'hidden',
    paddingHorizontal: 10,
    borderRadius: 10,
    fontSize: 11,
    lineHeight: 20,
    color: CColor.CommonGeneralGray,
    backgroundColor: CColor.CommonWhite,
  },
  chosenLook: { color: CColor.CommonWhite, backgroundColor: CColor.CommonPurple },
  heading: { paddingHorizontal: 15, paddingTop: 16, fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  gap: { height: 12 },
  cover: { height: 100, borderRadius: 0 },
});
