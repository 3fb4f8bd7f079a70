import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { CaptchaService } from '#/services/api/CaptchaService';

/** A picture with a few characters, and what the customer reads in it. */
export class CheckCodeModel {
  code = '';
  codeImage = '';
  uuid = '';
  /** The last picture did not come. */
  hasFailed = false;

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    this.loadPicture();
  }

  type(code: string): void {
    this.code = code;
  }

  /** Empties the field and shows a new picture. */
  onRefresh(): void {
    this.code = '';
    this.loadPicture();
  }

  /** After a failure the earlier picture stays. */
  async loadPicture(): Promise<void> {
    await this.visit.once('picture', async () => {
      const [error, reply] = await to(CaptchaService.getCodeImg());
      const picture = reply?.data;
      runInAction(() => {
        this.hasFailed = !picture?.img;
        if (!picture?.img) return log.info('The check code could not be loaded', error);
        this.codeImage = `data:image/gif;base64,${picture.img}`;
        this.uuid = picture.uuid ?? '';
      });
    });
  }
}
