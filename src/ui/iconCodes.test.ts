/*
 * Holds two tables of icon codes against the icon package's glyph maps, which may contain further
 * icons.
 */
import { fillGlyphMap } from '@ant-design/icons-react-native/es/fill';
import { outlineGlyphMap } from '@ant-design/icons-react-native/es/outline';
import { FILL_CODES, OUTLINE_CODES } from './iconCodes';

test('the codes are those of the installed fonts', () => {
  expect(outlineGlyphMap).toMatchObject(OUTLINE_CODES);
  expect(fillGlyphMap).toMatchObject(FILL_CODES);
});
