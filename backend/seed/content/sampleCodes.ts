/*
 * Prepares six texts for the scanner in different forms: four are JSON in base64, the friend's
 * code is bare JSON and the last is an ordinary address. Viewing and contracts are referred to by
 * their seeded guids, so the codes stay valid from run to run.
 */
import { demoViewingGuid } from '../viewings';
import { OWN_CONTRACT, STRANGERS_CONTRACT } from './contractCodes';

const base64 = (payload: object) => Buffer.from(JSON.stringify(payload)).toString('base64');

/** Codes to try the scanner with. Each is a picture of the file host, named by `codePicture`. */
export const SAMPLE_CODES = {
  page: { title: '打开红包活动', text: base64({ pageName: 'redBagHouse', params: {} }) },
  friend: { title: '填写好友推广码', text: JSON.stringify({ pageName: 'posterHouse', params: { type: 2 } }) },
  viewing: {
    title: '确认带看（仅限相机）',
    text: base64({ pageName: 'reservationValidation', params: { orderGuid: demoViewingGuid('onSite') } }),
  },
  deduction: { title: '佣金抵扣', text: base64({ guid: OWN_CONTRACT.guid }) },
  stranger: { title: '别人的合同', text: base64({ guid: STRANGERS_CONTRACT.guid }) },
  nonsense: { title: '无关的二维码', text: 'https://example.com/menu' },
};

/**
 * Expects a key of `SAMPLE_CODES`: 'page' gives `sample_code_page.png`.
 */
export const codePicture = (name: string) => `sample_code_${name}.png`;
