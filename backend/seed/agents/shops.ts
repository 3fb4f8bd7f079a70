/*
 * Builds a company's shops from a fixed table of names and areas, and one further shop that stands
 * outside the table. Both ways end in `shopAt`, which joins the company's fields, the region of
 * the area and a plot found there. Guid and chance both start from the name, so renaming a shop
 * gives it another identity.
 */
import type { Department } from '#/core/records/agent';
import { photo } from '../../files/addresses';
import { Chance, seededGuid } from '../chance';
import { type Belonging, belongingTo, type Company } from '../companies';
import { findPlot, placeNamed, type Region, regionOf } from '../places';

export interface Shop extends Department, Belonging, Region {
  guid: string;
  name: string;
  address: string;
  contractPhone: string;
  lat: number;
  lng: number;
  coverImage: string;
}

const SHOPS: [name: string, area: string][] = [
  ['嘉州总店', '柏杨'],
  ['东大街店', '老城区'],
  ['张公桥店', '张公桥'],
  ['绿心店', '肖坝'],
  ['通江旗舰店', '通江'],
  ['凤凰路店', '通江'],
  ['青江店', '青江新区'],
  ['高铁站店', '青江新区'],
  ['东岸店', '岷江东岸'],
  ['五通桥店', '竹根镇'],
  ['沙湾店', '沫若广场'],
  ['夹江店', '漹城'],
  ['春熙店', '春熙路'],
  ['草堂店', '草堂'],
  ['玉林店', '玉林'],
  ['名山路店', '名山路'],
  ['峨秀湖店', '峨秀湖'],
];

export function seedShops(company: Company): Shop[] {
  // Counts along the whole table before the city is compared, so 春熙店 has serial 12 and a cover to
  // match, even as the first shop of its company.
  return SHOPS.flatMap(([name, area], serial) =>
    placeNamed(area).city === company.city ? shopAt(company, name, area, serial) : [],
  );
}

/** Has just opened, and looks after no estate yet. */
export function seedNewShop(company: Company): Shop {
  return shopAt(company, '三江新店', '岷江东岸', SHOPS.length);
}

function shopAt(company: Company, name: string, area: string, serial: number): Shop {
  const place = placeNamed(area);
  const chance = new Chance(name);
  // The plot takes its draws before the phone number does, so a draw added in between changes the
  // number.
  const { at, address } = findPlot(place, chance);
  return {
    ...belongingTo(company),
    ...regionOf(place),
    guid: seededGuid('shop', name),
    name,
    address: `${place.district.name}${address}`,
    contractPhone: `${place.city.dialCode}-555${chance.whole(1000, 9999)}`,
    lng: at[0],
    lat: at[1],
    coverImage: photo('building', serial),
  };
}
