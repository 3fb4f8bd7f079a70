/*
 * Opens the counter-offer sheet from a single row. The modal stays mounted and is switched by a
 * boolean.
 */
import { useState } from 'react';
import { FORM } from '#/ui/form/kit/FORM';
import { OldModalBidding } from '#/ui/order/counterOffer/OldModalBidding';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { agent, house } from './rows/records';

/** The short counter-offer, which no screen opens. */
export default function SheetExamples() {
  const [isShown, setIsShown] = useState(false);
  // Given to both the modal and its content, so that dismissing the sheet and finishing inside it
  // lead to the same closed state.
  const close = () => setIsShown(false);
  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="弹层" showSplit />
      <FORM.FormRow label="向房主出价" onClick={() => setIsShown(true)} />
      <BottomModal
        label="向房主出价"
        show={isShown}
        style={sheetBox}
        onRequestClose={close}
        renderContent={<OldModalBidding houseInfo={house} agent={agent} updateState={close} />}
      />
    </LAYOUT.RenderView>
  );
}
