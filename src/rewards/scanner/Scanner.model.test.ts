/*
 * Drives the scanner model through its two entrances, a code from the camera and a picture from
 * the album, and checks what comes of it: the screens on the stack, the toasts and alerts, and the
 * deduction requests sent. A fresh scene and model are built before each test. Camera and album
 * are mocked, so codes are handed in directly or through pickPictureOf.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { codeScanner } from '#/platform/codeScanner';
import { openDialogs } from '#/platform/dialogs';
import { hash } from '#/platform/hash';
import { mediaPicker } from '#/platform/mediaPicker';
import { answerAlert, toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { PHONE, type RewardsScene, rewardsScene } from '../rewards.fixture';
import { ScannerModel } from './Scanner.model';

// readPicture is a jest.fn so that each picked picture can be given its own codes; the camera is
// granted and the vibration does nothing.
jest.mock('#/platform/codeScanner', () => ({
  codeScanner: { mayUseCamera: async () => true, readPicture: jest.fn(), vibrate() {} },
}));
jest.mock('#/platform/mediaPicker');

/**
 * Encodes a payload the way readCode and readContract can decode it: JSON text first, then Base64.
 */
const base64 = (payload: unknown) => hash.base64(JSON.stringify(payload));
const VIEWING = base64({ pageName: 'reservationValidation', params: { orderGuid: 'DK1' } });
/**
 * The guid makes this a deduction before readCode looks at pageName, so 'myCoin' plays no part in
 * where it leads.
 */
const DEDUCTION = base64({ guid: 'code', pageName: 'myCoin', params: {} });
const ME = { Mobile: PHONE, IdCard: '5111' };
const CONTRACT = { ContractId: 7, ContractNo: 'MM7', OwnerAmount: 100, CustomerAmount: 200 };

let scene: RewardsScene;
let scanner: ScannerModel;

beforeEach(() => {
  scene = rewardsScene();
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_RECORD, {});
  scanner = new ScannerModel(scene.screens.visit('scannerScreen'), { localScan: true });
});

/**
 * Plays one pick from the album: the picker yields one asset, and reading it yields the given
 * codes. Called without codes it stands for a picture in which none was found.
 */
function pickPictureOf(...codes: string[]) {
  const assets = [{ uri: 'file:///a.png', fileName: 'a.png', width: 9, height: 9, base64: 'AAAA' }];
  jest.mocked(mediaPicker.library).mockResolvedValue({ assets });
  jest.mocked(codeScanner.readPicture).mockResolvedValue(codes);
  return settle(scanner.doLoadLocalImage);
}

const deductions = () => scene.server.requestsTo(HttpConfig.WELFARE_ALLOWANCE_DEDUCTION).map(({ body }) => body);

// Each row holds a code, the screen it leads to and the params that arrive there. In the first,
// orderGuid 'DK1' becomes orderItemNo 'DK1' under another page name. In the second, houseGuid
// arrives as undefined, which toEqual ignores. In the third, which is plain JSON, houseGuid 'x' is
// overwritten by the houseId 8.
test.each([
  [VIEWING, 'appointmentConfirmation', { type: 1, orderItemNo: 'DK1' }],
  [base64({ pageName: 'pinDuoDuoHelp', params: { content: '你好' } }), 'pinDuoDuoHelp', { content: '你好' }],
  ['{"pageName":"imageList","params":{"houseId":8,"houseGuid":"x"}}', 'imageList', { houseId: 8, houseGuid: 8 }],
])('%s opens %s in place of the scanner', async (code, key, params) => {
  await scanner.barcodeReceived(code);
  expect(scene.screens.keys()).toEqual(['main', key]);
  expect(scene.screens.front().params).toEqual(params);
});

