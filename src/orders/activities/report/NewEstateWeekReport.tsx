/*
 * Draws the weekly report on new projects: a banner with the dates of the week and the city, and
 * below it a strip of project cards for each section. The model owns the city and the sections;
 * the screen reads them as an observer and is drawn again when they change. A tap on the city goes
 * to the model, whose reload then replaces the sections. The week comes from the clock alone and
 * has no part in the requests.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { brand } from '#/platform/brand';
import { formatDateTime } from '#/services/dates';
import { EstateItemCard } from '#/ui/estate/estateKit';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { RenderHeader } from '#/ui/page/RenderHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { getWeekStartEnd } from '../week';
import { NewEstateWeekReportModel, type ReportSection } from './NewEstateWeekReport.model';

/**
 * The observer wrapper is what makes a change of `report.location` or `report.sections` reach the
 * screen; without it the banner would keep the city of the first render.
 */
export default observer(function NewEstateWeekReportScreen() {
  const report = useModel((visit) => new NewEstateWeekReportModel(visit));
  // Worked out anew on each render, so a page left open past Sunday midnight shows the new week as
  // soon as something draws it again.
  const { startTime, endTime } = getWeekStartEnd();
  // Monday and Sunday without the year: on 31 December 2025 this reads 12月29日-01月04日.
  const week = [startTime, endTime].map((time) => formatDateTime(new Date(time), 'MM月dd日')).join('-');
  // `pickCity` is passed without a wrapper although it uses `this`, so it has to stay bound to the
  // model. The city's name is blank until the chosen city has been looked up. A finished load may
  // still hold no section at all, and that case gets its own empty text inside WhenLoaded. Section
  // titles serve as keys and therefore have to differ from one another.
  return (
    <RenderRoot>
      <RenderHeader title="新房周报" />
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <View style={styles.banner}>
          <Picture
            source={`${IMAGE_OTHER_URL}/app_other_estate_week_report_bg.png`}
            fit="cover"
            style={StyleSheet.absoluteFill}
          />
          <Text style={styles.title}>{`${brand()}新房周报`}</Text>
          <View style={styles.week}>
            <View style={styles.dash} />
            <Text style={styles.white}>{week}</Text>
            <View style={styles.dash} />
          </View>
          <Tap onPress={report.pickCity} style={styles.city}>
            <Text style={styles.white}>{report.location.city}</Text>
            <Picture source={`${IMAGE_ICON_URL}/app_icon_dowm_white.png`} style={styles.arrow} />
          </Tap>
        </View>
        <WhenLoaded record={report.sections} none={null}>
          {(sections) =>
            sections.length === 0 ? (
              <RenderEmpty emptyComponentText="暂无相关楼盘" />
            ) : (
              sections.map((section) => <Section key={section.title} {...section} />)
            )
          }
        </WhenLoaded>
        <SafeBottom />
      </ScrollView>
    </RenderRoot>
  );
});

/**
 * Takes its props straight from a ReportSection. `fullList` already names the city for which these
 * projects were requested, so "查看更多" opens the list for the same city as the cards beside it. The
 * model leaves out sections without projects, so there is no empty case here.
 */
function Section({ title, projects, fullList }: ReportSection) {
  return (
    <>
      <View style={styles.head}>
        <Text role="heading" style={styles.heading}>
          {title}
        </Text>
        <Tap onPress={() => push('newEstateList', fullList)} style={styles.more}>
          <Text style={styles.moreText}>查看更多</Text>
          <Icon name="right" size={11} color={CColor.CommonDarkGray} />
        </Tap>
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.cards}
      >
        {projects.map((project) => (
          <EstateItemCard key={project.guid} estate={project} style={styles.card} />
        ))}
      </ScrollView>
    </>
  );
}

/**
 * `content` grows so that a short page still fills the height of the screen. `city` is positioned
 * absolutely and thus does not push the centred title and dates aside. `strip` switches off the
 * growing that a ScrollView does by default, which keeps each row of cards as high as its content.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  content: { flexGrow: 1 },
  banner: { ...CFlex.cc, gap: 10, height: 190, backgroundColor: CColor.CommonBlue },
  title: { fontSize: 30, fontWeight: 'bold', color: CColor.CommonWhite },
  week: { ...CFlex.row, ...CFlex.cc, gap: 10 },
  dash: { width: 24, height: 1, backgroundColor: CColor.CommonWhite },
  white: { fontSize: 14, color: CColor.CommonWhite },
  city: {
    ...CFlex.row,
    ...CFlex.cc,
    position: 'absolute',
    top: 0,
    right: 0,
    gap: 4,
    height: 48,
    paddingHorizontal: 15,
  },
  arrow: { width: 12, height: 12 },
  head: { ...CStyle.form_item, paddingLeft: 15 },
  heading: { ...CStyle.weightFont, fontSize: 18 },
  more: { ...CFlex.row, ...CFlex.cc, gap: 2, height: 50, paddingHorizontal: 15 },
  moreText: { fontSize: 13, color: CColor.CommonDarkGray },
  strip: { flexGrow: 0 },
  cards: { paddingHorizontal: 9 },
  card: { width: 170 },
});
