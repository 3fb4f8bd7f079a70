import { fillPath } from '#/core/http/address';
import { HttpClient, type ServiceResponse } from '#/core/http/HttpClient';
import { request } from '#/core/http/pathClient';
import type { CompanyScope } from '#/core/records/city';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { type Pair, to } from '#/core/to';
import { getChooseCityInfo, getCityCompany, setCompanyGuid } from './chosenCity';

/**
 * What an operation does to its record before it goes out, in this order. The steps write into the caller's own
 * record, so never pass a store's record or a shared constant.
 */
export interface Row<Params = Fields> {
  /** `BASEURL` unless named. */
  base?: 'APIURL' | 'AGENTAPIURL' | 'SHOPURL' | 'WECHATURL' | 'ARTICLE';
  /** Values for fields that are missing, empty or 0. */
  defaults?: Partial<Params>;
  /** Adds the chosen city's company, unless the record names a company. */
  scope?: true;
  /** Whatever else the operation writes: the scope under other names, fields of the edition. */
  adjust?: (record: Fields) => void;
  /** Sets `cityCode` to the chosen city's, whatever it was. */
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

/** Rows that go through the path client, which keeps empty query values and always answers with a pair. */
export const pathGet = pathRowsOf('GET');
export const pathPost = pathRowsOf('POST');

/** The same operation, answering with a pair instead of rejecting. */
export function paired<Args extends unknown[], Result>(operation: (...args: Args) => Promise<Result>) {
  return (...args: Args): Promise<Pair<Result>> => to(operation(...args));
}

/** One request. Operations that take single values, or none, gather their record themselves and call this. */
export async function call<Data = unknown>(
  method: Method,
  endpoint: Endpoint,
  params?: object,
  row: Row = {},
): Promise<ServiceResponse<Data>> {
  const record = prepare(params, row);
  if (record && row.city) record.cityCode = (await getChooseCityInfo()).city_code;
  if (record && row.headCompanyAs) {
    record[row.headCompanyAs] = getCityCompany().headCompanyGuid || Constants.HEADER_COMPANY_GUID;
  }

  const template = isPath(endpoint) ? endpoint : HttpConfig[endpoint];
  const path = fillPath(template, record ?? {});
  const sent = record && fieldsToSend(record, template, row);
  const parameters = sent && method === 'GET' ? HttpClient.obj2Map(sent) : sent;
  return HttpClient.doRequest<Data>(HttpConfig[row.base ?? 'BASEURL'], path, method, parameters);
}

function rowsOf(method: Method) {
  return <Params extends object, Data = unknown>(
    endpoint: Endpoint,
    row?: Row<Params & CompanyScope>,
  ): Operation<Params, ServiceResponse<Data>> =>
    (...[params]) =>
      call<Data>(method, endpoint, params, row as Row);
}

function pathRowsOf(method: Method) {
  return <Params extends object, Data = unknown>(
    path: Path,
    row: Pick<Row, 'scope'> = {},
  ): Operation<Params, Pair<ServiceResponse<Data>>> =>
    (...[params]) =>
      request<Data>(method, path, prepare(params, row));
}

/** The caller's record after the steps that need no waiting; a new one when a step has nothing to write into. */
function prepare(params: object | undefined, { defaults, scope, adjust, city }: Row): Fields | undefined {
  if (!params && !defaults && !scope && !adjust && !city) return undefined;
  const record = (params ?? {}) as Fields;
  for (const [field, value] of Object.entries(defaults ?? {})) record[field] ||= value;
  if (scope) setCompanyGuid(record);
  adjust?.(record);
  return record;
}

function fieldsToSend(record: Fields, template: string, { fields }: Row): Fields | undefined {
  if (fields) return Object.fromEntries(fields.map((field) => [field, record[field]]));
  return template.includes('{') ? undefined : record;
}

function isPath(endpoint: Endpoint): endpoint is Path {
  return endpoint.startsWith('/');
}
