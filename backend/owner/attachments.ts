/*
 * Files what an owner hands in for an entrusted house: certificates, photos and one video. Each
 * operation finds the entrustment through requireEntrustment, checks that the addresses point to
 * files in the brokerage's bucket, writes them to the entrustment or house and then calls reward.
 * Checks come before writes, so a refused request leaves the record as it was.
 */
import type { AttachmentKind } from '#/core/records/owner';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { reward } from '../coins/earnings';
import { TASK } from '../coins/tasks';
import { bucketOf } from '../files/bucket';
import { requireEntrustment } from './register';

/**
 * UploadQuantity is both the most photos allowed and the number that earns the reward. With 2, the
 * first photo is filed without reward and the second brings it. With 0 there is no upper limit,
 * and the first photo is enough.
 */
const CERTIFICATES = [
  { FieldName: '身份证', UploadQuantity: 2, task: TASK.identityCard },
  { FieldName: '房产证', UploadQuantity: 0, task: TASK.propertyCertificate },
];
const IMAGE_TYPES = ['客厅', '主卧', '厨房', '卫生间', '阳台', '其他'];

// What an owner hands in is accepted at once, and cannot be changed afterwards.
export const attachmentOperations = [
  forCustomer.get('/real/customer/verify/house/attachsParam', (): AttachmentKind[] =>
    CERTIFICATES.map(({ FieldName, UploadQuantity }) => ({ FieldName, UploadQuantity })),
  ),
  forCustomer.post('/real/customer/verify/house/attachsAdd', (call) => {
    const { house, certificates } = requireEntrustment(call, call.input.text('HouseId'));
    // Every slot is checked and prepared before any is filed, so one bad slot keeps the whole
    // request from being half written.
    const handedIn = call.input.records('Attachs').map((slot) => {
      const kind = CERTIFICATES.find(({ FieldName }) => FieldName === slot.text('Name')) ?? refuse('未知的证件类型');
      const filed = (certificates[kind.FieldName] ?? []).map(({ PhotoUrl }) => PhotoUrl);
      // An address that is already filed is dropped, so sending it again neither uses up the limit
      // nor adds a second copy.
      const added = slot.texts('Value').filter((address) => !filed.includes(address));
      // Filed and new photos count together: one filed and two new make 3, which is over the
      // identity card's 2.
      if (kind.UploadQuantity && filed.length + added.length > kind.UploadQuantity) refuse(`${kind.FieldName}照片过多`);
      return { kind, added: added.map((address) => ({ PhotoUrl: stored(call, address), CanDelete: false })) };
    });
    // Also reached when all the photos sent were filed before.
    if (!handedIn.some(({ added }) => added.length > 0)) refuse('请上传证件照片');

    for (const { kind, added } of handedIn.filter(({ added }) => added.length > 0)) {
      const photos = [...(certificates[kind.FieldName] ?? []), ...added];
      certificates[kind.FieldName] = photos;
      if (photos.length >= kind.UploadQuantity) reward(call, kind.task, house);
    }
    return true;
  }),

  forCustomer.get('/real/customer/verify/getImgType', () => IMAGE_TYPES),
  forCustomer.post('/real/customer/verify/updateImg', (call) => {
    const { house } = requireEntrustment(call, call.input.text('PrpId'));
    const photos = call.input
      .records('ImgList')
      .map((photo) => ({ name: photo.requiredText('ImgType'), url: stored(call, photo.text('ImgUrl')) }));
    if (photos.length === 0) refuse('请上传图片');
    // A photo sent again under the same url replaces its earlier entry, so it takes the new
    // ImgType and moves to the end.
    const earlier = (house.ownerPhotos ?? []).filter((photo) => !photos.some(({ url }) => url === photo.url));
    house.ownerPhotos = [...earlier, ...photos];
    reward(call, TASK.ownPhotos, house);
    return true;
  }),

  forCustomer.post('/real/customer/verify/uploadErpHouseVideo', (call) => {
    const video = call.input.record('VideoInfo');
    const { house } = requireEntrustment(call, video.text('PrpId'));
    // A video cannot be replaced: once videoUrl is set, any further one is refused.
    if (house.videoUrl) refuse('该房源已有视频');
    house.videoUrl = stored(call, video.text('MediaMp4Url'));
    // The video itself must be a stored file, but its still may be missing; the house's cover
    // image then takes its place.
    house.videoImageUrl = isStored(call, video.text('ImgUrl')) ? video.text('ImgUrl') : house.coverImage;
    reward(call, TASK.ownVideo, house);
    return true;
  }),
];

function stored(call: CustomerCall, address: string | undefined): string {
  return isStored(call, address) ? address : refuse('文件不存在，请重新上传');
}

/**
 * The key is whatever follows /files/ to the end of the address, as a1.jpg in /files/a1.jpg. A
 * missing address, a query after the name or a key the bucket does not hold gives false.
 */
function isStored({ brokerage }: CustomerCall, address: string | undefined): address is string {
  const [, key] = /^https?:\/\/.+\/files\/([\w.-]+)$/.exec(address ?? '') ?? [];
  return !!key && !!bucketOf(brokerage).get(key);
}
