import { makeModel } from '#/core/model';
import { pickAndUpload } from './pickAndUpload';

/** One picture of a form. Only the upload of the newest pick counts. */
export class PictureFieldModel {
  private upload?: Promise<unknown>;

  /** `address` is empty while there is no picture. */
  constructor(public address = '') {
    makeModel(this);
  }

  get isUploading(): boolean {
    return this.upload !== undefined;
  }

  async pick(): Promise<void> {
    await pickAndUpload(this.follow);
  }

  /** The stored file is not deleted. */
  remove(): void {
    this.settle('');
  }

  private async follow(upload: Promise<string | undefined>): Promise<undefined> {
    this.upload = upload;
    const address = await upload;
    if (this.upload === upload) this.settle(address ?? this.address);
  }

  private settle(address: string): void {
    this.address = address;
    this.upload = undefined;
  }
}
