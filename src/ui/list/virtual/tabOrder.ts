/** A list reuses the row that has left at the top for the next at the bottom, but Tab follows the document's order. */
export function sortRowsBeforeTab(list: HTMLElement): () => void {
  const onKey = ({ key }: KeyboardEvent) => key === 'Tab' && sortRows(list);
  document.addEventListener('keydown', onKey, true);
  return () => document.removeEventListener('keydown', onKey, true);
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
