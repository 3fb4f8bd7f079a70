/*
 * Draws the introduction and the surroundings of a listing, each with ready-made questions below
 * it. Texts and coordinates come from the page's model and appear as its records load. A tap on a
 * question goes to the page's consults, which send it to the agent of the page or say that there
 * is none.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QuestionChip } from '#/ui/detail/agents/QuickQuestions';
import { Block, BlockTitle } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import { RenderMapView } from '#/ui/map/RenderMapView';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import type { ShopDetailsModel } from './ShopDetails.model';

const ABOUT_THE_LISTING = [
  '价格可以商量么',
  '有更多照片么',
  '附近有几条地铁',
  '什么时候可以看房',
  '带办公家具么',
  '装修怎么样',
  '能注册公司么',
];
/**
 * These carry no question mark of their own; Surroundings passes one as the `ending`.
 */
const ABOUT_THE_SURROUNDINGS = ['附近交通怎么样', '周边有哪些商圈'];

type PageProps = { page: ShopDetailsModel };

export const Introduction = observer(function Introduction({ page }: PageProps) {
  // An index into the tabs. Titles and texts come from the same getter, whose keys keep their
  // order, so index 1 is both the second title and the second text.
  const [chosen, setChosen] = useState(0);
  return (
    <Block>
      <BlockTitle title="房源介绍" />
      <BlockTabs titles={Object.keys(page.tabs)} chosen={chosen} onChoose={setChosen} />
      <Text style={styles.text}>{Object.values(page.tabs)[chosen]}</Text>
      <Questions page={page} questions={ABOUT_THE_LISTING} />
    </Block>
  );
});

export const Surroundings = observer(function Surroundings({ page }: PageProps) {
  // Undefined until the estate has come; the block is drawn all the same, with no coordinates for
  // the map yet.
  const estate = page.estate.value;
  return (
    <Block>
      <BlockTitle title="位置周边" />
      <RenderMapView latitude={estate?.lat} longitude={estate?.lng} data={estate} style={styles.map} />
      <Questions page={page} questions={ABOUT_THE_SURROUNDINGS} ending="?" />
    </Block>
  );
});

/** The `ending` is only shown; the question goes out without it. */
function Questions({ page, questions, ending = '' }: PageProps & { questions: string[]; ending?: string }) {
  // The text of a question is its key, so one list must not hold the same text twice.
  return (
    <>
      <BlockTitle title="问一问" minor />
      <View style={styles.chips}>
        {questions.map((question) => (
          <QuestionChip
            key={question}
            question={question + ending}
            onAsk={() => page.consults.houseIntroduceProblem(question)}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  text: { marginTop: 10, marginBottom: 18, fontSize: 14, lineHeight: 23, color: CColor.CommonBlack },
  map: { height: 210, marginBottom: 18, borderRadius: 6 },
  chips: { ...CFlex.row, ...CFlex.warp, gap: 10 },
});
