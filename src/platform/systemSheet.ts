import { ActionSheetIOS } from 'react-native';

/** The sheet of choices that iOS draws itself. */
export const systemSheet = {
  /** Gives the index of the choice, or -1 for "取消". */
  show(title: string, options: readonly string[], onAnswer: (index: number) => void): void {
    ActionSheetIOS.showActionSheetWithOptions(
      { title: title || undefined, options: [...options, '取消'], cancelButtonIndex: options.length },
      (index) => onAnswer(index < options.length ? index : -1),
    );
  },
};
