/*
 * Takes a picked picture through a check of type and size, keeps it as Base64 and uploads it on
 * request.
 */
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { showAlert, showFail, showInfo, showModal } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { type PickedMedia, pickImage } from '#/services/files/media';
import { submit } from '#/ui/form/submit';

export class UploadSignImageModel {
  /** The Base64 of the PNG file. */
  image = '';

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  async doUpload(): Promise<void> {
    const [, picture] = await pickImage();
    // The visit may have ended while the picker was open, and then the picture is dropped.
    if (!picture || this.visit.ended) return;
    const complaint = complaintAbout(picture);
    if (complaint) showModal(complaint, 1, '温馨提醒');
    else this.setImage(picture.data);
  }

  askToRemove(): void {
    showAlert('温馨提示', '是否删除图片', [
      { text: '取消', style: 'cancel' },
      { text: '确认', onPress: () => this.setImage('') },
    ]);
  }

  doSubmit(): Promise<void> {
    return this.visit.onceForGood('save', async () => {
      // An empty image sends no request and, like a refused upload, returns false, so saving can
      // be tried again. After a success further calls send nothing while the page waits a second
      // to close.
      if (!this.image) return false;
      const request = AgentCustomerService.uploadSignImage({ value: this.image });
      const reply = await submit('提交中···', request, { onRefused: (failure) => showFail(failure, 1) });
      if (!reply) return false;
      showInfo('保存成功！', 1);
      this.visit.after(1000, () => this.visit.close());
      return true;
    });
  }

  private setImage(image: string): void {
    this.image = image;
  }
}

function complaintAbout({ type, width, height }: PickedMedia): string | undefined {
  if (type !== 'image/png') return '请上传PNG格式的图片';
  // Both ends count: 144 × 50 fits, 123 × 60 and 130 × 71 do not.
  const fits = width >= 124 && width <= 144 && height >= 50 && height <= 70;
  return fits ? undefined : '尺寸大小不符合要求(124~144)*(50~70),请重新上传！';
}
