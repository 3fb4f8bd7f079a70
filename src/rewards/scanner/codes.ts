import { base64Decode } from '@bufbuild/protobuf/wire';
import { isRecord } from '#/core/isRecord';
import { amount, list, number, record, text } from '#/core/readers';
import { readJson } from '#/core/readJson';
import type { CoinDeduction, QRCodeInfo } from '#/core/records/rewards';
import { rowsOf } from '#/core/rows';

/** What a scanned code asks for. */
export type ScanAction =
  | { kind: 'deduction'; guid: string }
  | { kind: 'page'; pageName: string; params: object; isViewing: boolean }
  | { kind: 'foreign' };

const VIEWING_PAGES = ['reservationValidation', 'appointmentConfirmation'];

/** Reads a `ScanPayload`: a JSON record, plain or as Base64. */
export function readCode(code: string): ScanAction {
  const payload = decrypt(code) || readJson(code);
  if (!isRecord(payload)) return { kind: 'foreign' };
  const guid = text(payload.guid);
  if (guid) return { kind: 'deduction', guid };

  const { pageName, params } = payload;
  if (typeof pageName !== 'string' || !isRecord(params)) return { kind: 'foreign' };
  const isViewing = VIEWING_PAGES.includes(pageName);
  if (pageName === 'reservationValidation') {
    const viewing = { type: 1, orderItemNo: text(params.orderGuid) };
    return { kind: 'page', pageName: 'appointmentConfirmation', params: viewing, isViewing };
  }
  return { kind: 'page', pageName, params: { ...params, houseGuid: params.houseId }, isViewing };
}

const parties = list(record({ Mobile: text, IdCard: text }));
const contract = record({
  ContractId: amount,
  ContractNo: text,
  Trade: text,
  OwnerAmount: number,
  CustomerAmount: number,
  Owners: parties,
  Customers: parties,
});

/** The contract behind a deduction code, which the server sends as Base64. */
export function readContract(encoded: string | undefined): QRCodeInfo | undefined {
  return contract(decrypt(encoded ?? ''));
}

/** The deduction of the party that has this phone, an owner before a customer; nothing when none has. */
export function deductionOf(info: QRCodeInfo, phone: string | undefined): CoinDeduction | undefined {
  const isCustomer = ({ Mobile }: { Mobile?: string }) => !!phone && Mobile === phone;
  const owner = rowsOf(info.Owners).find(isCustomer);
  const party = owner ?? rowsOf(info.Customers).find(isCustomer);
  if (!party) return undefined;
  return {
    ContractId: info.ContractId,
    Amount: owner ? info.OwnerAmount : info.CustomerAmount,
    Mobile: party.Mobile,
    IdCard: party.IdCard,
    ContractNo: info.ContractNo,
    deductionType: info.Trade === '新房' ? 2 : 1,
    type: owner ? 4 : 3,
  };
}

/** The value of a JSON text in UTF-8 and Base64; nothing when it is not one. */
function decrypt(base64: string): unknown {
  try {
    const escaped = Array.from(base64Decode(base64), (byte) => `%${byte.toString(16).padStart(2, '0')}`);
    return readJson(decodeURIComponent(escaped.join('')));
  } catch {
    return undefined;
  }
}
