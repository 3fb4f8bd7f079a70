import { isRecord } from '../isRecord';
import { TencentMapConfig } from '../settings/config';
import { HttpConfig } from '../settings/HttpConfig';

interface LoggedRequest {
  url: string;
  method: string;
  params: unknown;
  response: unknown;
}

const MASK = '******';
const PERSONAL_NUMBERS = ['idCard', 'bankCard'];
const SECRET_PARAMETERS = ['password', 'vaildCode', 'code', ...PERSONAL_NUMBERS];
const SECRET_ANSWERS = ['accessToken', 'AccessKey', 'SecretKey', ...PERSONAL_NUMBERS];

/** Mirrors an answered request, without its secrets, to a developer's machine. Nobody waits, and failures are ignored. */
export function requestLog(address: string, request: LoggedRequest): void {
  const post = async () =>
    fetch(/^https?:\/\//i.test(address) ? address : `http://${address}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ ...withoutSecrets(request), plat: '找房APP' }),
    });
  post().catch(() => {});
}

function withoutSecrets({ url, method, params, response }: LoggedRequest): LoggedRequest {
  const goesTo = (path: string) => url.split('?')[0]?.endsWith(path);

  const parameters = [...SECRET_PARAMETERS];
  if (goesTo(HttpConfig.CANCEL_ACCOUNT)) parameters.push('value');
  if (url.startsWith(TencentMapConfig.BASE_URL)) parameters.push('key');

  // What the binding check answers, and the WeChat logins send back, logs in without any code.
  const answers = goesTo(HttpConfig.CHECK_ACCOUNT_BINDING) ? [...SECRET_ANSWERS, 'data'] : SECRET_ANSWERS;
  const isWechatLogin = goesTo(HttpConfig.WX_LOGIN_REGIST) || goesTo(HttpConfig.WX_LOGIN_REGIST_NOVAILD);

  return {
    url: url.replace(new RegExp(`([?&](?:${parameters.join('|')})=)[^&]*`, 'g'), `$1${MASK}`),
    method,
    params: isWechatLogin ? MASK : masked(params, parameters),
    response: masked(response, answers),
  };
}

function masked(value: unknown, secrets: string[]): unknown {
  if (Array.isArray(value)) return value.map((item) => masked(item, secrets));
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, secrets.includes(name) ? MASK : masked(field, secrets)]),
  );
}
