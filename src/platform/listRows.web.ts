import { createElement } from 'react';
import { View, type ViewProps } from 'react-native';
import type { RowFrame } from './listRows';

const Frame: RowFrame = ({ index, ...frame }) =>
  createElement(View, { ...frame, dataSet: { row: index } } as ViewProps);

/** A list reuses the row that has left at the top for the next at the bottom, but Tab follows the document's order. */
export const listRows = { Frame };

document.addEventListener('keydown', ({ key }) => key === 'Tab' && sortAllRows(), true);

function sortAllRows(): void {
  const lists = new Set([...document.querySelectorAll('[data-row]')].map((row) => row.parentElement));
  for (const list of lists) if (list) sortRows(list);
}

function sortRows(list: HTMLElement): void {
  const placeOf = (row: Element) => Number(row.getAttribute('data-row'));
  const rows = [...list.children].sort((one, other) => placeOf(one) - placeOf(other));
  if (rows.every((row, place) => row === list.children[place])) return;

  // A row that is moved loses the focus, so the others gather around the one that has it.
  const focused = rows.findIndex((row) => row.contains(document.activeElement));
  if (focused > 0) list.prepend(...rows.slice(0, focused));
  list.append(...rows.slice(focused + 1));
}
