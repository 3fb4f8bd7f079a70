/*
 * Lists the steps of an online order and a counter-offer as rows, and opens the tapped one as a
 * sheet. A single state says which sheet is shown, so two can't be open at once.
 */
import { useState } from 'react';
import { useModel } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { FORM } from '#/ui/form/kit/FORM';
import { BiddingSheet } from '#/ui/order/bidding/ModalBidding';
import { ORDER_STEPS } from '#/ui/order/bidding/StepBar';
import { OldModalBidding } from '#/ui/order/counterOffer/OldModalBidding';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { agent, house } from './rows/records';

/**
 * Gives the made-up house the extra fields for the bidding sheet: the price again as dealPrice,
 * the building area again as square, and an address. The counter-offer takes the plain house.
 */
const order = { ...house, dealPrice: house.price, aliasName: '乐山市中区通江嘉祥路188号', square: house.buildingArea };

/** Every step of buying online, and the short counter-offer. The house is made up, so the brokerage takes no order. */
export default function OrderExamples() {
  // The model is the visit itself, needed here only to pass it on to the sheet.
  const visit = useModel((visit) => visit);
  // Undefined shows nothing, a number is a step counted from 1, and 'offer' is the counter-offer.
  // The first row has place 0 and so opens step 1.
  const [shown, setShown] = useState<number | 'offer'>();
  const close = () => setShown(undefined);
  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="在线下定" showSplit />
      {ORDER_STEPS.map((name, place) => (
        <FORM.FormRow key={name} label={name} onClick={() => setShown(place + 1)} />
      ))}
      <FORM.FormRow label="向房主出价" onClick={() => setShown('offer')} />

      {typeof shown === 'number' && (
        <BiddingSheet
          show
          visit={visit}
          step={shown}
          houseInfo={order}
          agent={agent}
          closeModal={close}
          createContract={(facts) => showInfo(Object.values(facts).join(' '))}
        />
      )}
      <BottomModal
        label="向房主出价"
        show={shown === 'offer'}
        style={sheetBox}
        onRequestClose={close}
        renderContent={<OldModalBidding houseInfo={house} agent={agent} updateState={close} />}
      />
    </LAYOUT.RenderView>
  );
}
