/*
 * Feeds pictures to the viewer's model and compares the resulting groups in name, order and
 * content. The cases cover grouping by description, numeric names, a project's catalogue names and
 * the fall back to the cover.
 */
import type { MediaResource } from '#/core/records/house';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { ImageListViewerModel } from './ImageListViewer.model';

/**
 * The path carries the place in the input, so the expected text shows which picture landed in
 * which group.
 */
const described = (...names: string[]) => names.map((description, i) => ({ description, serverPath: `p${i}` }));

test.each<[string, number, MediaResource[], string[]]>([
  ['by their first picture', 0, described('客厅', '', '卧室', '客厅'), ['客厅 p0,p3', '其他 p1', '卧室 p2']],
  ['numbers first', 0, described('外观', '10', '2'), ['2 p2', '10 p1', '外观 p0']],
  ["a project's by catalogue", 1, [{ description: '一号楼', catalogDesc: '效果图', serverPath: 'p' }], ['效果图 p']],
  ['without any, the cover alone', 2, [], ['封面图 cover']],
])('pictures are grouped: %s', async (_, type, pictures, groups) => {
  const api = scriptServer();
  api.answer(HttpConfig.RESOURCE_GET, pictures);
  for (const record of [HttpConfig.REALHOUSE_BYID_GET, HttpConfig.NEW_ESTATE_BASE_INFO, HttpConfig.ESTATE_GET_BYUD]) {
    api.answer(record, { coverImage: 'cover' });
  }
  const viewer = new ImageListViewerModel(openScreens().visit('imageListViewer'), { guid: 'g', type });
  await settle();
  // An array in a template is joined by commas, so a group of two pictures reads "客厅 p0,p3".
  expect(viewer.groups.map(({ name, urls }) => `${name} ${urls}`)).toEqual(groups);
});
