/*
 * Draws the sections below the house types: news, surroundings with a map, buildings, agents and
 * suggested projects. Most of them are observers, because they read loaders of the page model that
 * fill after the project has arrived; the surroundings need only their props and are merely
 * memoized. News and buildings draw nothing until they have something to show, whereas the others
 * keep their place. Questions go through the model's ask(), and the fuller lists open as screens
 * of their own.
 */
import { observer } from 'mobx-react-lite';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isKnown } from '#/core/loader';
import { push } from '#/core/navigation';
import { number } from '#/core/readers';
import { rowsOf } from '#/core/rows';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { RecommendAgentItem } from '#/ui/detail/agents/RecommendAgentItem';
import { NearbyPoiTabs } from '#/ui/detail/around/NearbyPoiTabs';
import { Arrow, Awaited, Block, BlockTitle, Divider, EmptyText, Fact } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import { ComparisonEstateItem } from '#/ui/estate/estateKit';
import { openMapAround } from '#/ui/map/openMapAround';
import { RenderMapView } from '#/ui/map/RenderMapView';
import { Picture } from '#/ui/Picture';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { frames } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FactRow } from '../../FactRow';
import { newsDay } from '../../facts/newsDay';
import { StateChip } from '../../houseTypes/houseTypeParts';
import { SUGGESTION_TABS } from '../NewEstateDetail.model';
import { AGENT_QUESTIONS, aboutSchools } from '../questions';
import { type ProjectBlockProps, placeOf } from './blockProps';

/**
 * Holds for both the news and the agents; the rest is behind each title's link.
 */
const ROWS_SHOWN = 3;
const SERVICES = ['全程免费', '专业服务', '区域解读', '户型分析'];
/**
 * Passed to the agents' screen as its type; it doesn't limit how many agents are listed here.
 */
const AGENTS_OF_A_PROJECT = 2;

export const News = observer(function News({ page }: ProjectBlockProps) {
  // Still loading, failed without a value and no news at all look the same here: the total is
  // falsy and the block is left out.
  const total = number(page.news.value?.total);
  if (!total) return null;
  // The title and each row lead to the same list, as a row has no screen of its own here.
  const openAll = () => push('estateActivityList', { estateGuid: page.estateGuid, cityCode: page.cityCode });
  // With a total of 12 the title says 12 and three rows follow. Their place serves as the key,
  // which suits a short list whose rows hold no state.
  return (
    <Block style={styles.endsWithRow}>
      <BlockTitle title={`楼盘动态(${total})`} more="查看全部" onPress={openAll} style={styles.overRows} />
      {rowsOf(page.news.value)
        .slice(0, ROWS_SHOWN)
        .map((news, place) => (
          <Tap key={place} onPress={openAll} style={[frames.divided, styles.news]}>
            <Title text={news.content} lines={2} style={styles.newsText} />
            <View style={styles.newsFoot}>
              <StateChip text={news.categoryName} />
              <Facts text={newsDay(news)} />
            </View>
          </Tap>
        ))}
    </Block>
  );
});

export const Surroundings = memo(function Surroundings({ page, project }: ProjectBlockProps) {
  const { name, lat, lng } = project;
  // Decides about everything that needs coordinates: without it the map and the nearby places are
  // left out, and taps on the title and the address do nothing. The question about schools works
  // all the same.
  const place = placeOf(project);
  return (
    <Block style={styles.endsWithRow}>
      <BlockTitle
        title="位置及周边配套"
        more="查看全部"
        onPress={() => place && openMapAround(project)}
        style={styles.overRows}
      />
      <FactRow
        label="位置："
        value={project.address || '--'}
        onPress={() => place && push('mapPublicSupport', place)}
      />
      <FactRow label="学校信息：" value="咨询经纪人中小学校情况" isLink onPress={() => page.ask(aboutSchools(name))} />
      {place && (
        <>
          <RenderMapView latitude={lat} longitude={lng} data={project} style={styles.map} />
          <NearbyPoiTabs place={project} />
        </>
      )}
    </Block>
  );
});

