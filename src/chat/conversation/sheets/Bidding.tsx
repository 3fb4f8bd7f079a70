/*
 * Shows the offer form while BiddingModel has a house, and hands typing, submitting and closing
 * straight back to the model. On iOS it is a centred card, elsewhere a sheet that adds the safe
 * area at the bottom.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ISIOS } from '#/platform/device';
import { OfferForm, offerBox } from '#/ui/order/counterOffer/OfferForm';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { sheetBox } from '#/ui/sheet/BottomModal';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import type { BiddingModel } from './Bidding.model';

export const BiddingModal = observer(function BiddingModal({ bidding }: { bidding: BiddingModel }) {
  return (
    <ModalFrame label="砍价" visible={!!bidding.houseData} onDismiss={bidding.close} onBackKey={bidding.close}>
      <View style={[ISIOS ? styles.card : sheetBox, offerBox]}>
        <OfferForm
          ownersPrice={bidding.ownersPrice}
          offer={bidding.biddingPrice}
          onType={bidding.type}
          onSubmit={bidding.doBiddingPrice}
          onClose={bidding.close}
        />
        {!ISIOS && <SafeBottom />}
      </View>
    </ModalFrame>
  );
});

/**
 * Only for iOS. The automatic vertical margins centre the card within its frame.
 */
const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: '90%', height: 300, marginVertical: 'auto', borderRadius: 12 },
});
