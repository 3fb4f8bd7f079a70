/*
 * Shows detail page blocks with live data instead of the sample records. One loader fetches a
 * house, then its estate and agents, and the blocks share the result. The first agent in the list
 * serves wherever a block takes a single agent.
 */
import { useLoader } from '#/core/loader';
import { SALE } from '#/core/records/house';
import { PositionAndPeriphery } from '#/detail/blocks/around/PositionAndPeriphery';
import { showInfo } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { CHOSEN_CITY } from '#/services/place';
import { AgentQuestionPanel } from '#/ui/detail/agents/AgentQuestionPanel';
import { ReservationFloat } from '#/ui/detail/agents/ReservationFloat';
import { Block } from '#/ui/detail/Block';
import { ReservedHouseRow } from '#/ui/detail/booking/ReservedHouseRow';
import { DisclaimTip } from '#/ui/detail/DisclaimTip';
import { RedEnvelopeActivity } from '#/ui/detail/share/RedEnvelopeActivity';
import { Exhibit, Showcase } from './Showcase';

/**
 * Answers undefined for whatever it is asked, so PositionAndPeriphery gets no card from here.
 */
const noCard = () => undefined;

/** The blocks that a house's page does not show, or only now and then. */
export default function BlockExamples() {
  // Before the loader has a value, these defaults let the page draw with an empty house and no
  // agents, while estate and agent are undefined.
  const { house = {}, estate, agents = [] } = useLoader(async () => ({ data: await loadSomeHouse() })).value ?? {};
  const [agent] = agents;
  return (
    <Showcase
      title="详情页版块"
      above={<ReservationFloat isShowRedEnvelope={agent?.guid} callback={() => showInfo('预约看房')} />}
    >
      <Exhibit name="PositionAndPeriphery">
        <PositionAndPeriphery
          estateInfo={estate}
          isRentHouse={false}
          agent={agent}
          cardFor={noCard}
          enterMsgChat={showInfo}
        />
      </Exhibit>
      <Exhibit name="AgentQuestionPanel">
        <AgentQuestionPanel agents={agents} agent={agent} houseInfo={house} canRequest />
      </Exhibit>
      <Exhibit name="ReservedHouseRow">
        <Block>
          <ReservedHouseRow item={house} estateInfo={estate} />
        </Block>
      </Exhibit>
      <Exhibit name="RedEnvelopeActivity">
        <Block style={{ alignItems: 'center' }}>
          <RedEnvelopeActivity shareAwardPrice="8.8元" updateState={() => {}} shareTimeLine={() => showInfo('分享')} />
        </Block>
      </Exhibit>
      <Exhibit name="DisclaimTip">
        <DisclaimTip />
      </Exhibit>
    </Showcase>
  );
}

/**
 * The house has to come first, since the other two requests take their guids from it.
 */
async function loadSomeHouse() {
  // A page of one record is enough: the first house for sale is the sample.
  const houses = await RealHouseService.listRealHouseV2({ page: 1, itemsPerPage: 1, tradeType: SALE });
  const house = houses.data?.records?.[0];
  // Without a house this is still called, with an undefined guid.
  const estate = await EstateService.getEstateById(house?.estateGuid);
  // The house itself is passed as the place to look in, and the chosen city takes over when the
  // list came back empty.
  const agents = await RealHouseService.getRealHouseRecommendAgentV3(house ?? CHOSEN_CITY, {
    houseGuid: house?.guid,
    limitCount: 5,
  });
  // A destructuring default replaces undefined but not null, so a null agent list has to become []
  // here, or taking the first agent in the component would throw.
  return { house, estate: estate.data, agents: agents.data ?? [] };
}
