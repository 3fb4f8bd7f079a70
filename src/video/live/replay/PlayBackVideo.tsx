/*
 * Lays the controls, the old chat and a line for questions over a playing recording. One model
 * feeds all parts; the chat and the question line are observers of their own, while the screen
 * itself watches the room, the offers and the panel. The picture takes its address from the route
 * and not from the loaded room, so it does not wait for the room. A failed load therefore shows as
 * a small pill to try again, with the recording still in place.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { text } from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Avatar } from '#/ui/agent/Avatar';
import { appPictures } from '#/ui/appPictures';
import { Icon } from '#/ui/Icon';
import { PageList } from '#/ui/list/PageList';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import {
  Controls,
  LightStatusBar,
  NIGHT,
  RetryPill,
  RoundButton,
  SideButton,
  SideColumn,
  SMOKE,
} from '../../overVideo';
import { PlayerBar, PlayerPicture } from '../../player/Player';
import { OffersPanel } from '../OfferRows';
import { PlayBackVideoModel } from './PlayBackVideo.model';

type Props = { replay: PlayBackVideoModel };

export default observer(function PlayBackVideoScreen(params: RouteParams['playBackVideo']) {
  const replay = useModel((visit) => new PlayBackVideoModel(visit, params));
  const { player, host, loaded } = replay;
  // Undefined until the room has come. The host and the button to consult the agent wait for it,
  // while the way out stands outside that condition and is there from the start.
  const { room } = loaded;
  // OffersPanel is part of the page at all times and shown by showModal; opening an offer in it
  // ends in the same onClose as closing it by hand.
  return (
    <AboveKeyboard style={styles.page}>
      <LightStatusBar />
      <View style={styles.page}>
        <PlayerPicture player={player} address={text(params.videoUrl)} />
        <Controls>
          <View style={styles.top}>
            {room && (
              <Tap onPress={() => push('agentDetail', { guid: room.agentGuid })} style={styles.host}>
                <Avatar agent={room} size={32} />
                <Text numberOfLines={1} style={styles.publisher}>
                  {room.publisher}
                </Text>
              </Tap>
            )}
            <View style={styles.close}>
              <RoundButton label="退出直播" icon="close" onPress={host.askToClose} />
            </View>
          </View>
          {loaded.content.failure && <RetryPill onPress={loaded.content.restart} />}
          <View style={styles.foot}>
            <History replay={replay} />
            <SideColumn>
              {loaded.hasOffers && (
                <SideButton
                  hidesTitle
                  title="房源"
                  icon={appPictures['home_icon_house.png']}
                  onPress={() => replay.setShowModal(true)}
                />
              )}
              {room && (
                <SideButton hidesTitle title="咨询" icon={appPictures['home_icon_agent.png']} onPress={host.openChat} />
              )}
            </SideColumn>
          </View>
          <PlayerBar player={player} />
          <QuestionLine replay={replay} />
        </Controls>
      </View>
      <OffersPanel show={replay.showModal} {...loaded.offers} onClose={() => replay.setShowModal(false)} />
    </AboveKeyboard>
  );
});

/**
 * Reads the rows itself, so another page of chat redraws this part and not the screen.
 */
const History = observer(function History({ replay: { history } }: Props) {
  // The box keeps its place without rows, and the list is mounted once there is something to show.
  // The props after listProps win over it, so the list counts as loaded and has no footer. A
  // missing nickname leaves just the colon.
  return (
    <View style={styles.history}>
      {history.rows.length > 0 && (
        <PageList
          {...history.listProps}
          isLoaded
          showScroll={false}
          showFooterComponent={null}
          style={styles.clear}
          renderItem={({ item }) => (
            <Text style={styles.message}>
              <Text style={styles.nickname}>{`${item.nickname ?? ''}：`}</Text>
              {item.content}
            </Text>
          )}
        />
      )}
    </View>
  );
});

/**
 * The text is read here alone, so typing does not redraw the chat or the picture.
 */
const QuestionLine = observer(function QuestionLine({ replay }: Props) {
  // The clearing button goes by any character at all, so it also appears for blanks, which ask
  // refuses to send. type and ask are handed over bare and have to remain bound to the model.
  return (
    <View style={styles.questionBar}>
      <View style={styles.question}>
        <TextInput
          aria-label="向主播提问"
          placeholder="请输入想对主播说的话吧~"
          placeholderTextColor="rgba(255,255,255,0.7)"
          returnKeyType="send"
          value={replay.textMsg}
          onChangeText={replay.type}
          onSubmitEditing={replay.ask}
          style={styles.input}
        />
        {!!replay.textMsg && (
          <Tap label="清空" hitSlop={10} onPress={() => replay.type('')}>
            <Icon filled name="close-circle" size={16} color={CColor.CommonWhiteGray} />
          </Tap>
        )}
      </View>
    </View>
  );
});

/**
 * The layers marked box-none take no touches themselves, so a tap between the controls reaches
 * what lies beneath. The automatic margin of close pushes it to the right edge even while no host
 * stands beside it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: NIGHT },
  top: { ...CFlex.row, ...CFlex.sc, padding: 12, pointerEvents: 'box-none' },
  host: { ...CFlex.row, ...CFlex.sc, gap: 8, padding: 4, paddingRight: 14, borderRadius: 20, backgroundColor: SMOKE },
  publisher: { maxWidth: 180, fontSize: 14, fontWeight: 'bold', color: CColor.CommonWhite },
  close: { marginLeft: 'auto' },
  foot: { ...CFlex.row, ...CFlex.sbe, flex: 1, gap: 24, padding: 12, paddingRight: 7, pointerEvents: 'box-none' },
  history: { flex: 1, height: 180, maxHeight: '100%', pointerEvents: 'box-none' },
  clear: { backgroundColor: 'transparent' },
  message: {
    alignSelf: 'flex-start',
    marginTop: 5,
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 12,
    fontSize: 13,
    lineHeight: 18,
    color: CColor.CommonWhite,
    backgroundColor: SMOKE,
  },
  nickname: { color: '#C9C8FF' },
  questionBar: { paddingHorizontal: 12, paddingTop: 6, paddingBottom: 10, backgroundColor: 'rgba(0,0,0,0.56)' },
  question: {
    ...CFlex.row,
    ...CFlex.sc,
    paddingHorizontal: 14,
    borderRadius: 19,
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  input: { flex: 1, height: 38, fontSize: 14, color: CColor.CommonWhite },
});