// Some of these are no record at all, one lacks params, and others name a page that
// canOpenFromOutside turns down. The valid code that follows is dropped because the first one
// disarmed the camera, hence a single toast.
test.each([
  'https://example.com',
  '6901234567892',
  'null',
  base64({ pageName: 'myCoin' }),
  base64({ pageName: 'noSuchPage', params: {} }),
  base64({ pageName: 'bindingNewMobile', params: {} }),
  base64({ guid: { nested: true } }),
])('%s is not ours, and the camera reads nothing after it', async (code) => {
  await scanner.barcodeReceived(code);
  await scanner.barcodeReceived(VIEWING);
  expect([toasts(), scene.screens.front().key]).toEqual([['扫码内容并非Corvel找房提供，请核实'], 'scannerScreen']);
});

// An undefined code leads to the failure alert, and its button arms the scanner.
test('a failed read arms the camera again', async () => {
  await scanner.barcodeReceived(undefined);
  await answerAlert('确定');
  await scanner.barcodeReceived(VIEWING);
  expect(scene.screens.front().key).toBe('appointmentConfirmation');
});

test.each([
  [[], '请选择二维码图片！'],
  [[VIEWING], '非常抱歉，相册扫码仅限佣金抵扣使用'],
])('a picture of %j is refused', async (codes, toast) => {
  await pickPictureOf(...codes);
  expect([toasts(), scene.screens.front().key]).toEqual([[toast], 'scannerScreen']);
});

// Where the user is both owner and customer, the owner wins: Amount 100 from OwnerAmount, with
// type 4. As the second customer of a '新房' contract, the user gets CustomerAmount 200, type 3 and
// deductionType 2.
test.each([
  [
    { Owners: [ME], Customers: [ME] },
    { Amount: 100, type: 4, deductionType: 1 },
  ],
  [
    { Customers: [{ Mobile: '1' }, ME], Trade: '新房' },
    { Amount: 200, type: 3, deductionType: 2 },
  ],
])('the contract %j deducts %j, once', async (parties, expected) => {
  // The reply is held back so that the first deduction is still running when the second picture
  // and the camera code come. Both are dropped, and one request goes out.
  const infos = scene.server.hold(HttpConfig.QR_CODE_INFO);
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_DEDUCTION, true);
  await pickPictureOf(DEDUCTION);
  await pickPictureOf(DEDUCTION);
  await scanner.barcodeReceived(DEDUCTION);
  for (const info of infos) await info.answer(base64({ ...CONTRACT, ...parties }));
  await answerAlert('抵扣佣金');
  expect(deductions()).toEqual([expect.objectContaining({ ContractId: 7, ContractNo: 'MM7', ...ME, ...expected })]);

  await answerAlert('确定');
  expect(scene.screens.keys()).toEqual(['main', 'myCoin']);
});

// In turn: a reply that is no contract, a contract without parties, an empty phone that must not
// match an equally empty Mobile, and a matching party without an IdCard.
test.each([
  [PHONE, 'nonsense', '未获取到信息'],
  [PHONE, base64(CONTRACT), '（138****8000）和合同【MM7】录入号码不匹配'],
  ['', base64({ ...CONTRACT, Owners: [{ Mobile: '', IdCard: '5111' }] }), '号码不匹配'],
  [PHONE, base64({ ...CONTRACT, Owners: [{ Mobile: PHONE }] }), '您当前还未实名'],
])('for the phone %p the contract %s deducts nothing', async (phone, info, complaint) => {
  nimStore.update({ currentUserInfo: { phone } });
  scene.server.answer(HttpConfig.QR_CODE_INFO, info);
  await scanner.barcodeReceived(DEDUCTION);
  // The identity complaint is an alert while the others are toasts, so the alert is looked at when
  // there is no toast.
  expect(toasts()[0] ?? openDialogs.alerts[0]?.message).toContain(complaint);
  expect(deductions()).toEqual([]);
});

// The contract arrives after the scanner was popped. Its visit is no longer in front, so
// loadQRCodeInfo returns before it reads the contract.
test('whoever leaves before the contract has come spends nothing', async () => {
  const infos = scene.server.hold(HttpConfig.QR_CODE_INFO);
  await settle(() => scanner.barcodeReceived(DEDUCTION));
  pop();
  await infos[0]?.answer(base64({ ...CONTRACT, Owners: [ME] }));
  expect(deductions()).toEqual([]);
});
