/*
 * Draws the house page from its model: the pictures, the blocks in the order blocksOf gives, the
 * footer, and the buttons, agent bar and sheets around them. Nothing of the house is shown until
 * the model's first load has ended, though its record comes earlier. Each block reports to one
 * SectionTabs by its index, so the drawn list and the list the tabs read must be the same. Presses
 * go back to the model's actions, consults and shares.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { push } from '#/core/navigation';
import { consult } from '#/im/consult';
import { ISIOS, iosWechat } from '#/platform/device';
import { companion } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { ReservationFloat } from '#/ui/detail/agents/ReservationFloat';
import { DetailPage, DetailSection } from '#/ui/detail/DetailPage';
import { HouseImageSwiper, SWIPER_HEIGHT } from '#/ui/detail/media/HouseImageSwiper';
import { ChatButton, CompareButton, FollowButton, ShareButton } from '#/ui/detail/sections/HeaderButtons';
import { SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { RightVideo } from '../blocks/floats/RightVideo';
import { openBooking } from '../openBooking';
import { HouseBlock } from './HouseBlock';
import type { HouseDetailModel } from './HouseDetail.model';
import { HouseFooter } from './HouseFooter';
import { HouseSheets } from './HouseSheets';
import { blocksOf, MANAGED_RENTAL_TAB } from './pageOrder';

interface Props {
  page: HouseDetailModel;
}

export const HousePage = observer(function HousePage({ page }: Props) {
  const { isLoaded, isRentHouse, actions } = page;
  // Only a failure without an answer gets the retry view below. When the first load is refused,
  // the model shows the message and closes the page itself.
  const { failure, restart } = page.house;
  // The model sets its data before the agents and the estate have come. Waiting for isLoaded keeps
  // the page from being drawn half filled.
  const data = isLoaded ? page.data : undefined;
  // The sale block's own load starts after the first load. A rent house has no saleInfo, hence the
  // optional call.
  useEffect(() => {
    if (isLoaded) page.saleInfo?.load();
  }, [isLoaded, page]);
  // A function rather than a list, because the SectionTabs below is made once, before the house
  // has come. It must read the present data whenever it asks, and gets an empty list until then.
  const blocks = () => (page.data ? blocksOf(page.data, page.isRentHouse) : []);
  // The initializer runs once per mounted page, so measured heights and the scroll position
  // outlive each redraw.
  const [sections] = useState(() => new SectionTabs(blocks, { firstTop: SWIPER_HEIGHT, hidesEmpty: true }));

  // Does nothing when the house has no managed rental tab. A section at 650 is scrolled to 670 on
  // iOS and to 650 elsewhere.
  function scrollToManagedRental() {
    const section = sections.tabs.find(({ name }) => name === MANAGED_RENTAL_TAB);
    if (section) sections.scrollPageTo(section.top + (ISIOS ? 20 : 0));
  }

  return (
    <DetailPage
      sections={sections}
      placeholder={failure?.isUnanswered && <LoadFailure failure={failure} onRetry={restart} />}
      buttons={<Buttons page={page} />}
      bar={isLoaded && page.agent && <AgentBar page={page} />}
      overlays={
        data && (
          <>
            <RightVideo houseInfo={data} enterVideoList={actions.enterVideoList} />
            <ReservationFloat isShowRedEnvelope={page.agent?.guid} callback={() => openBooking(data, page.agent)} />
            <HouseSheets page={page} />
          </>
        )
      }
    >
      {data && (
        <>
          <HouseImageSwiper
            media={page.media}
            data={data}
            isRentHouse={isRentHouse}
            updateState={page.updateState}
            enterVideoList={actions.enterVideoList}
            enter3DVR={actions.enter3DVR}
            enterMsgChat={() => afterLogin(() => page.consults.enterMsgChat())}
            scrollTo={scrollToManagedRental}
          />
          {blocks().map(({ name }, index) => (
            <DetailSection key={name} of={sections} index={index}>
              <HouseBlock name={name} page={page} house={data} />
            </DetailSection>
          ))}
          <HouseFooter houseNo={data.houseNo} />
        </>
      )}
    </DetailPage>
  );
});

/**
 * An observer of its own, so that a changed follow redraws the buttons and not the whole page. The
 * chat button needs an agent with a guid, and its card is made at the press, after the login, from
 * the house as it then stands.
 */
const Buttons = observer(function Buttons({ page }: Props) {
  const { agent, actions, tradeType, guid: houseGuid } = page;
  return (
    <>
      <CompareButton onPress={() => push('compareHouse', { tradeType, houseGuid, ...companion() })} />
      <FollowButton what="房源" isFollowed={actions.collection} onPress={() => afterLogin(actions.toggleFollow)} />
      {!!agent?.guid && (
        <ChatButton onPress={() => afterLogin(() => consult(agent, { card: page.consults.cardFor(agent) }))} />
      )}
      {iosWechat && (
        <ShareButton isRewarded={page.shares.isRewarded} onPress={() => page.updateState({ showShare: true })} />
      )}
    </>
  );
});

/**
 * Drawn only once the page is loaded and has an agent. It takes the model's cardFor, so chats
 * begun here carry the same card as those from the header.
 */
const AgentBar = observer(function AgentBar({ page }: Props) {
  return (
    <DetailAgentBar
      agent={page.agent}
      tradeType={page.tradeType}
      houseGuid={page.guid}
      estateGuid={page.data?.estateGuid}
      houseInfo={page.data}
      cardFor={page.consults.cardFor}
    />
  );
});
