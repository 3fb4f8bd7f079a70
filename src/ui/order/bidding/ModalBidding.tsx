import { StyleSheet } from 'react-native';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import type { BiddingProps } from './biddingProps';
import { LeaseForm } from './lease/LeaseForm';
import { SaleSteps } from './sale/SaleSteps';

/** Buys or rents a house online. It reads its props once: mount it anew for each opening. */
export function ModalBidding(props: BiddingProps) {
  return (
    <FieldScrollView contentContainerStyle={styles.content}>
      {props.rentAgain ? <LeaseForm {...props} /> : <SaleSteps {...props} />}
      <SafeBottom />
    </FieldScrollView>
  );
}

/** The same in the sheet that a detail page shows. */
export function BiddingSheet({ show, ...props }: Omit<BiddingProps, 'fromDetail'> & { show: boolean }) {
  return (
    <BottomModal
      label="在线下定"
      show={show}
      style={sheetBox}
      onRequestClose={props.closeModal}
      renderContent={<ModalBidding fromDetail {...props} />}
    />
  );
}

const styles = StyleSheet.create({
  content: { padding: 16 },
});
