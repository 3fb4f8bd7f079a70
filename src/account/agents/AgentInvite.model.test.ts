/*
 * Plays the agent form through a refusal, a retry and a double tap, once for each kind of code.
 * The two cases differ in the address, the name of the field and whether praise comes before the
 * form closes.
 */
import { on } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { accountScene } from '../account.fixture';
import { AgentInviteModel } from './AgentInvite.model';

test.each([
  ['an invite code closes the form at once', 0, HttpConfig.ADD_AGENT_CODE, 'value', []],
  ['a promotion code is praised first', 1, HttpConfig.AGENT_PROMO_CODE, 'invitedCode', ['推广成功!']],
])('%s, after a refusal and in spite of a second tap', async (_, type, path, field, praise) => {
  const { server, screens } = accountScene();
  const reloads = jest.fn();
  on('refrenshBindAgentList', reloads);
  const form = new AgentInviteModel(screens.visit('agentInvite'), type);
  form.typeCode('881001');

  server.refuse(path, 1, '邀请码不存在');
  await form.save();
  expect(toasts()).toEqual(['邀请码不存在']);
  await jest.advanceTimersByTimeAsync(2000);

  server.answer(path, true);
  // Both taps come before the first is answered. The two requests expected below are the refused
  // one and a single retry.
  await Promise.all([form.save(), form.save()]);
  expect(server.requestsTo(path).map(({ body }) => body)).toMatchObject([{ [field]: '881001' }, { [field]: '881001' }]);
  expect(reloads).toHaveBeenCalledTimes(1);
  expect(toasts()).toEqual(praise);
  // With praise the form is still open at this moment; without it, it has already gone.
  expect(screens.keys().includes('agentInvite')).toBe(praise.length > 0);

  await jest.advanceTimersByTimeAsync(2000);
  expect(screens.keys()).not.toContain('agentInvite');
});
