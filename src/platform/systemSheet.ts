import { ActionSheetIOS } from 'react-native';

let answerOpen: ((index: number) => void) | undefined;

/** The sheet of choices that iOS draws itself. */
export const systemSheet = {
  /** Gives the index of the choice, or -1 for "取消". */
  show(title: string, options: readonly string[], onAnswer: (index: number) => void): void {
    answerOpen = onAnswer;
    ActionSheetIOS.showActionSheetWithOptions(
      { title: title || undefined, options: [...options, '取消'], cancelButtonIndex: options.length },
      (index) => {
        answerOpen = undefined;
        onAnswer(index < options.length ? index : -1);
      },
    );
  },

  /** As if "取消" had been tapped. iOS takes the sheet away without an answer. */
  cancel(): void {
    if (!answerOpen) return;
    ActionSheetIOS.dismissActionSheet();
    answerOpen(-1);
    answerOpen = undefined;
  },
};
