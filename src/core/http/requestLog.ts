import { MASK, masked, secretNames } from '../secrets';
import { TencentMapConfig } from '../settings/config';
import { HttpConfig } from '../settings/HttpConfig';

interface LoggedRequest {
  url: string;
  method: string;
  params: unknown;
  response: unknown;
}

/** Their `data` leads to a page that signs or verifies for the customer, or shows what she has signed. */
const ANSWERED_WITH_A_LINK = [
  HttpConfig.FADADA_VERIFY_URL,
  HttpConfig.FADADA_COMPANY_VERIFY_URL,
  HttpConfig.LOAD_SIGN_CONTRACT_URL,
  '/fadada/contractUrl',
  '/customerToSign',
  '/previewContract',
  '/createContract',
  '/createCotenancyContract',
];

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
  if (goesTo(HttpConfig.CANCEL_ACCOUNT) || goesTo(HttpConfig.UPLOAD_SIGN_IMAGE)) parameters.push('value');
  if (url.startsWith(TencentMapConfig.BASE_URL)) parameters.push('key');

  // What the binding check answers, and the WeChat logins send back, logs in without any code.
  const answers = [HttpConfig.CHECK_ACCOUNT_BINDING, ...ANSWERED_WITH_A_LINK].some(goesTo) ? ['data'] : [];
  // The contract behind a scanned code holds the identity numbers of all its parties, as Base64.
  if (goesTo(HttpConfig.QR_CODE_INFO)) answers.push('data');
  const isWechatLogin = goesTo(HttpConfig.WX_LOGIN_REGIST) || goesTo(HttpConfig.WX_LOGIN_REGIST_NOVAILD);

  return {
    url: url.replace(new RegExp(`([?&](?:${secretNames(parameters).join('|')})=)[^&]*`, 'gi'), `$1${MASK}`),
    method,
    params: isWechatLogin ? MASK : masked(params, parameters),
    response: masked(response, answers),
  };
}
