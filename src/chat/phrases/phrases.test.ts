/*
 * Runs the phrase manager and the phrase editor against a scripted server, where answers can be
 * held back, refused or lost. The tests check the order of the rows, the toasts, the screen in
 * front and the event that the chat listens to. Both models are tested together where a save has
 * to reach the list behind it.
 */
import { on } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { removeLoading } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { AddSentencesModel } from './AddSentences.model';
import { ManagerSentencesModel } from './ManagerSentences.model';

const phrase = (content: string, top = false) => ({ guid: `guid-${content}`, content, top });
const [A, B, C] = [phrase('a', true), phrase('b'), phrase('c')] as const;

const changed = jest.fn();
// Registered once for the whole file, so the count has to be cleared before each test.
on('refreshSentencesList', changed);

beforeEach(() => {
  removeLoading();
  changed.mockClear();
  jest.spyOn(console, 'warn').mockImplementation();
});

async function openManager() {
  const api = scriptServer();
  const screens = openScreens();
  api.answer(HttpConfig.GET_SENTENCES, { records: [A, B, C] });
  const manager = new ManagerSentencesModel(screens.visit('managerSentences'));
  await settle();
  // Writes the list as one string with ^ after a pinned phrase; the opening list reads a^ b c.
  const shown = () => manager.data.map(({ content, top }) => (top ? `${content}^` : content)).join(' ');
  return { api, screens, manager, shown };
}

test('a pin goes first and an unpin last at once; the chat hears when the server agrees', async () => {
  const { api, manager, shown } = await openManager();
  const pins = api.hold(HttpConfig.SET_TOP_SENTENCES);
  void manager.setTopSentences(C);
  void manager.setTopSentences(A);
  await settle();
  // Both changes are still pending: c goes to the front for c^ a^ b, then a goes to the end.
  expect(shown()).toBe('c^ b a');
  expect(changed).not.toHaveBeenCalled();

  for (const pin of pins) await pin.answer();
  expect(pins.map(({ body }) => body)).toEqual([{ value: 'guid-c' }, { value: 'guid-a' }]);
  // Confirming must not move anything, since each answer applies the same change that was already
  // on display.
  expect(shown()).toBe('c^ b a');
  expect(changed).toHaveBeenCalledTimes(2);
});

test('phrases that did not come are asked for again', async () => {
  const { api, manager, shown } = await openManager();
  api.drop(HttpConfig.GET_SENTENCES);
  await settle(manager.phrases.restart);
  // With no loaded value the data is an empty list, so the string is empty.
  expect([shown(), manager.phrases.failure?.isUnanswered]).toEqual(['', true]);
  api.answer(HttpConfig.GET_SENTENCES, [B]);
  await settle(manager.phrases.restart);
  expect(shown()).toBe('b');
});

test('refused changes put each row back in its place with its mark', async () => {
  const { api, manager, shown } = await openManager();
  const pins = api.hold(HttpConfig.SET_TOP_SENTENCES);
  const deletions = api.hold(HttpConfig.DEL_SENTENCES);
  void manager.setTopSentences(A);
  void manager.delSentences(B);
  void manager.delSentences(C);
  await settle();
  // All three changes are on display: unpinning a gives b c a, and the deletions leave a.
  expect(shown()).toBe('a');

  // The answers come in another order than the taps. The first brings b back, the second makes the
  // loss of c final, and the third returns a to the front with its pin, so a^ b remains.
  await deletions[0]?.refuse();
  await deletions[1]?.answer();
  await pins[0]?.refuse(500, '置顶失败');
  expect([shown(), toasts().at(-1)]).toEqual(['a^ b', '置顶失败']);
});

test('a pin whose answer got lost is asked for, not turned back by the next tap', async () => {
  const { api, manager, shown } = await openManager();
  api.drop(HttpConfig.SET_TOP_SENTENCES);
  // The server did pin c, so the list that is loaded after the lost answer already has it in
  // front.
  api.answer(HttpConfig.GET_SENTENCES, [phrase('c', true), A, B]);
  await settle(() => manager.setTopSentences(C));
  expect(shown()).toBe('c^ a^ b');
});

test('a new phrase whose answer got lost is not saved a second time', async () => {
  const { api, screens } = await openManager();
  const editor = new AddSentencesModel(screens.visit('addSentences', {}), {});
  editor.setValue('d');
  api.drop(HttpConfig.ADD_SENTENCES);
  // The reloaded list contains the text d, which counts as proof of the save, so the editor closes
  // without an error.
  api.answer(HttpConfig.GET_SENTENCES, [phrase('d', true), A, B, C]);
  await settle(editor.doSubmit);
  expect(screens.front().key).toBe('managerSentences');
});

test('an edit stays open when it fails, and comes back first and pinned when it is saved', async () => {
  const { api, screens, shown } = await openManager();
  const saves = api.hold(HttpConfig.ADD_SENTENCES);
  const params = { guid: C.guid, value: C.content };
  const editor = new AddSentencesModel(screens.visit('addSentences', params), params);
  // Spaces and line breaks alone count as empty, so no request is made.
  editor.setValue(' \n');
  await editor.doSubmit();
  expect([toasts(), saves]).toEqual([['请输入常用语'], []]);
  removeLoading();
  editor.setValue('d');

  await settle(editor.doSubmit);
  await saves[0]?.refuse(500, '常用语已满');
  expect([screens.front().key, toasts(), shown()]).toEqual(['addSentences', ['常用语已满'], 'a^ b c']);

  await settle(editor.doSubmit);
  await settle(editor.doSubmit);
  // One request was refused and one is held; the second tap during the held one adds none.
  expect(saves).toHaveLength(2);
  await saves[1]?.answer();
  expect(saves[1]?.body).toEqual({ content: 'd', type: 3, top: true, guid: 'guid-c' });
  // The edited phrase keeps the guid of c, so d takes its place instead of joining it, and stands
  // first because a save pins.
  expect([screens.front().key, shown()]).toEqual(['managerSentences', 'd^ a^ b']);
});
