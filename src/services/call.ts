import { fillPath } from '#/core/http/address';
import { HttpClient, type Manner, type ServiceResponse } from '#/core/http/HttpClient';
import type { CompanyScope, Located } from '#/core/records/city';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { getChooseCityInfo, getCityCompany, setCompanyGuid } from './chosenCity';
import { isElsewhere, placeOf } from './place';

/**
 * What an operation does to a copy of its record before it goes out, in this order. An operation about one thing (`getOf`,
 * `postOf`, `putOf`) writes the city and the company of that thing where the others write the chosen city's.
 */
export interface Row<Params = Fields> extends Manner {
  /** `BASEURL` unless named. */
  base?: 'APIURL' | 'AGENTAPIURL' | 'SHOPURL' | 'WECHATURL' | 'ARTICLE';
  /** Values for fields that are missing, empty or 0. */
  defaults?: Partial<Params>;
  /** Adds the chosen city's company, unless the record names a company. */
  scope?: true;
  /** For servers that want the company alone: sets this field to its guid, unless the record names one. */
  companyAs?: 'companyGuid' | 'CompanyGuid';
  /** Whatever else the operation writes: the scope under other names, fields of the edition. */
  adjust?: (record: Fields) => void;
  /** Sets `cityCode` to the chosen city's, unless the record names another one. */
  city?: true;
  /** Sets this field to the head company's guid, whatever it was. */
  headCompanyAs?: 'headCompanyGuid' | 'parentCompanyGuid';
  /** Sends only these, in this order. Without it the whole record goes, or nothing when the record fills the path. */
  fields?: (keyof Params & string)[];
}

/** A record that needs no field may be left out. */
type Operation<Params, Result> = (
  ...record: Partial<Params> extends Params ? [params?: Params & CompanyScope] : [params: Params & CompanyScope]
) => Promise<Result>;

/** First comes the thing that it is about: its record, or what a route hands on of it. It may still be on its way. */
type Thing = Located | Promise<Located>;

type OperationOf<Params, Result> = (
  thing: Thing,
  ...record: [keyof Params] extends [never] ? [] : [params: Params & CompanyScope]
) => Promise<Result>;

type Fields = Record<string, unknown>;
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';
type Path = `/${string}`;
/** A key of the endpoint table, or a path that has none. */
type Endpoint = keyof typeof HttpConfig | Path;

/** Rows for operations that take one record: the query of a GET, the body of the others. */
export const get = rowsOf('GET');
export const post = rowsOf('POST');
export const put = rowsOf('PUT');
export const del = rowsOf('DELETE');

/** The same for operations about one thing, whose place they name. */
export const getOf = rowsAbout('GET');
export const postOf = rowsAbout('POST');
export const putOf = rowsAbout('PUT');

/** The manner of the servers behind literal paths. */
export const PATH_API: Manner = { keepsEmpty: true, readsAnyStatus: true };

/** One request. Operations that take single values, or none, gather their record themselves and call this. */
export async function call<Data = unknown>(
  method: Method,
  endpoint: Endpoint,
  params?: object,
  row: Row = {},
  thing?: Thing,
): Promise<ServiceResponse<Data>> {
  const record = await written(params, row, thing);
  const template = isPath(endpoint) ? endpoint : HttpConfig[endpoint];
  const path = fillPath(template, record ?? {});
  const sent = record && fieldsToSend(record, template, row);
  return HttpClient.doRequest<Data>(HttpConfig[row.base ?? 'BASEURL'], path, method, sent, row);
}

function rowsOf(method: Method) {
  return <Params extends object, Data = unknown>(
    endpoint: Endpoint,
    row?: Row<Params & CompanyScope>,
  ): Operation<Params, ServiceResponse<Data>> =>
    (...[params]) =>
      call<Data>(method, endpoint, params, row as Row);
}

function rowsAbout(method: Method) {
  return <Params extends object, Data = unknown>(
    endpoint: Endpoint,
    row?: Row<Params & CompanyScope>,
  ): OperationOf<Params, ServiceResponse<Data>> =>
    (thing, ...[params]) =>
      call<Data>(method, endpoint, params, row as Row, thing);
}

/** A copy of the caller's record after the steps of the row. */
async function written(params: object | undefined, row: Row, thing?: Thing): Promise<Fields | undefined> {
  const { defaults, scope, companyAs, adjust, city, headCompanyAs } = row;
  if (!params && !defaults && !scope && !companyAs && !adjust && !city) return undefined;
  const record = (Array.isArray(params) ? [...params] : { ...params }) as Fields;
  const namesPlace = scope || city || companyAs || headCompanyAs;
  // A record that names another city than the chosen one is about that city and its company.
  const about = (await thing) ?? (namesPlace && isElsewhere(record) ? record : undefined);
  const place = about && (await placeOf(about));

  for (const [field, value] of Object.entries(defaults ?? {})) record[field] ||= value;
  if (scope) setCompanyGuid(record, place);
  if (companyAs) record[companyAs] ||= (place ?? getCityCompany()).companyGuid;
  adjust?.(record);
  if (city) record.cityCode = place?.cityCode ?? (await getChooseCityInfo()).city_code;
  if (headCompanyAs)
    record[headCompanyAs] = (place ?? getCityCompany()).headCompanyGuid || Constants.HEADER_COMPANY_GUID;
  return record;
}

function fieldsToSend(record: Fields, template: string, { fields }: Row): Fields | undefined {
  if (fields) return Object.fromEntries(fields.map((field) => [field, record[field]]));
  return template.includes('{') ? undefined : record;
}

function isPath(endpoint: Endpoint): endpoint is Path {
  return endpoint.startsWith('/');
}
