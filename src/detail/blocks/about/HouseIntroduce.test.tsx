/*
 * Checks that each section of the introduction depends on its own source alone, estate or
 * introduction.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { scriptServer, settle } from '#test/scriptedServer';
import { HouseIntroduce } from './HouseIntroduce';

const choose = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

test("the estate's sections do not wait for the introduction, which fills the section chosen meanwhile", async () => {
  // The request stays open until answered below, so the estate's text must appear without it.
  const held = scriptServer().hold(HttpConfig.REALHOUSE_INSTODUCTION);
  render(<HouseIntroduce guid="house" estateInfo={{ transportation: '有公交。', business: '有商场。' }} />);
  await act(() => settle());
  choose('周边配套');
  expect(screen.getByText('有公交。有商场。')).toBeTruthy();

  choose('房主自荐');
  expect(screen.queryByText(/暂无/)).toBeNull();
  await act(() => settle(() => held[0]?.answer({ sellPoint: '南北通透', ownerComment: '自住十年' })));
  expect(screen.getByText('自住十年')).toBeTruthy();

  // The estate is known but has no text for this section, so the empty wording is due.
  choose('小区介绍');
  expect(screen.getByText('- 暂无小区介绍 -')).toBeTruthy();
});
