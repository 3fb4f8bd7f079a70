/*
 * Backs the form in which a customer enters an agent's code. `save` checks the code, submits the
 * binding, tells the lists to reload and closes the form, while a refusal goes to `tell` and
 * leaves it open.
 */
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { getChooseCityInfo } from '#/services/chosenCity';
import { getRecommedAgent } from '#/services/scope';
import { submit, succeed } from '#/ui/form/submit';
import { bindByCode } from './bindByCode';

export class AgentInviteModel {
  code = '';

  /** `type` 0 takes an invite code, any other a promotion code. */
  constructor(
    private readonly visit: ScreenVisit,
    private readonly type = 0,
  ) {
    makeModel(this);
  }

  get title(): string {
    return this.type ? '推广码' : '邀请码';
  }

  typeCode(code: string): void {
    this.code = code;
  }

  async save(): Promise<void> {
    if (!this.code) return void showInfo(`请填写您的${this.title}！`);
    await this.visit.onceForGood('save', async () => {
      // False leaves the form ready for another try after a refusal; true at the end marks the
      // save as done.
      if (!(await submit('提交中...', this.bind(), { onRefused: this.tell }))) return false;
      emit('refrenshBindAgentList', '');
      emit('refrenshHomeList', '');
      if (this.type) succeed(this.visit, '推广成功!');
      else this.visit.close();
      return true;
    });
  }

  private tell({ msg, isUnanswered }: Failure): void {
    // The agent may be bound all the same.
    if (isUnanswered) emit('refrenshBindAgentList', '');
    showInfo(msg);
  }

  /**
   * A failed binding ends this before the recommended agent is asked for. That answer is not used
   * here, but the lists reload only after it.
   */
  private async bind(): Promise<void> {
    await bindByCode(this.visit, this.code, this.type);
    await to(getRecommedAgent({ cityCode: (await getChooseCityInfo()).city_code }));
  }
}
