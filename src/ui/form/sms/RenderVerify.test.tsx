/*
 * Checks, against a scripted server, that the check code field recovers from a picture that failed
 * to load.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { LOAD_AGAIN } from '#/ui/page/states/Loading';
import { scriptServer, settle } from '#test/scriptedServer';
import { RenderVerify } from './RenderVerify';

const PICTURE = '/wechat/captcha/image';

test('a picture that did not come is asked for again at the tap', async () => {
  const server = scriptServer();
  // Dropping the first request sets the model's `hasFailed`, without which the component would
  // draw nothing to tap.
  server.drop(PICTURE);
  render(<RenderVerify />);
  await act(() => settle());
  server.answer(PICTURE, { img: 'R0lG', uuid: 'picture' });
  fireEvent.press(screen.getByText(LOAD_AGAIN));
  await act(() => settle());
  expect(screen.queryByText(LOAD_AGAIN)).toBeNull();
  expect(screen.getByLabelText('校验码')).toBeOnTheScreen();
});
