/*
 * Draws the listing page from one model: pictures, two blocks of facts and the buttons that the
 * mode allows. Taps and typing call the model, and its changes come back as a new render because
 * the component is an observer. The content needs both a loaded listing and a record; without the
 * record a skeleton stands in. The phone sheet lies outside that part, so it can open for an
 * expired listing that has left the page without a record.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { RecommedAgent } from '#/ui/agent/ownerKit';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { Button } from '#/ui/Button';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { LoadDetail } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { ButtonBar } from '../parts/ButtonBar';
import { FloatingAgent } from '../parts/FloatingAgent';
import { OwnerPage } from '../parts/OwnerPage';
import { HouseDetailEditModel } from './HouseDetailEdit.model';
import { LowerFacts, MainFacts } from './ListingFacts';
import { ListingPictures } from './ListingPictures';
import { SelfRecommendation } from './SelfRecommendation';

/** The keyboard needs this long to take its room. */
const SCROLLS_AFTER_MS = 200;

export default observer(function HouseDetailEditScreen(params: RouteParams['houseDetailEdit']) {
  // The visit is handed out beside the model, because the scroll timer below needs it too.
  const { page, visit } = useModel((visit) => ({ page: new HouseDetailEditModel(visit, params), visit }));
  const scroller = useRef<ScrollView>(null);
  const { record, mode } = page;
  const agent = page.agent.value;
  // Scrolling at once would aim at the page's end before the keyboard has made the page shorter.
  // The scroller may be gone when the timer fires, hence the optional call.
  const showEnd = () => visit.after(SCROLLS_AFTER_MS, () => scroller.current?.scrollToEnd());
  // Both blocks take the same props, so one element below serves either. When the task changes,
  // React mounts the other component afresh and local state of the former is lost.
  const Lower = mode.task === 'recommendation' ? SelfRecommendation : LowerFacts;

  return (
    <OwnerPage title="房源详情" onBack={page.goBack}>
      <WhenLoaded record={page.listing} waiting={<LoadDetail />} none={null}>
        {() =>
          record ? (
            <>
              <AboveKeyboard>
                <FieldScrollView ref={scroller}>
                  <ListingPictures record={record} />
                  <View style={styles.facts}>
                    <MainFacts page={page} record={record} />
                    <Lower page={page} record={record} onFocus={showEnd} />
                  </View>
                </FieldScrollView>
              </AboveKeyboard>
              {mode.isFixed && <Text style={styles.fixed}>房源信息仅能编辑一次，如需再修改，请联系您的经纪人</Text>}
              {mode.showsAgentCard && <RecommedAgent agent={agent ?? {}} />}
              <ButtonBar>
                {mode.edit && <Button pale text="编辑信息" onPress={page.toggleEdit} />}
                {mode.confirmText && <Button text={mode.confirmText} onPress={page.confirm} />}
              </ButtonBar>
              {mode.floatsAgent && <FloatingAgent agent={agent} />}
            </>
          ) : (
            <LoadDetail />
          )
        }
      </WhenLoaded>
      <PlayPhone agent={agent} showAgent={page.showsExpiryContact} onClose={page.close} />
    </OwnerPage>
  );
});

const styles = StyleSheet.create({
  facts: { padding: 15, paddingBottom: 24 },
  fixed: { padding: 10, fontSize: 13, textAlign: 'center', color: CColor.CommonGeneralGray },
});
