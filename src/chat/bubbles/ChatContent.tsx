/*
 * Turns a chat message into what its bubble holds. The content type selects a reader, the reader
 * parses the record, and a matching component draws the result; a reader that yields nothing leads
 * to the raw text instead. Text is cut into pieces so that emoji can stand between words as
 * pictures. Taps on pictures go to the bubble host, taps on voice messages to `toggleVoice`.
 */
import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { Read } from '#/core/readers';
import type { ChatMessage } from '#/im/chatRecords';
import { EnumMessageSendType } from '#/im/messageKinds';
import { mapMsgType } from '#/im/messages/messageText';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useUnits } from '#/ui/units';
import { useChatSizes } from '../chatStyle';
import { EmojiTable } from '../emoji/emojiTable';
import { ActionCard } from './actionCards';
import { useBubbleHost } from './bubbleHost';
import { toggleVoice } from './bubbleTaps';
import {
  pictureRatio,
  readAction,
  readHouse,
  readHouseCard,
  readPicture,
  readVoice,
  textPieces,
  voiceSeconds,
} from './contents';
import { HouseBubble } from './HouseBubble';
import { HouseCardBubble } from './houseCards';

/**
 * The kinds are fetched once, when the module loads, and serve as the case values below. Inside
 * some components `text` means a style from `useChatSizes` instead.
 */
const { text, image, acc, house, actions, cardText } = EnumMessageSendType();

interface Props {
  msg: ChatMessage;
  /** The customer's own message. */
  rightView?: boolean;
}

/** The inside of a bubble. A message whose record cannot be read shows its `data` as it is. */
export function ChatContent({ msg, rightView = false }: Props) {
  // `??` steps in only for null or undefined, so a branch that cannot read its record has to end
  // in one of these.
  return contentOf(msg, rightView) ?? <Words>{msg.data}</Words>;
}

function contentOf(msg: ChatMessage, rightView: boolean): ReactElement | undefined {
  switch (msg.contentType) {
    case text.value:
      return <Words>{textPieces(msg.data).map(emojiOrText)}</Words>;
    case image.value: {
      const picture = readPicture(msg.data);
      return picture && <PictureBubble picture={picture} />;
    }
    case acc.value: {
      const voice = readVoice(msg.data);
      // A message with a local key is known to the player by that key, and otherwise by its
      // `guid`.
      return voice && <VoiceBubble guid={msg.localKey ?? msg.guid} voice={voice} rightView={rightView} />;
    }
    case house.value: {
      const card = readHouse(msg.data);
      return card && <HouseBubble card={card} rightView={rightView} />;
    }
    // This kind keeps its content in `extension`, unlike the other records read here, though the
    // fallback still shows `data`.
    case actions.value: {
      const obj = readAction(msg.extension);
      return obj && <ActionCard msg={msg} obj={obj} rightView={rightView} />;
    }
    case cardText.value: {
      const card = readHouseCard(msg.data);
      return card && <HouseCardBubble card={card} />;
    }
    // Kinds without a bubble of their own are put into words by `mapMsgType`.
    default:
      return <Words>{mapMsgType(msg)}</Words>;
  }
}

function Words({ children }: { children: string | undefined | (string | ReactElement)[] }) {
  const { text } = useChatSizes();
  return (
    <Text selectable style={[text, styles.words]}>
      {children}
    </Text>
  );
}

/**
 * A piece counts as an emoji only if the table has exactly that name; anything else stays text.
 * The index serves as key because one emoji may occur twice in a message.
 */
function emojiOrText(piece: string, index: number) {
  return EmojiTable.has(piece) ? <Emoji key={index} name={piece} /> : piece;
}

function Emoji({ name }: { name: string }) {
  const { emojiInText } = useChatSizes();
  return <Picture source={EmojiTable.get(name)} label={name} style={emojiInText} />;
}

function PictureBubble({ picture }: { picture: Read<typeof readPicture> }) {
  const { showPicture } = useBubbleHost();
  // The box gets its final size before the picture has loaded, so the chat does not jump. With an
  // `RVW` of 4 the width is 200, and a ratio of 1.5 makes it 300 high.
  const width = 50 * useUnits().RVW;
  // A pending address goes before the final one, and `||` also passes over empty strings. With
  // neither, a spinner shows.
  const url = picture.pendingUrl || picture.url || '';
  return (
    <Tap
      label="图片"
      onPress={() => showPicture?.(url)}
      style={[CFlex.cc, { width, height: width * pictureRatio(picture) }]}
    >
      {url ? <Picture photo source={url} style={StyleSheet.absoluteFill} /> : <ActivityIndicator />}
    </Tap>
  );
}

function VoiceBubble({ guid, voice, rightView }: { guid: string; voice: Read<typeof readVoice>; rightView: boolean }) {
  const { RVW, RFT } = useUnits();
  const { text } = useChatSizes();
  const seconds = voiceSeconds(voice);
  // Longer recordings get wider bubbles, up to a limit. With an `RVW` of 4, 5 seconds give 48 + 50
  // = 98, and 20 seconds would give 248 but stop at 200. As a minimum width it still lets larger
  // text widen the bubble.
  const width = Math.min(12 * RVW + 10 * seconds, 50 * RVW);
  return (
    <Tap
      label={`语音 ${seconds}秒`}
      onPress={() => toggleVoice(guid, voice.url)}
      style={[styles.voice, rightView ? CFlex.ec : CFlex.sc, { minWidth: width }]}
    >
      <Icon name="sound" size={4 * RFT} color={CColor.CommonGeneralGray} />
      <Text style={text}>{`  ${seconds}"`}</Text>
    </Tap>
  );
}

/**
 * Text starts at the 40 points that a voice bubble has, so short messages of both kinds line up,
 * and grows from there.
 */
const styles = StyleSheet.create({
  words: { maxWidth: '100%', minHeight: 40, padding: 10 },
  voice: { ...CFlex.row, height: 40, paddingHorizontal: 10 },
});
