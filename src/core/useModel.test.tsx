/*
 * Checks two effects of making a model during a drawing: what it writes, and what it leaves behind
 * if the drawing is dropped.
 */
import { render, renderAsync, screen } from '@testing-library/react-native';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Suspense, use } from 'react';
import { View } from 'react-native';
import { emit } from './events';
import { useModel } from './screen';

afterEach(() => jest.restoreAllMocks());

test('what a model writes while it is made reaches other components, and React does not complain', () => {
  const complaints = jest.spyOn(console, 'error');
  const store = observable({ text: 'before' });
  const Onlooker = observer(() => <View testID={store.text} />);
  const Writer = observer(() => {
    // The write happens while `Writer` is being drawn, when React would complain about a direct
    // update of another component.
    useModel(() => runInAction(() => Object.assign(store, { text: 'after' })));
    return null;
  });
  const Both = ({ isOpen }: { isOpen: boolean }) => [<Onlooker key="onlooker" />, isOpen && <Writer key="writer" />];

  render(<Both isOpen={false} />);
  // The onlooker is already mounted and observing `text` when the writer first appears.
  screen.rerender(<Both isOpen />);
  expect(screen.getByTestId('after')).toBeTruthy();
  expect(complaints).not.toHaveBeenCalled();
});

test('the model of a drawing that React throws away stops listening', async () => {
  const heard = jest.fn();
  // It never settles, so `Unfinished` stays suspended and never mounts. No unmount can therefore
  // end its listening.
  const never = new Promise(() => {});
  function Unfinished() {
    useModel((visit) => visit.listen('refreshEmit', heard));
    use(never);
    return null;
  }

  await renderAsync(
    <Suspense fallback={<View />}>
      <Unfinished />
    </Suspense>,
  );
  emit('refreshEmit');
  expect(heard).not.toHaveBeenCalled();
});
