/*
 * Answers where the app can work: the tree of cities, the company and switches of a city, the
 * branding, and the place at a position. Requests that name a city go through companyOfCityAsked,
 * which refuses a city without a company, and cityRecord gives cities one shape throughout. A
 * position is turned into a place from the seeded geography, in the form of a map service's
 * answer.
 */
import type { CityCompany, CompanyBrandConfig } from '#/core/records/city';
import { gcj2bd } from '#/services/coordinates';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { companyAsked, companyOfEdition } from '../api/scope';
import { photo, tileIcon } from '../files/addresses';
import { lowestFirst } from '../lists';
import { seededGuid } from '../seed/chance';
import { type Company, companyOfCity } from '../seed/companies';
import { CITIES, type City, EMEISHAN, LESHAN, type Point } from '../seed/geography';
import { metresBetween, nearestStreet, placeAt } from '../seed/places';

/**
 * Compared with metresBetween, so 60 km.
 */
const CITY_REACH = 60_000;

export const cityOperations = [
  forAnyone.get('/wechat/location/allCity/tree', ({ mode }) => ({
    cityTree: byInitial(CITIES),
    popularCityTree: CITIES.map(cityRecord),
    // An edition of one company lists its own holiday homes alone.
    tourismCityTree: [EMEISHAN, LESHAN]
      .filter((city) => city === (companyOfEdition(mode)?.city ?? city))
      .map((city, i) => ({ ...cityRecord(city), coverImage: photo('project', i + 1) })),
  })),

  forAnyone.get('/wechat/location/byCityCode', (call) => {
    const { city } = companyOfCityAsked(call);
    return { ...cityRecord(city), name: city.name };
  }),

  forAnyone.get('/auth/cityConfig', (call): CityCompany => {
    // A company that is its own head company gets no cityCompanyGuid, only the headCompanyGuid.
    const { guid, headGuid, city, switches } = companyOfCityAsked(call);
    return {
      guid: seededGuid('city settings', guid),
      cityCode: city.code,
      cityCompanyGuid: guid === headGuid ? undefined : guid,
      headCompanyGuid: headGuid,
      ...switches,
    };
  }),

  forAnyone.get('/auth/company/config', (call): CompanyBrandConfig => {
    const { brand, city } = companyAsked(call);
    return {
      prefixName: brand[0],
      suffixName: brand[1],
      logo: JSON.stringify({ miniLogo: tileIcon('home-3', 'purple') }),
      // The app moves to the first of these at every start, which in the main edition would undo the customer's choice.
      citys: companyOfEdition(call.mode) && JSON.stringify([cityRecord(city)]),
    };
  }),

  // The app names a whole address of the map service. Only the position in it is read; nothing is fetched.
  forAnyone.get('/wechat/wx/getLocal', ({ input }) => {
    // The first slot skips the whole match. Latitude comes first: location=29.5,103.7 gives lat
    // 29.5 and lng 103.7. A text without such a pair is refused.
    const [, lat, lng] =
      /location=(-?\d+\.?\d*),(-?\d+\.?\d*)/.exec(input.requiredText('location')) ?? refuse('位置格式不正确');
    return { result: JSON.stringify(whereIs(Number(lat), Number(lng))) };
  }),
];

function companyOfCityAsked({ input }: Call): Company {
  return companyOfCity(input.text('cityCode')) ?? refuse('该城市暂未开通', 404);
}

/**
 * A centre holds longitude first, then latitude.
 */
function cityRecord({ code, name, centre }: City) {
  return { cityCode: code, city: name, lng: centre[0], lat: centre[1] };
}

function byInitial(cities: City[]) {
  const initialOf = (city: City) => city.pinyin.charAt(0).toUpperCase();
  // A Set keeps the order of first appearance, so the groups follow the sorted initials, while the
  // cities inside a group stay in the order in which they were passed.
  return [...new Set(lowestFirst(cities, initialOf).map(initialOf))].map((pinYin) => ({
    pinYin,
    cities: cities.filter((city) => initialOf(city) === pinYin).map(cityRecord),
  }));
}

/** As the map service's reverse geocoder answers, in GCJ-02. */
function whereIs(lat: number, lng: number) {
  // Places are looked up with the converted position, but the answer repeats lat and lng as they
  // were asked, because the caller works in GCJ-02.
  const converted = gcj2bd(lat, lng);
  const point: Point = [converted.lng, converted.lat];
  const { city, district, area } = placeAt(point);
  // Too far from the centre of the area found is still an ordinary answer, told apart by its
  // status, and not a refusal.
  if (metresBetween(area.centre, point) > CITY_REACH) return { status: 347, message: '当前位置所在城市暂未开通' };
  const street = nearestStreet(city, point).name;
  return {
    status: 0,
    message: 'Success',
    result: {
      location: { lat, lng },
      address: `${city.province}${city.name}市${district.name}${street}`,
      formatted_addresses: { recommend: `${district.name}${street}` },
      ad_info: {
        province: city.province,
        city: `${city.name}市`,
        district: district.name,
        city_code: city.code,
        adcode: district.code.slice(3, 9),
        location: { lat, lng },
      },
    },
  };
}
