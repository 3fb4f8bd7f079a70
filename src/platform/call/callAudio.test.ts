import BackgroundService from 'react-native-background-actions';
import { settle } from '#test/scriptedServer';
import { appState } from '../appState';
import { callAudio } from './callAudio';

jest.mock('../device', () => ({ ISANDROID: true }));
jest.mock('react-native-incall-manager', () => ({}));
jest.mock('react-native-background-actions', () => ({ start: jest.fn(), stop: jest.fn() }));

test('the service that keeps the microphone starts only while the app is in front, and ends with the call', async () => {
  const isActive = jest.spyOn(appState, 'isActive').mockReturnValue(false);
  let turn = (_state: string) => {};
  jest.spyOn(appState, 'onChange').mockImplementation((run) => {
    turn = run;
    return () => (turn = () => {});
  });
  const calls = async () => {
    await settle();
    return [BackgroundService.start, BackgroundService.stop].map((order) => jest.mocked(order).mock.calls.length);
  };

  callAudio.keepMicrophone();
  callAudio.end();
  turn('active');
  expect(await calls()).toEqual([0, 0]);

  callAudio.keepMicrophone();
  turn('active');
  turn('active');
  expect(await calls()).toEqual([1, 0]);
  callAudio.end();
  expect(await calls()).toEqual([1, 1]);

  isActive.mockReturnValue(true);
  callAudio.keepMicrophone();
  callAudio.keepMicrophone();
  expect(await calls()).toEqual([2, 1]);
});
