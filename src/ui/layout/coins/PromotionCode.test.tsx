/*
 * Drives the promotion code pop-up from an empty field through a refusal and a lost answer to a
 * successful binding. Requests are held until the test answers them, and fake timers decide when
 * the delayed close happens.
 */
import Portal from '@ant-design/react-native/es/portal';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { on } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { CustomerService } from '#/services/api/CustomerService';
import { scriptServer, settle } from '#test/scriptedServer';
import { PromotionCode } from './PromotionCode';

test('a promotion code is sent once, may be tried again after a refusal, and closes the pop-up when bound', async () => {
  jest.useFakeTimers();
  const sent = scriptServer().hold(HttpConfig.AGENT_PROMO_CODE);
  // The customer's standing shows no bound code at first, so a submit goes on to send one.
  const standing = jest.spyOn(CustomerService, 'getAgentPromoCode').mockResolvedValue({ code: 0, data: {} });
  const onClose = jest.fn();
  const refreshHome = jest.fn();
  on('refrenshHomeList', refreshHome);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const submit = () => act(() => settle(() => fireEvent.press(screen.getByText('提交'))));
  render(<PromotionCode isShow onClose={onClose} chooseLocation={{ city_code: 'c1' }} />, { wrapper: Portal.Host });
  await act(() => settle());

  await submit();
  expect(screen.getByText('请填写推广码！')).toBeTruthy();

  fireEvent.changeText(screen.getByPlaceholderText('填写好友推广码'), '8800');
  await submit();
  // The first request is still unanswered, so this second press must not send another.
  await submit();
  expect(sent).toHaveLength(1);
  await act(async () => sent[0]?.refuse(500, '推广码不存在'));
  expect(screen.getByText('推广码不存在')).toBeTruthy();

  await submit();
  // A dropped request brings no message of its own, so the general text has to appear.
  await act(async () => sent[1]?.drop());
  expect(screen.getByText('请求错误')).toBeTruthy();
  // It has arrived, and only the answer got lost.
  standing.mockResolvedValue({ code: 0, data: { bindPromoCode: true } });
  await submit();
  // The third submit learns from the standing that the code is already bound, so it succeeds while
  // the count stays at 2.
  expect(sent).toHaveLength(2);
  expect(screen.getByText('绑定成功')).toBeTruthy();
  expect(refreshHome).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1500));
  expect(onClose).toHaveBeenCalledTimes(1);
});
