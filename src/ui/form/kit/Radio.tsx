/*
 * Shows options as radio buttons, either in a wrapping line at the right of the label or as boxes
 * below it. It holds no choice of its own: the option whose value equals `value` is drawn as
 * chosen, and a tap only reports the option to the caller. The mark, the text and, for boxes, the
 * border all follow from that one comparison.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Constants } from '#/core/settings/Constants';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { formStyles, Label, type Labelled, PICKED } from './FormRow';

/**
 * `value` tells the options apart and must be unique among them; `key` is merely displayed.
 */
interface RadioOption {
  /** What the customer reads. */
  key: string;
  value: string | number;
}

interface Props<Option> extends Labelled {
  source?: readonly Option[];
  value?: string | number;
  /**
   * Gets the caller's whole option, with any further fields it has. It is also called for a tap on
   * the option already chosen.
   */
  onClick?: (option: Option) => void;
  /** The options stand as boxes under the label instead of at its right. */
  showList?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
  rightStyle?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A few options, of which one is chosen. */
export function Radio<Option extends RadioOption>({
  label,
  source = [],
  value = '',
  showList,
  ...props
}: Props<Option>) {
  // `showList` turns the row into a column and swaps the right-aligned styles for those of the
  // boxes. The caller's styles come last and win.
  return (
    <View style={[formStyles.row, showList && styles.stacked, props.contentStyle]}>
      <Label label={label} required={props.required} />
      <View
        role="radiogroup"
        aria-label={label}
        style={[showList ? styles.boxes : [formStyles.right, styles.inline], props.rightStyle]}
      >
        {source.map((option) => {
          // Compares as text, so '1' matches an option of 1. The default '' leaves all unchosen
          // unless an option's value is itself empty.
          const isChosen = String(option.value) === String(value);
          const color = isChosen ? PICKED : CColor.CommonWhiteGray;
          const icon = isChosen ? 'app_icon_select_orange.png' : 'app_icon_unchoose_empty.png';
          return (
            <Tap
              key={option.value}
              role="radio"
              aria-checked={isChosen}
              onPress={() => props.onClick?.(option)}
              style={[styles.option, showList && [styles.box, { borderColor: color }], props.itemStyle]}
            >
              <Picture source={Constants.IMAGE_URL_APP + icon} style={styles.icon} />
              <Text style={[styles.text, { color }, props.textStyle]}>{option.key}</Text>
            </Tap>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Options keep a height of at least 44 to tap on, though the icon is just 16. The text may shrink,
 * so a long one wraps instead of pushing out of its box.
 */
const styles = StyleSheet.create({
  stacked: { flexDirection: 'column', alignItems: 'stretch', gap: 12, paddingVertical: 14 },
  inline: { flexWrap: 'wrap', alignContent: 'center', columnGap: 18 },
  boxes: { gap: 10, paddingLeft: 8 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  box: { paddingHorizontal: 12, borderWidth: 1, borderRadius: 6 },
  icon: { width: 16, height: 16 },
  text: { flexShrink: 1, fontSize: 15 },
});
