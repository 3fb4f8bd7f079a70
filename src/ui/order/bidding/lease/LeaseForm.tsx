/*
 * Draws the lease form from one LeaseOrderModel: choices go in through its two choose methods, and
 * the costs derived from them come back as figures, so no sums are done here. As an observer the
 * form is drawn again when the choice changes. Once the order is placed, both rows of options are
 * fixed, but the button still works and then pays the existing order.
 */
import { observer } from 'mobx-react-lite';
import { useModel } from '#/core/screen';
import type { BiddingProps } from '../biddingProps';
import { Buttons, Choices, Figure, Heading, Line, StepButton } from '../parts';
import { LeaseOrderModel } from './LeaseOrder.model';

export const LeaseForm = observer(function LeaseForm(props: BiddingProps) {
  const lease = useModel(() => new LeaseOrderModel(props));
  const { choice, costs, isPlaced } = lease;
  return (
    <>
      <Heading text="在线租房" />
      <Choices
        label="租房方式："
        options={lease.terms}
        chosen={choice.term}
        isFixed={isPlaced}
        onChoose={lease.chooseTerm}
      />
      <Choices
        label="支付方式："
        options={lease.modes}
        chosen={choice.mode}
        isFixed={isPlaced}
        onChoose={lease.chooseMode}
      />
      <Line label="物业费总计：" unit={props.isCotenancy ? undefined : '元'}>
        <Figure value={props.isCotenancy ? '线下商议' : costs.propertyFee} />
      </Line>
      <Cost label="房屋租金：" yuan={costs.periodRent} />
      <Cost label="房屋押金：" yuan={costs.deposit} />
      <Cost label="中介服务费：" yuan={costs.agencyFee} />
      <Cost label="总计：" yuan={costs.total} strong />
      <Buttons>
        <StepButton text="确认租房" onPress={lease.confirm} />
      </Buttons>
    </>
  );
});

/**
 * Shows a sum of 0 as '--', so that a total which cannot be ordered yet does not look like a
 * price. The property fee bypasses this, and there a 0 stays a 0.
 */
function Cost({ label, yuan, strong }: { label: string; yuan: number; strong?: boolean }) {
  return (
    <Line label={label} unit="元">
      <Figure value={yuan || '--'} strong={strong} />
    </Line>
  );
}
