/*
 * Holds the share, red envelope, viewing, offer and down payment sheets of the house page. Each
 * opens by a flag in the model's sheets and closes by writing that flag back through updateState.
 * The last three need the house's record and are not mounted without it, while sharing falls back
 * on the chosen city.
 */
import { observer } from 'mobx-react-lite';
import { text } from '#/core/readers';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { AppointmentModal } from '#/ui/detail/booking/AppointmentContent';
import { RedEnvelopeActivity } from '#/ui/detail/share/RedEnvelopeActivity';
import { BiddingSheet } from '#/ui/order/bidding/ModalBidding';
import { DownPayment } from '#/ui/order/DownPayment';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CFlex } from '#/ui/style';
import type { HouseDetailModel } from './HouseDetail.model';

/** Everything that opens above the house page. */
export const HouseSheets = observer(function HouseSheets({ page }: { page: HouseDetailModel }) {
  // Setting showBidding is more than a flag: updateState reloads the house whenever that field is
  // passed, on closing as well as on opening.
  const { sheets, params, agent, actions, shares, updateState, data } = page;
  // These three reach the offer sheet only for a rent house. For a sale the spread adds nothing,
  // and rentAgain stays unset too.
  const { rentOrderConfig, roomData, isCotenancy } = sheets;
  // Shared by the share sheet and the red envelope, so both ask for the login before a link to
  // Moments is made.
  const shareTimeLine = () => afterLogin(() => shares.shareTimeLine());
  // The down payment sheet needs two things: showActivityHouse, which the route can set from the
  // start, and an onlineOrderConfigVo on the house. With the flag alone it stays closed.
  return (
    <>
      <ShareModal
        show={sheets.showShare}
        about={data ?? CHOSEN_CITY}
        shareWechat={() => afterLogin(() => shares.shareWechat())}
        shareTimeLine={shareTimeLine}
        closeModal={() => updateState({ showShare: false })}
      />
      <BottomModal
        label="分享红包"
        show={Boolean(params.activityShare) && sheets.showActivity}
        style={CFlex.cc}
        positionStyle={CFlex.cc}
        onRequestClose={() => updateState({ showActivity: false })}
        renderContent={
          <RedEnvelopeActivity
            shareAwardPrice={text(params.award)}
            updateState={updateState}
            shareTimeLine={shareTimeLine}
          />
        }
      />
      {data && (
        <>
          <AppointmentModal
            show={sheets.showAppointModal}
            agent={agent}
            house={data}
            onClose={() => updateState({ showAppointModal: false })}
            onBook={(start) => afterLogin(() => actions.submitAppointment(start))}
          />
          <BiddingSheet
            show={sheets.showBidding}
            visit={page.visit}
            houseInfo={data}
            agent={agent}
            closeModal={() => updateState({ showBidding: false })}
            {...(page.isRentHouse && { rentAgain: 2, rentOrderConfig, roomData, isCotenancy })}
          />
          <DownPayment
            show={sheets.showActivityHouse && !!data.onlineOrderConfigVo}
            data={data}
            updateState={updateState}
            cityCode={page.cityCode}
            agent={agent}
            estateInfo={page.estateInfo}
          />
        </>
      )}
    </>
  );
});
