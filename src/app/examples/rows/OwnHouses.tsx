/*
 * Lists a logged-in customer's houses and handles what their cards ask for. A card either sets an
 * offer, which opens the agent picker, or calls answer, which opens the call popup or shows a
 * message. Both the picker and answer can set the called agent, and that state alone decides
 * whether the call popup is shown.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useLoader } from '#/core/loader';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { showAlert, showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { isLoggedIn, isLoggedInOrComesBack } from '#/services/loginGuard';
import { agentName } from '#/ui/agent/agentName';
import { AgentActionSheet } from '#/ui/agent/ownerKit';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { FORM } from '#/ui/form/kit/FORM';
import { type AgentOffer, FOR_CONTACT, type OwnerCardRequest } from '#/ui/house/ownerActions';
import { OwnerHouseItem } from '#/ui/house/ownerKit';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { useChosenCity } from '#/ui/useChosenCity';

/** The customer's houses at the brokerage, with what their cards ask of a screen: picker, call popup and reason. */
export const OwnHouses = observer(function OwnHouses() {
  const city = useChosenCity();
  const isOwner = isLoggedIn();
  const load = () =>
    OwnerService.getCustomerOwnerHouse2({ tradeType: 0, page: 1, itemPage: -1, cityCode: city?.city_code });
  // Without a login or a chosen city no request goes out. Both values are listed in about because
  // the request depends on them.
  const { value } = useLoader(() => (isOwner && city ? load() : undefined), { about: [isOwner, city] });
  // Opens the picker by being set, and supplies its agents and the purpose of the pick.
  const [offer, setOffer] = useState<AgentOffer>();
  const [called, setCalled] = useState<Agent>();
  const { unitedSell: unitedSellSwitch, goodRoomSwitch, welfareSwitch } = nimStore.companyConfig;

  // The requests are told apart by how many arguments came: three carry the agent to call in
  // second place, four mean there is no agent, and what is left is a take-down. A new kind of
  // request with three or four arguments would be taken for one of these.
  function answer(...request: OwnerCardRequest) {
    if (request.length === 3) return setCalled(request[1]);
    if (request.length === 4) return showInfo('暂无经纪人，可直接申请升级');
    const [takeDown] = request;
    // Taken down by an agent, the alert names the department and agent; otherwise it gives the
    // stored reason.
    if (takeDown.isAgentDown) showAlert('核销下架', `${takeDown.departmentName} ${agentName(takeDown)}`);
    else showAlert('主动下架', takeDown.postponementReason);
  }

  // Just an offer made for contact leads on to the call popup. Other picks end in a notice.
  const pick = (agent: Agent) =>
    offer?.classCount === FOR_CONTACT ? setCalled(agent) : showInfo(`已选择${agentName(agent)}`);
  const closePicker = () => setOffer(undefined);

  // Has to stay below the hooks, as React needs them called in the same order on every render,
  // logged in or not.
  if (!isOwner) return <FORM.FormRow label="我的房源" value="登录后查看" onClick={isLoggedInOrComesBack} />;
  return (
    <>
      {value?.map((item) => (
        <OwnerHouseItem
          key={item.guid}
          item={item}
          type={item.status ? 2 : 1}
          chooseLocation={city}
          switchConfig={{ unitedSellSwitch, goodRoomSwitch, welfareSwitch }}
          callback={answer}
          setData={setOffer}
        />
      ))}
      <BottomModal
        show={!!offer}
        label="选择经纪人"
        style={sheetBox}
        onRequestClose={closePicker}
        renderContent={
          <AgentActionSheet title="选择经纪人" data={offer?.agentList ?? []} callback={pick} closeModal={closePicker} />
        }
      />
      <PlayPhone agent={called} showAgent={!!called} onClose={() => setCalled(undefined)} />
    </>
  );
});
