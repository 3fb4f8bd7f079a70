/*
 * Shows the numbered questions as rows that unfold, with a button to open or close them all and
 * another to call an agent. The model holds the state: taps go to it, and this observer renders
 * again with the new open rows. Only the list gives way to the loading sign; the header and the
 * call window remain throughout.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CoinQuestionModel } from './CoinQuestion.model';
import { buildAnswerPieces, type CoinQuestionItem } from './questions';

export default observer(function CoinQuestionScreen() {
  const page = useModel((visit) => new CoinQuestionModel(visit));
  // The label follows the button's own state: opening the rows one by one leaves it at 展开所有, and
  // the next press then still opens all.
  const toggleAll = (
    <Tap onPress={page.toggleAll} style={styles.toggleAll}>
      <Text style={styles.toggleAllText}>{page.expandsAll ? '收起所有' : '展开所有'}</Text>
    </Tap>
  );
  // Whether a row is open is read here, inside the observer, because Question is a plain component
  // and would not notice a change in the set. The question's text is the key, so no two questions
  // may share it. Numbers come from the position: the first row is 1, and an owner's additional
  // questions count on after the general ones.
  return (
    <RenderRoot>
      <PageHeader title="常见问题" noSplit rightComponent={toggleAll} />
      {page.isLoading ? (
        <Loading />
      ) : (
        <ScrollingForm button="更多问题电话咨询" onPress={page.contactAgent}>
          {page.questions.map((item, place) => (
            <Question
              key={item.question}
              item={item}
              number={place + 1}
              isExpanded={page.expanded.has(item)}
              onToggle={() => page.toggle(item)}
            />
          ))}
        </ScrollingForm>
      )}
      <PlayPhone agent={page.agent} showAgent={page.showsCall} onClose={page.closeCall} />
    </RenderRoot>
  );
});

interface QuestionProps {
  item: CoinQuestionItem;
  number: number;
  isExpanded: boolean;
  onToggle: () => void;
}

/**
 * One flag moves arrow, bottom border and answer together. The answer is not rendered while the
 * row is closed, so its pieces are built only for open rows. The whole row is the tap area, which
 * means that a tap on the answer closes it too.
 */
function Question({ item, number, isExpanded, onToggle }: QuestionProps) {
  const arrow = isExpanded ? 'app_icon_top_orange' : 'app_icon_bottom_gray';
  return (
    <Tap feedback="none" aria-expanded={isExpanded} onPress={onToggle} style={[styles.row, isExpanded && styles.open]}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.question}>{`${number}.${item.question}`}</Text>
        <Picture source={`${Constants.IMAGE_URL_APP}${arrow}.png`} style={styles.arrow} />
      </View>
      {isExpanded && (
        <Text style={styles.answer}>
          {buildAnswerPieces(item.answer).map(({ text, isHighlighted }, place) => (
            <Text key={place} style={isHighlighted && styles.highlighted}>
              {text}
            </Text>
          ))}
        </Text>
      )}
    </Tap>
  );
}

/**
 * The question takes 93% of the row and is cut after one line, which keeps room for the arrow: in
 * a row 400 wide it gets 372 and leaves 28 for the arrow's 14.
 */
const styles = StyleSheet.create({
  toggleAll: { ...CFlex.cs, width: 70, height: 50 },
  toggleAllText: { fontSize: 14, color: CColor.CommonPurple },
  row: { marginHorizontal: 16 },
  open: { paddingBottom: 14, borderBottomWidth: 1, borderBottomColor: CColor.CommonGray },
  head: { ...CFlex.row, ...CFlex.sb, height: 50 },
  question: { width: '93%', fontSize: 15, fontWeight: '500', color: CColor.CommonBlack },
  arrow: { width: 14, height: 14 },
  answer: { fontSize: 15, lineHeight: 25, color: CColor.CommonGeneralGray },
  highlighted: { color: CColor.CommonPurple },
});
