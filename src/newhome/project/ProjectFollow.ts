import { Loader } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { followProject } from '#/services/follow';
import { afterLogin } from '#/services/loginGuard';

const FROM_PROJECT_PAGE = 6;

/** Whether the customer follows the project. A failed read counts as no. */
export class ProjectFollow {
  private readonly state: Loader<boolean>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly estateGuid: string,
  ) {
    this.state = new Loader(visit, () => NewEstateService.isEstateAttention({ estateGuid }));
    // A screen above may have logged the customer in, or changed the follow.
    visit.onFront(() => visit.isBusy('follow') || this.state.reload());
  }

  get isFollowed(): boolean {
    return Boolean(this.state.value) && !this.state.failure;
  }

  readonly toggle = (): void => {
    const follows = !this.isFollowed;
    afterLogin(() => this.change(follows, showFail));
  };

  /** A consult follows the project, when it is known not to be followed. */
  followOnConsult(): void {
    const { isPending, failure, value } = this.state;
    if (!isPending && !failure && !value) void this.change(true);
  }

  private change(follows: boolean, onRefused?: (failure: Failure) => unknown) {
    const { visit, estateGuid } = this;
    return visit.once('follow', async () => {
      const [error] = await to(withLoading('', followProject(estateGuid, follows, FROM_PROJECT_PAGE), { visit }));
      if (error) onRefused?.(error);
      await this.state.reload();
    });
  }
}
