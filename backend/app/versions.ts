import type { AppVersion } from '#/core/records/version';
import { refuse } from '../api/envelope';
import { forAnyone } from '../api/operation';
import { state } from '../brokerage';
import { OWN_ORIGIN } from '../origin';

const VERSION_KEYS = ['clientcorvel', 'clientdalvy', 'clientmerrow'];

/** The newest package of the app. As seeded it is newer than none, so that no update is offered unasked. */
export const releaseOf = state(
  (): AppVersion => ({
    version: '1.0.0',
    path: `${OWN_ORIGIN}/`,
    content: '地图找房更流畅。房源详情可以直接预约看房。修复了若干已知问题。',
  }),
);

export const versionOperations = [
  forAnyone.get('/wechat/version/:versionKey', ({ brokerage, input }) =>
    VERSION_KEYS.includes(input.requiredText('versionKey')) ? releaseOf(brokerage) : refuse('未找到该应用的版本', 404),
  ),
];
