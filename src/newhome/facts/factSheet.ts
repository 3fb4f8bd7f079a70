/*
 * Turns a project's record into an ordered list of blocks for display, each a heading with label
 * and value rows. The blocks on basics, property and sales stand first, and one block for each
 * licence follows. Most values are copied as they are; the others pass through helpers that add a
 * unit, reduce a time to its day or unpack a JSON text. The code is free of state and requests, so
 * it can be tested with plain records.
 */
import { readJson } from '#/core/readJson';
import type { EstateFormInfo } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import { totalPriceRange } from '#/ui/estate/estateTexts';
import { dayOf, withUnit } from '#/ui/row/wording';

export interface FactBlock {
  heading: string;
  /**
   * Shown in this order. The view uses the label as the row's key, so a label must not occur twice
   * in one block.
   */
  facts: [label: string, value: string | number | undefined][];
  /** Of a licence. */
  picture?: string;
}

/**
 * Marks the row where the view draws the picture instead of text. The view compares labels with
 * this constant, so the row must be built from it, not from a copy of the words.
 */
export const LICENCE_PICTURE = '证 件 照：';

/** All that is known of a project. A part that is missing keeps its labels. */
export function factSheet(information: EstateFormInfo, firstHeading: string): FactBlock[] {
  // An empty object stands in for a missing part, so that reading its fields below gives undefined
  // instead of throwing.
  const project = information.realHouseEstateVo ?? {};
  const management = information.realHouseEstateMgtVo ?? {};
  const sales = information.realHouseEstateSellInfoVo ?? {};
  // With no licence the spread at the end adds nothing, and the sheet closes with the sales block.
  const licences = rowsOf(information.realHouseEstateSellLicenceVo);
  return [
    {
      heading: firstHeading,
      facts: [
        ['楼盘别名：', project.name],
        ['楼盘特色：', unpacked(project.tag, '、')],
        ['参考均价：', withUnit(project.averagePrice, ' 元/m²')],
        ['参考总价：', withUnit(totalPriceRange(project), ' 万')],
        ['物业类型：', project.propertyTypeDesc],
        ['建筑类型：', project.buildingTypeDesc],
        ['装修标准：', project.decorateDesc],
        ['产权年限：', project.useLimitDesc],
        ['开 发 商：', project.devCompany],
        ['所在区域：', unpacked(project.geographicAreaName, '')],
        ['楼盘地址：', project.address],
        ['交通配套：', project.transportation],
        ['教育资源：', project.education],
        ['医疗设施：', project.medicalHealth],
        ['生活购物：', project.peripherals],
        ['亮   点：', project.brightSpot],
      ],
    },
    {
      heading: '物业信息',
      facts: [
        ['占地面积：', withUnit(management.floorArea, ' m²')],
        ['建筑面积：', withUnit(management.buildArea, ' m²')],
        ['规划楼栋：', withUnit(management.buildingNumber, ' 栋')],
        ['规划户数：', withUnit(management.totalHouse, ' 户')],
        ['规划车位：', withUnit(management.carport, ' 个')],
        ['车位配比：', management.carportRatio],
        ['物业公司：', management.managementCompany],
        ['物业费用：', withUnit(management.managementPrice, ' 元/m²')],
        ['供暖方式：', management.heatingTypeDesc],
        ['容 积 率：', management.plotRatio],
        ['绿 化 率：', withUnit(management.greeningRate, ' %')],
        ['供   水：', management.waterSupplyTypeDesc],
        ['供   电：', management.powerSupplyTypeDesc],
      ],
    },
    {
      heading: '销售信息',
      facts: [
        ['开盘时间：', dayOf(sales.firstSellTime)],
        ['最近开盘：', dayOf(sales.recentlySellTime)],
        ['最近交房：', dayOf(sales.recentlyDeliveryTime)],
        ['销售状态：', sales.sellStateDesc],
        ['售楼地址：', sales.sellAddress],
        ['联系电话：', sales.phone],
        ['负 责 人：', sales.principal],
      ],
    },
    ...licences.map(
      ({ releaseTime, no, releaseImage }): FactBlock => ({
        heading: '预售许可证',
        facts: [
          ['发证时间：', dayOf(releaseTime)],
          ['证件编号：', no],
          [LICENCE_PICTURE, undefined],
        ],
        picture: releaseImage,
      }),
    ),
  ];
}

/** What a JSON text holds. One that is no JSON shows as it stands. */
function unpacked(text: string | undefined, separator: string): string | undefined {
  // With '、' as separator, '["地铁","学区"]' becomes '地铁、学区'. A JSON string loses its quotes. Anything
  // else, such as the plain '市中区' or a JSON number, comes back as the text that was given.
  const value = readJson(text);
  if (Array.isArray(value)) return value.join(separator);
  return typeof value === 'string' ? value : text;
}
