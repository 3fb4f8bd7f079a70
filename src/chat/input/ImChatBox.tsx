/*
 * Lays out the foot of the chat: a row of tags, the input row, and below them at most one panel,
 * chosen by `box.panel`. One model is made for the screen visit and passed down, so the parts read
 * their state from it and call back into it. The house card is drawn beside the foot and not
 * inside it, with a model of its own that the box holds.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ChatHost } from '#/chat/chatHost';
import { chatStyle, useChatSizes } from '#/chat/chatStyle';
import { EmojiPanel } from '#/chat/emoji/EmojiPanel';
import { PhrasePanel } from '#/chat/phrases/PhrasePanel';
import { useModel } from '#/core/screen';
import { pickImage, takePhoto } from '#/services/files/media';
import { Icon } from '#/ui/Icon';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { RPX, useUnits } from '#/ui/units';
import { HouseCard } from './houseCard/HouseCard';
import { ImChatBoxModel } from './ImChatBox.model';
import { InputRow } from './InputRow';

/** Where the customer writes to an agent. It stands last in the screen's root, and above the keyboard. */
export const ImChatBox = observer(function ImChatBox({ chat }: { chat: ChatHost }) {
  // Methods such as `box.sendPicture` and `box.pickEmoji` are handed on below without their
  // object, so they must stay bound to the model.
  const box = useModel((visit) => new ImChatBoxModel(visit, chat));
  return (
    <>
      <AboveKeyboard style={styles.foot}>
        <TagBar box={box} />
        <View style={chatStyle.chatBoxWrapper}>
          <InputRow box={box} />
        </View>
        {box.panel === 'extra' && <ExtraPanel onPick={box.sendPicture} />}
        {box.panel === 'emoji' && <EmojiPanel onSelectEmoji={box.pickEmoji} />}
        {box.panel === 'phrases' && <PhrasePanel phrases={box.sentences} onPick={box.pickPhrase} />}
      </AboveKeyboard>
      <SafeBottom />
      <HouseCard panel={box.houseCard} />
    </>
  );
});

/**
 * An observer of its own, so a change in the tags redraws this bar without the rest of the foot.
 * The tag's name is its key and must be unique in the row. With 'handled', a tap reaches its tag
 * while the keyboard is up, where it would otherwise only dismiss the keyboard.
 */
const TagBar = observer(function TagBar({ box }: { box: ImChatBoxModel }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.tagBar}
      contentContainerStyle={styles.tags}
    >
      {box.tags.map(({ name, onPress }) => (
        <Tap key={name} onPress={onPress} style={styles.tag}>
          <View style={styles.pill}>
            <Text style={styles.tagText}>{name}</Text>
          </View>
        </Tap>
      ))}
    </ScrollView>
  );
});

/**
 * Passes on the picking function itself, not a picture: the outbox first checks that the
 * conversation is open and only then runs it.
 */
function ExtraPanel({ onPick }: { onPick: (pick: typeof pickImage) => unknown }) {
  return (
    <View style={[chatStyle.chatItemWraper, chatStyle.chatItemRow, styles.extras]}>
      <ChatItem itemType="album" onPress={() => onPick(pickImage)} />
      <ChatItem itemType="camera" onPress={() => onPick(takePhoto)} />
    </View>
  );
}

/**
 * The keys are the values that `itemType` may take, so a new entry here can be used by `ChatItem`
 * without other changes.
 */
const ITEMS = { album: { icon: 'picture', name: '相册' }, camera: { icon: 'camera', name: '拍摄' } } as const;

function ChatItem({ itemType, onPress }: { itemType: keyof typeof ITEMS; onPress: () => unknown }) {
  const { icon, name } = ITEMS[itemType];
  const { RVW } = useUnits();
  const sizes = useChatSizes();
  return (
    <Tap onPress={onPress} style={styles.item}>
      <View style={[sizes.chatItem, styles.tile]}>
        <Icon name={icon} size={6 * RVW} color={CColor.CommonGeneralGray} />
      </View>
      <Text style={styles.itemName}>{name}</Text>
    </Tap>
  );
}

/**
 * Shared by the pills and the tiles. It is spread first, so a style that uses it can still
 * override a field.
 */
const white = { borderWidth: RPX, borderColor: '#DDDDDD', backgroundColor: CColor.CommonWhite };

/**
 * A ScrollView grows by default, so `flexGrow: 0` is what holds the tag bar to its height of 42. A
 * pill's radius of 14 is half its height of 28, which makes its ends round.
 */
const styles = StyleSheet.create({
  foot: { flexGrow: 0 },
  tagBar: { height: 42, flexGrow: 0 },
  tags: { paddingHorizontal: 7 },
  tag: { justifyContent: 'center', paddingHorizontal: 3 },
  pill: { ...white, justifyContent: 'center', height: 28, paddingHorizontal: 9, borderRadius: 14 },
  tagText: { fontSize: 13, color: CColor.CommonBlack },
  extras: { backgroundColor: chatStyle.chatBoxWrapper.backgroundColor },
  item: { alignItems: 'center', gap: 6 },
  tile: { ...white, ...CFlex.cc },
  itemName: { fontSize: 12, color: CColor.CommonGeneralGray },
});
