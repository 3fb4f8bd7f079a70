/*
 * Takes one price in a form and sends it, with the house and the agent, as a demand. Typed text
 * reaches `offer` only if `acceptsAsDecimal` takes it, so the field never shows what was refused.
 * Sending goes through `visit.once`, under the key `offer`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { type RealHouse, SALE } from '#/core/records/house';
import { useModel } from '#/core/screen';
import { showFail, showSuccess } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { wanToYuan } from '#/services/money';
import { submit } from '#/ui/form/submit';
import { acceptsAsDecimal } from './bidding/typedNumbers';
import { OfferForm, offerBox } from './OfferForm';

const COUNTER_OFFER = 3;

interface Props {
  houseInfo: RealHouse;
  updateState: (state: { showBidding: boolean }) => void;
  agent?: Agent | null;
  cityCode?: string;
}

/** A counter-offer without earnest money, which the agent takes to the owner. */
export function OldModalBidding({ houseInfo, updateState, agent, cityCode }: Props) {
  const visit = useModel((visit) => visit);
  const [offer, setOffer] = useState('');
  const close = () => updateState({ showBidding: false });

  async function send() {
    // Closing first is possible because this call keeps the `offer` it was created with.
    close();
    const demand = RealHouseService.submitDemandHouseForm({
      companyGuid: houseInfo.companyGuid,
      departmentGuid: agent?.departmentGuid ?? '',
      type: COUNTER_OFFER,
      tradeType: SALE,
      houseNo: houseInfo.houseNo,
      totalPrice: wanToYuan(Number.parseInt(offer, 10)),
      cityCode,
    });
    // A refusal is shown by `onRefused`, so the success message needs a truthy result.
    if (await submit('提交中...', demand, { onRefused: (failure) => showFail(failure) })) showSuccess('提交成功！');
    // Runs after a refusal too, so the old price does not come back.
    setOffer('');
  }

  return (
    <View style={offerBox}>
      <OfferForm
        ownersPrice={houseInfo.price}
        offer={offer}
        onType={(text) => acceptsAsDecimal(text) && setOffer(text)}
        onSubmit={() => visit.once('offer', send)}
        onClose={close}
      />
    </View>
  );
}
