/*
 * Draws the demand wizard around its model: a header, the page for the current step and one button
 * that moves on. The model decides the step, the button text and what a tap does, so the pages
 * mainly need its demand form. Both the header's arrow and the button call the model, and on page
 * 1 the arrow closes the screen.
 */
import { observer } from 'mobx-react-lite';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { DemandHouseModel } from './DemandHouse.model';
import { tradeColors } from './steps/Banner';
import { DemandFormOne } from './steps/DemandFormOne';
import { DemandFormThree } from './steps/DemandFormThree';
import { DemandFormTwo } from './steps/DemandFormTwo';
import { LastStep } from './steps/LastStep';
import { TradeAndBudget } from './steps/TradeAndBudget';

export default observer(function DemandHouseScreen(params: RouteParams['demandHouse']) {
  const wizard = useModel((visit) => new DemandHouseModel(visit, params));
  // The colours follow the form's trade, so they change as soon as another trade is chosen on the
  // first page.
  const { ground, ink } = tradeColors(wizard.demand.isRent);
  // Without a recommended agent there is nobody to open a chat with, and the message button is
  // left out.
  const agentGuid = nimStore.recommendAgentInfo?.guid;
  // These props are shared by the pages. Only the first page has two versions: a card asks for its
  // own price bounds, while a demand gets the whole wizard, since it can change trade and move the
  // budget.
  const step = { demand: wizard.demand, fromIm: wizard.makesCard, showTitle: true };

  return (
    <RenderRoot topColor={ground}>
      <PageHeader
        noSplit
        backgroundColor={ground}
        statusBarBgColor={ground}
        leftComponent={<HeaderButton label="返回" icon="left" color={ink} onPress={wizard.back} />}
        rightComponent={
          !!agentGuid && (
            <HeaderButton
              label="联系经纪人"
              icon="message"
              color={ink}
              onPress={() => push('msgChat', { agentGuid })}
            />
          )
        }
      />
      <ScrollingForm page={wizard.step} button={wizard.buttonText} ground={ground} ink={ink} onPress={wizard.next}>
        {wizard.step === 1 && (wizard.makesCard ? <DemandFormOne {...step} /> : <TradeAndBudget wizard={wizard} />)}
        {wizard.step === 2 && <DemandFormTwo {...step} />}
        {wizard.step === 3 && <DemandFormThree {...step} />}
        {wizard.step === 4 && <LastStep {...step} />}
      </ScrollingForm>
    </RenderRoot>
  );
});
