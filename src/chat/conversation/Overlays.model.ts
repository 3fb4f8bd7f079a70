import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { showAlert } from '#/platform/dialogs';
import { platformName } from '#/services/text/companyTexts';
import type { BubbleHost } from '../bubbles/bubbleHost';
import { BiddingModel } from './sheets/Bidding.model';

/** What a tap on a message opens above it, in the chat and in its cloud history alike. */
export class OverlaysModel implements BubbleHost {
  readonly bidding: BiddingModel;
  /** The address of the picture that fills the screen. */
  picture = '';
  /** Whom the phone panel offers to call. */
  agent: Agent = {};
  showAgent = false;

  constructor(
    readonly visit: ScreenVisit,
    private readonly agentOfChat: () => string | undefined,
    readonly openHouseCard: () => void,
    awaitAnswer?: () => unknown,
  ) {
    this.bidding = new BiddingModel(visit, awaitAnswer);
    makeModel(this);
  }

  get agentGuid(): string | undefined {
    return this.agentOfChat();
  }

  showPicture(url: string): void {
    this.picture = url;
  }

  setAgent(agent: Agent): void {
    this.agent = agent;
    showAlert('温馨提示', `您的房源还未发布到${platformName()}平台,请联系经纪人确认房源发布情况。`, [
      { text: '残忍拒绝', style: 'cancel' },
      { text: '联系经纪人', onPress: () => this.setShowAgent(Boolean(agent.fixTel)) },
    ]);
  }

  setShowAgent(show: boolean): void {
    this.showAgent = show;
  }
}
