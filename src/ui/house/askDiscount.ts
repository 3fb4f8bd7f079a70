import { log } from '#/core/log';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { consult, pushVoiceMsg, tell } from '#/im/consult';
import { houseMsgCard } from '#/im/houseMsgCard';
import { showAlert, showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';

/** Asks the agent of a promotion about one of its houses. He serves her from now on, and the chat is offered. */
export async function askDiscount(visit: ScreenVisit, agent: Agent, house: RealHouse, activity: string): Promise<void> {
  const { houseNo = '' } = house;
  const question = `我想了解【${houseNo}】${activity}活动，请给我介绍吧！`;
  const card = houseMsgCard(house, agent);
  const telling = tell(agent, { card, question });
  void pushVoiceMsg({ agent, houseNo, left: activity });

  const request = AgentCustomerService.agreeEntrust({ agentGuid: agent.guid });
  const isReceived = async () => {
    const [error] = await to(request);
    if (error) log.warn('The wish to be served was not taken', error);
    return !error || telling;
  };
  // Without a line the question waits in the chat, and goes out once there is one.
  if (!(await withLoading('提交中···', isReceived(), { seconds: 999 })))
    return void showFail('网络连接失败，请稍后再试');
  if (visit.ended) return;
  showAlert('已收到您的优惠咨询需求', '优选经纪人将马上与您联系并深入了解您的购房需求。', [
    { text: '取消', style: 'cancel' },
    { text: '我知道了', onPress: () => consult(agent, { card }) },
  ]);
}
