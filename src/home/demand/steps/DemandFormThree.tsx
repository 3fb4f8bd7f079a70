/*
 * Renders the step for further requirements, with one list of wishes for a renter and a series of
 * questions for a buyer. The chips read and write the demand model directly, so the step keeps no
 * state. A buyer's free text is left out when fromIm is set, since LastStep asks for it in that
 * case.
 */
import { observer } from 'mobx-react-lite';
import { rowsOf } from '#/core/rows';
import { Banner } from './Banner';
import { MultipleChoice, SingleChoice } from './choices';
import { OtherWishes } from './OtherWishes';
import { Question, type StepProps } from './Question';

/**
 * The order here is the order on the page. The literal types from "as const" let each field serve
 * both as a form field and as a key of buyHouse.
 */
const PREFERENCES = [
  { field: 'area', title: '你想买多大面积？' },
  { field: 'orientation', title: '你更喜欢的朝向？' },
  { field: 'floor', title: '你想住高楼层还是低楼层？' },
  { field: 'houseAge', title: '你对楼龄的要求？' },
] as const;

/** Everything else that the customer cares about. */
export const DemandFormThree = observer(function DemandFormThree({ demand, showTitle, fromIm }: StepProps) {
  // These go to the server by their names.
  const rentWishes = rowsOf(demand.rentHouse.rentDemand).map(({ name }) => ({ name, value: name }));
  // With the name as its value, a wish is also identified by its name, so the names within the
  // list have to differ.
  return (
    <>
      {showTitle && <Banner isRent={demand.isRent} title="您有更多的要求吗" subtitle="说出诉求让我们为你挑选" />}
      {demand.isRent ? (
        <Question title="其他要求？">
          <MultipleChoice demand={demand} field="rentDemand" options={rentWishes} />
        </Question>
      ) : (
        <>
          <Question title="你的购房目的？">
            <SingleChoice demand={demand} field="destination" options={demand.buyHouse.destination} />
          </Question>
          {PREFERENCES.map(({ field, title }) => (
            <Question key={field} title={title}>
              <MultipleChoice demand={demand} field={field} options={demand.buyHouse[field]} />
            </Question>
          ))}
          {!fromIm && <OtherWishes demand={demand} />}
        </>
      )}
    </>
  );
});
