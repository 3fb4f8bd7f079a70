/*
 * Wires the counter-offer model to the form and puts the box around it; success and the close
 * button both end in `updateState({ showBidding: false })`, so hiding the form is up to the
 * parent.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useModel } from '#/core/screen';
import { OfferForm, offerBox } from './OfferForm';
import { OldModalBiddingModel, type OldModalBiddingProps } from './OldModalBidding.model';

/** A counter-offer without earnest money, which the agent takes to the owner. */
export const OldModalBidding = observer(function OldModalBidding(props: OldModalBiddingProps) {
  // `type` is passed on bare below and uses `this`, so the model must keep it bound.
  const form = useModel((visit) => new OldModalBiddingModel(visit));
  return (
    <View style={offerBox}>
      <OfferForm
        ownersPrice={props.houseInfo.price}
        offer={form.offer}
        onType={form.type}
        onSubmit={() => form.send(props)}
        onClose={() => props.updateState({ showBidding: false })}
      />
    </View>
  );
});
