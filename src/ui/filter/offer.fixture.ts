/*
 * Supplies a small server answer for the tests, with just enough entries to tell options apart.
 * Some lists, such as `floor` and `sellState`, are left out, so the tests also see filters being
 * dropped.
 */
import type { FilterOptions } from '#/core/records/filters';

/**
 * The bounds are separate records, as the builders expect them: low 50 and high 80 become the
 * value '50-80'.
 */
const range = (name: string, low: number, high: number) => ({ name, range: [{ value: low }, { value: high }] });
/**
 * Values count from 1, so 精装 is 2 in `decorate`.
 */
const numbered = (...names: string[]) => names.map((name, index) => ({ name, value: index + 1 }));
/**
 * These have no `name`; the builders take it from `key`.
 */
const keyed = (...names: string[]) => names.map((key) => ({ key, value: key }));

/** What a server offers to filter by, in small. */
export const offer: FilterOptions = {
  region: [
    {
      name: '乐山',
      value: 'leshan',
      children: [
        { name: '市中区', value: 'centre', children: [{ name: '肖坝', value: 'xiaoba' }] },
        { name: '沙湾区', value: 'shawan' },
      ],
    },
  ],
  price: [range('50万以下', 0, 50), range('50-80万', 50, 80)],
  rentPrice: [range('1000-2000元', 1000, 2000)],
  houseEstatePrice: [range('6000-8000元', 6000, 8000)],
  avgPrice: [range('不限', 0, 99999), range('低', 0, 8000), range('高', 8000, 10000), range('最高', 10000, 99999)],
  area: [range('70-90㎡', 70, 90)],
  room: numbered('一室', '二室'),
  decorate: numbered('毛坯', '精装'),
  houseType: numbered('住宅', '别墅'),
  rentLeaseTerms: numbered('月租'),
  rentType: numbered('整租', '合租'),
  houseEstateAge: [{ name: '不限', value: 0 }, ...numbered('5年以内')],
  existVideo: [{ key: '有视频', value: true }],
  houseTags: keyed('VR', '急售', '满五年', '随时看房'),
  rentHouseTags: keyed('省心租'),
  tags: ['公园地产'],
  sort: [
    { name: '默认排序', value: 0, code: 0 },
    { name: '最新发布', value: 1, code: 1 },
  ],
};
