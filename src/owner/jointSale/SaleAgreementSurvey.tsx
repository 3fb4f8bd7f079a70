/*
 * Shows the picture of the terms above a button for the next step, which carries the seconds left
 * while the model waits. The model does the loading and the checking; the screen reads its config
 * and countdown and passes presses to goOn.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Artwork } from '#/ui/Artwork';
import { Button } from '#/ui/Button';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { withUnit } from '#/ui/row/wording';
import { ButtonBar } from '../parts/ButtonBar';
import { OwnerPage } from '../parts/OwnerPage';
import { firstPicture } from './activity';
import { SaleAgreementSurveyModel } from './SaleAgreementSurvey.model';

/** The terms of the joint sale at a glance. Only an owner whose name has been verified gets further. */
export default observer(function SaleAgreementSurveyScreen(params: RouteParams['saleAgreementSurvey']) {
  const page = useModel((visit) => new SaleAgreementSurveyModel(visit, params));
  // Undefined when the activity has no picture; the scroll area then stays empty and the button
  // still works.
  const terms = firstPicture(page.config.value?.citySellAgreementObj);
  // Built once for two cases, loaded terms and none, so that an owner in a city without terms can
  // still go on.
  const content = (
    <>
      <ScrollView>
        {!!terms && <Artwork source={terms} label="协议要点" contentPosition="top" height={700} />}
      </ScrollView>
      <ButtonBar>
        <Button
          text={`下一步 ${withUnit(page.secondsLeft, 's')}`}
          onPress={page.goOn}
          style={!!page.secondsLeft && styles.waiting}
        />
      </ButtonBar>
    </>
  );
  return (
    <OwnerPage title="联卖协议概况">
      <WhenLoaded record={page.config} waiting={<View />} none={content}>
        {() => content}
      </WhenLoaded>
    </OwnerPage>
  );
});

const styles = StyleSheet.create({
  waiting: { opacity: 0.8 },
});
