/*
 * Shows the form in which a customer rates the agent of a viewing: a card about the viewing, five
 * stars with a grade, tags and a remark. The route parameters pass through readParams, and the
 * order's guid goes to a ReservationCommentModel, which owns the input. As an observer the screen
 * redraws when the model changes, and the controls call the model's methods directly, so nothing
 * is kept in local state.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { emit } from '#/core/events';
import { number, record, text } from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { Tags } from '#/ui/form/rating';
import { CountedTextBox } from '#/ui/form/report';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Heading } from '../parts';
import { ReservationCommentModel, TAGS } from './ReservationComment.model';

/**
 * Reads the parameters as text and number. If nothing readable comes back, the `?? {}` below
 * leaves the three fields undefined, and the model takes '' for the order.
 */
const readParams = record({ orderGuid: text, agentName: text, prpCount: number });

/**
 * blankPrpCount is not among the fields of readParams, so it is taken from the raw params.
 */
export default observer(function ReservationCommentScreen(params: RouteParams['reservationComment']) {
  const { orderGuid, agentName, prpCount } = readParams(params) ?? {};
  const form = useModel((visit) => new ReservationCommentModel(visit, orderGuid));
  // A star is filled while the score is at least its number: a score of 3 fills 1, 2 and 3 and
  // leaves 4 and 5 empty. Methods such as form.submit are passed without a wrapper although they
  // use `this`, so they must stay bound to the model.
  return (
    <RenderRoot>
      <PageHeader title="带看评价" leftCallback={() => emit('updateHouseConfirmInfo')} />
      <ScrollingForm button="提交评价" onPress={form.submit}>
        <View style={styles.form}>
          <ViewingCard agentName={agentName} prpCount={prpCount} blankPrpCount={params.blankPrpCount} />
          <View style={styles.title}>
            <View style={styles.titleBar} />
            <Heading text="带看评价" />
          </View>
          <View>
            <View style={styles.stars}>
              {[1, 2, 3, 4, 5].map((star) => (
                <Tap key={star} label={`${star}星`} onPress={() => form.tapStar(star)} style={styles.starButton}>
                  <Picture
                    source={`${IMAGE_ICON_URL}/${form.score >= star ? 'Collectioned' : 'Collection'}.png`}
                    style={styles.star}
                  />
                </Tap>
              ))}
            </View>
            <Text style={styles.grade}>{form.grade}</Text>
          </View>
          <View style={styles.tags}>
            <Tags
              tags={TAGS}
              chosen={form.chosenTags}
              onToggle={form.choose}
              hitSlop={5}
              look={{ ...styles, text: styles.grey, chosenText: styles.white }}
            />
          </View>
          <CountedTextBox
            placeholder="写下你想对经纪人说的话吧"
            maxLength={100}
            value={form.remark}
            onChangeText={form.write}
            style={styles.remark}
          />
        </View>
      </ScrollingForm>
    </RenderRoot>
  );
});

/**
 * A count of 0 or undefined leaves the figure blank but keeps its column, while 2 gives 2套.
 * blankPrpCount drops the whole column, and the agent's column, with flex 1, then takes the full
 * width.
 */
function ViewingCard({ agentName, prpCount, blankPrpCount }: RouteParams['reservationComment']) {
  return (
    <View style={styles.card}>
      <Text style={[styles.band, styles.white]}>【预约看房】带看评价</Text>
      <View style={styles.columns}>
        <View style={styles.column}>
          <Text style={styles.grey}>带看经纪人</Text>
          <Text style={styles.figure}>{agentName}</Text>
        </View>
        {!blankPrpCount && (
          <View style={[styles.column, styles.second]}>
            <Text style={styles.grey}>带看房源数量</Text>
            <Text style={styles.figure}>{prpCount ? `${prpCount}套` : ''}</Text>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The whole sheet is spread into the `look` of Tags, so `tag` and `chosenTag` are handed over by
 * key although nothing here names them. `grade` has a fixed height of 20, which keeps the tags
 * from moving when the first tap puts text in the empty line. Each star of 25 by 23 sits in a
 * button of 46 by 40, which widens its touch area.
 */
const styles = StyleSheet.create({
  form: { gap: 14, padding: 15 },
  card: { overflow: 'hidden', borderRadius: 10, borderWidth: 1, borderColor: CColor.CommonGray },
  band: { fontSize: 15, lineHeight: 42, fontWeight: 'bold', textAlign: 'center', backgroundColor: CColor.CommonPurple },
  columns: { ...CFlex.row, paddingVertical: 14 },
  column: { flex: 1, alignItems: 'center', gap: 4 },
  second: { borderLeftWidth: 1, borderLeftColor: CColor.CommonGray },
  figure: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonBlack },
  title: { ...CFlex.row, ...CFlex.sc, gap: 8, marginTop: 4 },
  titleBar: { width: 3, height: 15, borderRadius: 2, backgroundColor: CColor.CommonPurple },
  stars: { ...CFlex.row, ...CFlex.cc },
  starButton: { ...CFlex.cc, width: 46, height: 40 },
  star: { width: 25, height: 23 },
  grade: { height: 20, fontSize: 14, textAlign: 'center', color: CColor.CommonOrgin },
  tags: { ...CFlex.row, ...CFlex.warp, ...CFlex.cc, gap: 10 },
  tag: {
    ...CFlex.cc,
    height: 32,
    paddingHorizontal: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: CColor.CommonDarkGray,
  },
  chosenTag: { borderColor: CColor.CommonPurple, backgroundColor: CColor.CommonPurple },
  grey: { fontSize: 13, color: CColor.CommonDarkGray },
  white: { color: CColor.CommonWhite },
  remark: { height: 150, backgroundColor: '#F1F1F1' },
});
