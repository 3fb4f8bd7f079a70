import { MASK, masked, secretNames } from '../secrets';
import { TencentMapConfig } from '../settings/config';
import { HttpConfig } from '../settings/HttpConfig';

interface LoggedRequest {
  url: string;
  method: string;
  params: unknown;
  response: unknown;
}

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

  const parameters = ['code'];
  if (goesTo(HttpConfig.CANCEL_ACCOUNT)) parameters.push('value');
  if (url.startsWith(TencentMapConfig.BASE_URL)) parameters.push('key');

  // What the binding check answers, and the WeChat logins send back, logs in without any code.
  const answers = goesTo(HttpConfig.CHECK_ACCOUNT_BINDING) ? ['data'] : [];
  const isWechatLogin = goesTo(HttpConfig.WX_LOGIN_REGIST) || goesTo(HttpConfig.WX_LOGIN_REGIST_NOVAILD);

  return {
    url: url.replace(new RegExp(`([?&](?:${secretNames(parameters).join('|')})=)[^&]*`, 'gi'), `$1${MASK}`),
    method,
    params: isWechatLogin ? MASK : masked(params, parameters),
    response: masked(response, answers),
  };
}
