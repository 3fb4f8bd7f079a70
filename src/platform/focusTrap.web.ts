import type { View } from 'react-native';

const CONTROLS = 'a[href], button, input, textarea, select, iframe, [tabindex]';

/** The open sheets, the one in front last. Only that one hears the keys. */
const sheets: HTMLElement[] = [];

export const focusTrap = {
  /** Nothing: the sheet itself will take the focus, and give it back. */
  prepare() {},

  /** Keeps the keyboard inside a sheet until the returned function gives the focus back. */
  hold(view: View | null, onEscape: () => void): () => void {
    const sheet: unknown = view;
    if (!(sheet instanceof HTMLElement)) return () => {};
    const opener = document.activeElement;
    const onKey = (event: KeyboardEvent) => {
      if (sheets.at(-1) !== sheet || event.isComposing) return;
      if (event.key === 'Tab') wrapAround(sheet, event);
      if (event.key !== 'Escape') return;
      event.stopImmediatePropagation();
      onEscape();
    };

    sheets.push(sheet);
    if (!sheet.contains(opener)) sheet.focus({ preventScroll: true });
    document.addEventListener('keydown', onKey, true);
    return () => {
      document.removeEventListener('keydown', onKey, true);
      sheets.splice(sheets.indexOf(sheet), 1);
      if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    };
  },
};

function wrapAround(sheet: HTMLElement, event: KeyboardEvent): void {
  const controls = [...sheet.querySelectorAll<HTMLElement>(CONTROLS)].filter(
    (control) => control.tabIndex >= 0 && !control.matches(':disabled'),
  );
  if (event.shiftKey) controls.reverse();
  const place = controls.indexOf(document.activeElement as HTMLElement);
  if (place >= 0 && place < controls.length - 1) return;
  event.preventDefault();
  controls[0]?.focus();
}
