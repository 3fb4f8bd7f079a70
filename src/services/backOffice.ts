import { fetchText } from '#/core/http/fetchText';
import { isRecord } from '#/core/isRecord';
import { list, record, text } from '#/core/readers';
import type { BackOfficeDepartment } from '#/core/records/agent';

// A city's back office is another party's server, at the `erpIp` of the city's configuration. These calls avoid the
// app's request functions, which would hand it the customer's token. Replies have no envelope.

const HEADERS = {
  'Content-Type': 'application/json;charset=UTF-8',
  Accept: 'application/json',
  'USER-MODE': 'rjj-zgadnpj',
};

const department = record({ id: text, name: text });

/** The department in which an agent works; nothing when the back office knows none. */
export async function getAgentDepartment(erpIp: string, guid: string): Promise<BackOfficeDepartment | undefined> {
  return department(await resultOf(`${erpIp}/corvel/GetDeptDetailByGuid`, { guid }));
}

export async function searchDepartments(erpIp: string, name: string): Promise<BackOfficeDepartment[]> {
  const result = await resultOf(`${erpIp}/corvelv2/GetRegistDepts?type=1&name=${encodeURIComponent(name)}`);
  return list(department)(result) ?? [];
}

async function resultOf(url: string, body?: object): Promise<unknown> {
  const answer = await fetchText(url, {
    method: body ? 'POST' : 'GET',
    headers: HEADERS,
    credentials: 'include',
    body: body && JSON.stringify(body),
  });
  if (answer.status >= 300) throw new Error(`The back office answered with status ${answer.status}`);
  const reply: unknown = JSON.parse(answer.text);
  return isRecord(reply) ? reply.result : undefined;
}
