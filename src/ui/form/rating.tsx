/*
 * Draws the options of a rating as bare lists of tappable items, so the parent decides how they
 * are arranged. Verdicts act as radio buttons and tags as checkboxes. Neither keeps a selection: a
 * tap is reported to the caller, who passes the new choice back in `chosen`.
 */
import type { ComponentProps } from 'react';
import type { TextStyle, ViewStyle } from 'react-native';
import { Picture } from '#/ui/Picture';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

// What forms that rate somebody offer to choose from. Each form has its own look, under these names.

interface VerdictsProps<Verdict> {
  /**
   * Titles serve as React keys, so they must differ within the list.
   */
  verdicts: readonly Verdict[];
  /**
   * Compared by identity, so it must be an entry of `verdicts` itself; an equal copy marks none.
   */
  chosen?: Verdict;
  /**
   * Also called for a tap on the verdict already chosen.
   */
  onChoose: (verdict: Verdict) => void;
  pictureOf: (verdict: Verdict, isChosen: boolean) => string;
  look: {
    verdict: ViewStyle;
    picture: ComponentProps<typeof Picture>['style'];
    title: TextStyle;
    /**
     * Laid over `title`, so it needs only what differs.
     */
    chosenTitle: TextStyle;
  };
}

/** One of these applies. */
export function Verdicts<Verdict extends { title: string }>({
  verdicts,
  chosen,
  look,
  ...props
}: VerdictsProps<Verdict>) {
  return verdicts.map((verdict) => {
    const isChosen = verdict === chosen;
    return (
      <Tap
        key={verdict.title}
        role="radio"
        aria-checked={isChosen}
        onPress={() => props.onChoose(verdict)}
        style={look.verdict}
      >
        <Picture source={props.pictureOf(verdict, isChosen)} style={look.picture} />
        <Text style={[look.title, isChosen && look.chosenTitle]}>{verdict.title}</Text>
      </Tap>
    );
  });
}

interface TagsProps {
  tags: readonly string[];
  chosen: readonly string[];
  /**
   * Gets the tapped tag whether or not it was chosen; adding or removing it is left to the caller.
   */
  onToggle: (tag: string) => void;
  hitSlop?: number;
  look: { tag: ViewStyle; chosenTag: ViewStyle; text: TextStyle; chosenText: TextStyle };
}

/** Any of these apply. */
export function Tags({ tags, chosen, onToggle, hitSlop, look }: TagsProps) {
  return tags.map((tag) => {
    const isChosen = chosen.includes(tag);
    return (
      <Tap
        key={tag}
        role="checkbox"
        aria-checked={isChosen}
        hitSlop={hitSlop}
        onPress={() => onToggle(tag)}
        style={[look.tag, isChosen && look.chosenTag]}
      >
        <Text numberOfLines={1} style={[look.text, isChosen && look.chosenText]}>
          {tag}
        </Text>
      </Tap>
    );
  });
}