export const Buildings = observer(function Buildings({ page, project }: ProjectBlockProps) {
  // The buildings decide whether the block appears; the information below may still be on its way.
  if (rowsOf(page.buildings.value).length === 0) return null;
  const { estateGuid, cityCode } = page;
  const { name: title, lng, lat } = project;
  const { buildingNumber, totalHouse, floorArea, buildArea } = page.information.value?.realHouseEstateMgtVo ?? {};
  // Tells unknown from none. Until the information is known each figure reads "--", as in "--栋";
  // after that an undefined figure takes the default and reads "0栋", and 12 reads "12栋".
  const count = (figure = 0) => (isKnown(page.information) ? figure : '--');
  // The first slide of the carousel, so it changes from the default picture once the media are
  // shown. The building screen is opened with the same picture.
  const coverImage = page.media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
  const open = () =>
    push('newEstateBuilding', {
      estateGuid,
      coverImage,
      title,
      lng,
      lat,
      cityCode,
      estateInfo: project,
      ...companion(),
    });
  return (
    <Block>
      <BlockTitle title="楼栋总览" more="查看楼栋详情" onPress={open} />
      <Picture source={coverImage} fallback={Constants.DEFAULT_HOUSE} style={styles.overview} />
      <View style={styles.twoColumns}>
        <Fact label="规划栋数： " value={`${count(buildingNumber)}栋`} style={styles.half} />
        <Fact label="规划户数： " value={`${count(totalHouse)}户`} style={styles.half} />
        <Fact label="占地面积： " value={`${count(floorArea)}m²`} style={styles.half} />
        <Fact label="建筑面积： " value={`${count(buildArea)}m²`} style={styles.half} />
      </View>
    </Block>
  );
});

export const Agents = observer(function Agents({ page }: ProjectBlockProps) {
  // One cardFor serves the rows here and the full list.
  const { agents, cardFor } = page.consult;
  // The whole list travels to the next screen, though only the first three agents are drawn here.
  const agentData = agents.list;
  return (
    <Block>
      <BlockTitle
        title="专家讲房"
        more="查看更多顾问"
        onPress={() => push('recommendAgent', { type: AGENTS_OF_A_PROJECT, agentData, cardFor })}
        style={styles.overRows}
      />
      {agentData.slice(0, ROWS_SHOWN).map((agent) => (
        <RecommendAgentItem key={agent.guid} agent={agent} cardFor={cardFor} />
      ))}
      <View style={[styles.twoColumns, styles.questions]}>
        {AGENT_QUESTIONS.map((question) => (
          <Tap key={question} onPress={() => page.ask(question)} style={styles.question}>
            <Text style={styles.questionText}>{question}</Text>
            <Arrow />
          </Tap>
        ))}
      </View>
      <Divider />
      <View style={styles.services}>
        {SERVICES.map((service) => (
          <View key={service} style={styles.service}>
            <Picture source={`${IMAGE_ICON_URL}/app_icon_new_estate_agent_tip.png`} style={styles.tick} />
            <Facts text={service} />
          </View>
        ))}
      </View>
    </Block>
  );
});

export const GuessYouLike = observer(function GuessYouLike({ page }: ProjectBlockProps) {
  const { suggestions } = page;
  // The marked tab, chosen, can run ahead of shown, the rows that have arrived.
  const { chosen, shown, choose } = suggestions;
  // The empty text names the tab whose rows are shown, and the marked one only when nothing is
  // shown yet. So with choice 1 shown and empty it reads "暂无全城热销", even if the other tab has just
  // been tapped.
  return (
    <Block>
      <BlockTitle title="你可能还喜欢" />
      <BlockTabs titles={SUGGESTION_TABS} chosen={chosen} onChoose={choose} style={styles.suggestionTabs} />
      <LoadedRows
        record={suggestions}
        waiting={<Awaited height={500} />}
        none={<EmptyText text={`暂无${SUGGESTION_TABS[shown?.choice ?? chosen]}`} />}
      >
        {(estates) =>
          estates.map((estate) => <ComparisonEstateItem key={estate.guid} estate={estate} style={styles.suggestion} />)
        }
      </LoadedRows>
    </Block>
  );
});

/**
 * The questions use a basis of 45% and grow, because two halves and the gap of 8 would not fit in
 * one row. At a width of 320, 144 + 8 + 144 = 296 fits, and each then grows to 156; two of 160
 * would need 328 and wrap. The facts have no gap, so 50% does for them.
 */
const styles = StyleSheet.create({
  endsWithRow: { paddingBottom: 6 },
  overRows: { marginBottom: 2 },
  news: { gap: 6, paddingVertical: 12 },
  newsText: { fontSize: 14 },
  newsFoot: { ...CFlex.row, ...CFlex.sc, gap: 8 },
  map: { height: 210, marginTop: 6, borderRadius: 6 },
  overview: { width: '100%', height: 150, marginBottom: 8, borderRadius: 6 },
  twoColumns: { ...CFlex.row, ...CFlex.warp },
  half: { width: '50%' },
  questions: { gap: 8, marginTop: 16 },
  question: {
    ...CFlex.row,
    ...CFlex.sb,
    flexBasis: '45%',
    flexGrow: 1,
    height: 38,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: '#F5F5FF',
  },
  questionText: { fontSize: 13, color: CColor.CommonBlack },
  services: { ...CFlex.row, ...CFlex.sb },
  service: { ...CFlex.row, ...CFlex.sc, gap: 3 },
  tick: { width: 14, height: 14 },
  suggestionTabs: { marginBottom: 6 },
  suggestion: { paddingVertical: 8 },
});
