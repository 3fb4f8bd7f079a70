/*
 * Keeps the nickname while it is typed, and closes the screen once the profile is saved.
 */
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { saveProfile } from './saveProfile';

export class CustomerFieldEditModel {
  name = nimStore.currentUserInfo.name ?? '';

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  type(name: string): void {
    this.name = name;
  }

  async save(): Promise<void> {
    // Eleven characters pass and twelve are refused, before any request goes out.
    if (this.name.length > 11) return void showFail('不能超过11个字符');
    await this.visit.once('save', async () => {
      const [failure] = await to(saveProfile({ name: this.name }));
      // On a failure the screen stays open and keeps the typed name.
      if (failure) showInfo(failure);
      else this.visit.close();
    });
  }
}
