/*
 * Composes the pages that advertise joint sale and the good-room service to owners. Both go
 * through `pageOf`, which sets a service's name, slogan, colour and points into the same six
 * levels. The company's switches decide which pages exist, so the result may have both, one or
 * none.
 */
import type { ActivityBlock, CityActivityConfig } from '#/core/records/owner';
import { banner, FILES, face, photo, type Tint, tileIcon } from '../../files/addresses';
import type { Company } from '../companies';

/**
 * The first string names a glyph for `tileIcon`, not an address; the picture is made once the
 * page's tint is known.
 */
type Point = [glyph: string, title: string, content: string];

/**
 * Used on both pages. Faces follow from the place in this list: the first gets number 300 and a
 * woman's face, the second 301 and a man's, and so on in turn, so a quotation that is moved
 * changes its face.
 */
const OWNERS_WORDS = [
  '原来挂了三个月没什么动静，参加之后每周都有两三组客户来看，不到一个月就签了。',
  '只对接一位经纪人，不用再接各家门店的电话，带看和反馈在手机上都看得到。',
  '定价建议很实在，照片也拍得好，最后的成交价比我预想的还高一些。',
  '人在外地，钥匙放在门店，看房到过户只回来了一趟，省心。',
];

// biome-ignore format: one row for each point
const JOINT_SALE: Record<'services' | 'benefits', Point[]> = {
  services: [
    ['store-2', '全城门店联卖', '所有门店的经纪人同时带看'],
    ['user-follow', '专属经纪人', '一人对接，全程负责'],
    ['camera-2', '专业实勘', '免费拍摄照片与VR'],
    ['bill', '每周反馈', '浏览、带看一目了然'],
  ],
  benefits: [
    ['flash', '成交更快', '客源不再限于一家门店'],
    ['shield', '隐私保护', '业主电话不向买方公开'],
    ['wallet-3', '未成交不收费', '佣金在协议中写明'],
    ['signature', '线上签约', '手机上即可签署和查看'],
    ['key-2', '钥匙托管', '每次借用都有登记'],
    ['service', '过户陪同', '贷款、缴税有人代办'],
  ],
};

// biome-ignore format: one row for each point
const GOOD_ROOM: typeof JOINT_SALE = {
  services: [
    ['rocket', '优先展示', '在列表中排名靠前'],
    ['cardboard-vr', 'VR带看', '买家在线即可看房'],
    ['user-follow', '专属管家', '店长亲自跟进'],
    ['bill', '业主周报', '每周数据一目了然'],
  ],
  benefits: [
    ['flash', '快速成交', '优先匹配诚意买家'],
    ['camera-2', '专业摄影', '把房子最好的一面拍出来'],
    ['broom', '看前保洁', '首次带看前全屋打扫'],
    ['wallet-3', '定价建议', '参照同小区近期成交'],
    ['shield', '交易保障', '资金存管，安全过户'],
  ],
};

/** A company has the pages of the services that it offers. */
export function ownerActivities({ switches }: Company): CityActivityConfig {
  // Spreading false adds nothing, so a service that is switched off leaves no key at all. HALVERN
  // gets both pages, DALVY only the good-room page and MERROW only the joint sale, which brings
  // its agreement along.
  return {
    ...(switches.unitedSell && {
      citySellActivityObj: pageOf('全城联卖', '一次委托，全城经纪人帮你卖', 'handshake', 'purple', JOINT_SALE),
      citySellAgreementObj: [{ content: [{ image: `${FILES}/lumsey/other/app_city_agreement_terms.png` }] }],
    }),
    ...(switches.goodRoomSwitch && {
      goodRoomActivityObj: pageOf('vu好房', '好房子，值得被更多人看见', 'house-with-garden', 'orange', GOOD_ROOM),
    }),
  };
}

function pageOf(name: string, slogan: string, art: string, tint: Tint, points: typeof JOINT_SALE): ActivityBlock[] {
  // The two pictures at the top differ in their subtitle alone.
  const top = (subtitle: string) => ({ image: banner({ title: name, subtitle, art, tint, width: 390, height: 394 }) });
  const items = (rows: Point[]) =>
    rows.map(([glyph, title, content]) => ({ image: tileIcon(glyph, tint), title, content }));
  // The second level's title speaks of four services, so each `services` list must keep four rows.
  // The benefits are not counted in words and number six and five. Level 5 has headings but no
  // content.
  return [
    { level: 1, content: [top(slogan), top('专属经纪人已就位，随时为您服务')] },
    { level: 2, header: 'VIP尊享服务', title: '四项服务，全部免费', content: items(points.services) },
    { level: 3, header: `为什么选择${name}`, title: slogan, content: items(points.benefits) },
    {
      level: 4,
      title: '同一小区，不同的卖法',
      content: [
        { image: photo('living', 3), header: '普通委托', title: '一家门店带看', content: '等客户上门' },
        { image: photo('living', 8), header: name, title: '全平台推广', content: '每周都有反馈' },
      ],
    },
    { level: 5, header: '近期成交', title: '他们的房子已经找到新主人' },
    {
      level: 6,
      header: '业主推荐',
      title: '听听卖过房的人怎么说',
      content: OWNERS_WORDS.map((content, i) => ({ image: face(300 + i, i % 2 ? 'male' : 'female'), content })),
    },
  ];
}
