/*
 * Searches for a department by name and hands the chosen one to the screen that listens for it.
 * Typing only stores the text; `search` then reloads the lazy loader, which reads that text when
 * its request starts. A choice is sent as an event before the screen closes.
 */
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { BackOfficeDepartment } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { searchDepartments } from '#/services/backOffice';

/** The only `type` of search there is. */
const DEPARTMENTS = 1;

export class SearchPageByTypeModel {
  text = '';
  readonly found: Loader<BackOfficeDepartment[]>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly opening: RouteParams['searchPageByType'],
  ) {
    this.found = new Loader(visit, () => this.loadDataByErpIp(), {
      lazy: true,
      onFailure: (_, isRepeated) => isRepeated || showFail('获取门店信息错误'),
    });
    makeModel(this);
  }

  type(text: string): void {
    this.text = text;
  }

  async search(): Promise<void> {
    // The route's `type` may be a number or a string: the registration passes 1, and '1' has to
    // match as well.
    if (Number(this.opening.type) !== DEPARTMENTS) return;
    if (this.opening.params?.erpIp) await this.found.reload();
    else this.visit.close();
  }

  pick(department: BackOfficeDepartment): void {
    // Ignores a tap once another screen is in front, so that one visit does not hand back or close
    // twice.
    if (!this.visit.isFront) return;
    emit('selectDeptByName', department);
    this.visit.close();
  }

  private async loadDataByErpIp() {
    const request = searchDepartments(this.opening.params?.erpIp ?? '', this.text);
    return { data: await withLoading('加载中···', request, { seconds: 99, visit: this.visit }) };
  }
}
