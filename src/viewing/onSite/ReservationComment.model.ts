/*
 * Keeps what the customer enters about a viewing and sends it as one rating. Taps, tags and remark
 * each replace a field; submit takes them together, refuses a score of 0 and leaves for the home
 * page once the rating has gone through. The city code is fetched from the constructor on, apart
 * from the customer's own input.
 */
import { makeModel } from '#/core/model';
import { jump } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { ServiceStatus } from '#/core/records/ratings';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { showInfo, showSuccess } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { submit } from '#/ui/form/submit';
import { toggled } from '#/ui/form/toggled';

/**
 * Also the order in which chosen tags go out, since `choose` hands this table to toggled.
 */
export const TAGS = ['思路清晰', '讲解到位', '表达明确', '认真细致', '普通话标准'];
const GOOD = '哎哟，不错哟！';
/** By score. */
const GRADES = ['', '一般', GOOD, GOOD, GOOD, '非常棒！'];

export class ReservationCommentModel {
  score = 0;
  chosenTags: string[] = [];
  remark = '';
  private cityCode?: string;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly orderGuid = '',
  ) {
    makeModel(this);
    // Until this settles cityCode is undefined, and a rating sent earlier goes without one.
    getChooseCityInfo().then(({ city_code }) => this.setCity(city_code));
  }

  get grade(): string {
    return GRADES[this.score] ?? '';
  }

  /** The highest filled star goes out again, but never the first. */
  tapStar(star: number): void {
    // With 3 filled, a tap on 3 gives 2; with 1 filled, a tap on 1 gives max(0, 1) = 1, so a score
    // once given does not return to 0.
    this.score = star === this.score ? Math.max(star - 1, 1) : star;
  }

  choose(tag: string): void {
    this.chosenTags = toggled(this.chosenTags, tag, TAGS);
  }

  write(remark: string): void {
    this.remark = remark;
  }

  async submit(): Promise<void> {
    const { visit, orderGuid, score, chosenTags, remark, cityCode } = this;
    if (score === 0) return void showInfo('请先选择一个分数哦 :)', 1);
    const marks = chosenTags.length > 0 ? JSON.stringify(chosenTags) : null;

    // A false return leaves the rating open for another press; true settles it.
    await visit.onceForGood('rate', async () => {
      const rating = { orderGuid, score, marks, remark, cityCode };
      const service = { criticsGuid: nimStore.currentUserInfo.accountGuid, refGuid: orderGuid };
      const request = sendOnce({
        form: this.visit,
        about: ['viewing rating', orderGuid],
        content: rating,
        send: () => TakeLookOrderService.orderScoring(rating),
        // Asks whether the order already counts as rated: {} stands for yes, false for no.
        findOut: async () => {
          const { data } = await AgentCustomerService.getServiceComment(service);
          return data?.status === ServiceStatus.rated && {};
        },
      });
      if (!(await submit('提交中···', request, { mask: true, visit }))) return false;
      visit.whenInFront(() => jump('homePage'));
      showSuccess('评价成功', 1);
      return true;
    });
  }

  private setCity(cityCode: string | undefined): void {
    this.cityCode = cityCode;
  }
}
