import { makeModel } from '#/core/model';
import { type DailyMark, isDue, markDone } from '#/core/onceADay';

const SHOWS_ON_PAGE = 2;
const HIDES_FROM_PAGE = 5;

/** The consult card for a customer who keeps scrolling. The day's first opening uses it up, shown or not. */
export class DailyConsult {
  isShowConsult = false;
  private isArmed = false;

  constructor(mark: DailyMark) {
    makeModel(this);
    isDue(mark).then((due) => {
      this.isArmed = due;
      if (due) markDone(mark);
    });
  }

  /** `<ConsultCard {...consult.cardProps} />` */
  get cardProps() {
    return { isShow: this.isShowConsult, onClose: this.close, isRentHouse: true };
  }

  onPage(page: number): void {
    if (page === SHOWS_ON_PAGE && this.isArmed) {
      this.isArmed = false;
      this.isShowConsult = true;
    } else if (page >= HIDES_FROM_PAGE) {
      this.close();
    }
  }

  close(): void {
    this.isShowConsult = false;
  }
}
