/*
 * Lists the saved phrases, each with buttons to pin, edit or delete it. The loader inside the
 * model decides whether the list can be shown, but the rows come from the model's data, which has
 * the unanswered changes in it. A tap on a row calls the model, and the changed data draws the
 * list anew.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { QuickPhrase } from '#/core/records/customer';
import { useModel } from '#/core/screen';
import { Icon, type IconName } from '#/ui/Icon';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ManagerSentencesModel } from './ManagerSentences.model';

export default observer(function ManagerSentencesScreen() {
  const manager = useModel((visit) => new ManagerSentencesModel(visit));
  // Pulling down reloads the phrases. The empty notice also looks at data, so it appears as soon
  // as the last row is deleted and goes again if the server refuses. Rows are keyed by guid, so a
  // pinned phrase keeps its row when it moves to the front.
  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader title="常用语管理" />
      <RenderScrollView alwaysBounceVertical showMore={false} onRefresh={manager.phrases.reload}>
        <WhenLoaded record={manager.phrases} waiting={<View />} none={null}>
          {() =>
            manager.data.length === 0 ? (
              <RenderEmpty emptyComponentText="暂无常用语" />
            ) : (
              <View role="list" style={styles.list}>
                {manager.data.map((phrase) => (
                  <PhraseRow key={phrase.guid} phrase={phrase} manager={manager} />
                ))}
              </View>
            )
          }
        </WhenLoaded>
      </RenderScrollView>
    </RenderRoot>
  );
});

/**
 * Works on the phrase as it is displayed, with a pending pin included. The corner mark and the
 * title of the pin button both follow its top flag, so they change together.
 */
function PhraseRow({ phrase, manager }: { phrase: QuickPhrase; manager: ManagerSentencesModel }) {
  return (
    <View role="listitem" style={styles.row}>
      {phrase.top ? <View style={styles.pin} /> : null}
      <Text style={styles.content}>{phrase.content}</Text>
      <View style={styles.actions}>
        <Action
          icon="pushpin"
          title={phrase.top ? '取消置顶' : '置顶'}
          onPress={() => manager.setTopSentences(phrase)}
        />
        <View style={CFlex.row}>
          <Action icon="edit" title="编辑" onPress={() => manager.edit(phrase)} />
          <Action icon="delete" title="删除" onPress={() => manager.delSentences(phrase)} />
        </View>
      </View>
    </View>
  );
}

/**
 * The return type of onPress is unknown, so handlers that return a promise, such as those for pin
 * and delete, fit as well as the plain edit.
 */
function Action({ icon, title, onPress }: { icon: IconName; title: string; onPress: () => unknown }) {
  return (
    <Tap onPress={onPress} style={styles.action}>
      <Icon name={icon} size={15} color={CColor.CommonDarkGray} />
      <Text style={styles.actionText}>{title}</Text>
    </Tap>
  );
}

/**
 * The pin is a view without a size whose blue top border and transparent right border meet on a
 * diagonal, which leaves a triangle of 16 by 16 in the upper left corner. The row hides its
 * overflow so that the triangle is cut to the rounded corner. The list's larger bottom padding
 * leaves room below the last row.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  list: { gap: 10, padding: 12, paddingBottom: 64 },
  row: { overflow: 'hidden', borderRadius: 8, backgroundColor: CColor.CommonWhite },
  pin: {
    position: 'absolute',
    borderTopWidth: 16,
    borderRightWidth: 16,
    borderTopColor: CColor.CommonBlue,
    borderRightColor: 'transparent',
  },
  content: { minHeight: 22, margin: 16, marginBottom: 12, fontSize: 15, lineHeight: 22, color: CColor.CommonBlack },
  actions: { ...CFlex.row, ...CFlex.sb, paddingHorizontal: 4, borderTopWidth: 0.5, borderTopColor: CColor.CommonGray },
  action: { ...CFlex.row, ...CFlex.cc, gap: 4, height: 44, paddingHorizontal: 12 },
  actionText: { fontSize: 13, color: CColor.CommonGeneralGray },
});
