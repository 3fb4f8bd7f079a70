import { observer } from 'mobx-react-lite';
import { afterLogin } from '#/services/loginGuard';
import { AppointmentModal } from '#/ui/detail/booking/AppointmentContent';
import { SheetToCome } from '#/ui/detail/SheetToCome';
import { RedEnvelopeActivity } from '#/ui/detail/share/RedEnvelopeActivity';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CFlex } from '#/ui/style';
import type { HouseDetailModel } from './HouseDetail.model';

/** Everything that opens above the house page. */
export const HouseSheets = observer(function HouseSheets({ page }: { page: HouseDetailModel }) {
  const { sheets, params, agent, actions, shares, updateState } = page;
  const shareTimeLine = () => afterLogin(() => shares.shareTimeLine());
  return (
    <>
      <ShareModal
        show={sheets.showShare}
        shareWechat={() => afterLogin(() => shares.shareWechat())}
        shareTimeLine={shareTimeLine}
        closeModal={() => updateState({ showShare: false })}
      />
      <AppointmentModal
        show={sheets.showAppointModal}
        agent={agent}
        updateState={updateState}
        chengeAppointmentValue={actions.chengeAppointmentValue}
        addOrUpdateRealHouse={() => afterLogin(actions.submitAppointment)}
      />
      <BottomModal
        label="分享红包"
        show={Boolean(params.activityShare) && sheets.showActivity}
        style={CFlex.cc}
        positionStyle={CFlex.cc}
        onRequestClose={() => updateState({ showActivity: false })}
        renderContent={<RedEnvelopeActivity updateState={updateState} shareTimeLine={shareTimeLine} />}
      />
      <SheetToCome title="在线下定" show={sheets.showBidding} onClose={() => updateState({ showBidding: false })} />
      <SheetToCome
        title="线上订房"
        show={sheets.showActivityHouse}
        onClose={() => updateState({ showActivityHouse: false })}
      />
    </>
  );
});
