/*
 * Lays out the estate page: a swiper, five tabbed sections and the price, inside a frame with
 * agent bar and share sheet. The model is made once for the visit and handed down to the blocks,
 * which read it and call its methods. Until an estate is there, the frame has just its placeholder
 * to show.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { DetailPage, DetailSection } from '#/ui/detail/DetailPage';
import { HouseImageSwiper, SWIPER_HEIGHT } from '#/ui/detail/media/HouseImageSwiper';
import { ESTATE_PAGE } from '#/ui/detail/media/priceHeader';
import { ShareButton } from '#/ui/detail/sections/HeaderButtons';
import { type Section, SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { RenderLoading } from '#/ui/page/states/Loading';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { BestAgents } from './blocks/BestAgents';
import { EstateFacts } from './blocks/EstateFacts';
import { EstateHouses } from './blocks/EstateHouses';
import { EstatePrice } from './blocks/EstatePrice';
import { Related } from './blocks/Related';
import { Surroundings } from './blocks/Surroundings';
import { EstateDetailModel } from './EstateDetail.model';

/**
 * The order counts: the index given to section below is a position in this array, so 0 is 概况 and 4
 * is 推荐. Moving an entry means renumbering the calls.
 */
const SECTIONS: Section[] = [
  { tab: '概况', extra: 30 },
  { tab: '房源' },
  { tab: '周边' },
  { tab: '服务' },
  { tab: '推荐' },
];

export default observer(function EstateDetailScreen(params: RouteParams['estateDetail']) {
  const page = useModel((visit) => new EstateDetailModel(visit, params));
  // The initializer function makes one SectionTabs for the life of the screen; a plain call would
  // build a new one on every render. The first section starts below the swiper, hence its height
  // as firstTop.
  const [sections] = useState(() => new SectionTabs(() => SECTIONS, { firstTop: SWIPER_HEIGHT }));
  const { data: estate, agent } = page;
  // Both belong to the estate's own loader. Failures of the other sections do not replace the
  // page.
  const { failure, restart } = page.estate;
  // Wraps a block so that the tabs can find it by index. The swiper and the price are placed
  // without it and so have no tab of their own.
  const section = (index: number, block: ReactNode) => (
    <DetailSection of={sections} index={index}>
      {block}
    </DetailSection>
  );

  // An unanswered load offers a retry. A refused one keeps the loading view, because the model
  // shows the message and closes the page. Bar and questions both depend on the agent's guid.
  return (
    <DetailPage
      sections={sections}
      placeholder={failure?.isUnanswered ? <LoadFailure failure={failure} onRetry={restart} /> : <RenderLoading />}
      onBack={page.goBack}
      buttons={<ShareButton onPress={() => page.setShowShare(true)} />}
      bar={!!agent?.guid && <DetailAgentBar agent={agent} />}
      overlays={
        <ShareModal
          show={page.showShare}
          showShareTimeLine={false}
          shareWechat={page.shareWechat}
          closeModal={() => page.setShowShare(false)}
        />
      }
    >
      {estate && (
        <>
          <HouseImageSwiper media={page.media} data={estate} houseType={ESTATE_PAGE} enterVR={page.enterVR} />
          {section(0, <EstateFacts page={page} estate={estate} />)}
          <EstatePrice estate={estate} />
          {section(1, <EstateHouses page={page} />)}
          {section(2, <Surroundings estate={estate} onAsk={agent?.guid ? page.ask : undefined} />)}
          {section(3, <BestAgents agents={page.agents.offered} />)}
          {section(4, <Related related={page.related} />)}
        </>
      )}
    </DetailPage>
  );
});
