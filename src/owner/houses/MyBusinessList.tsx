/*
 * Shows the owner's houses by tab, with the steps to list one where a tab is empty and a popup
 * about coins when the model calls for it. The model filters the loaded houses by the current tab,
 * and `services` turns each into the props of its card and feeds the sheets. The list calls
 * `renderRow` outside this component's tracked render, so each row has an `Observer` of its own to
 * follow the model. Keying the list by tab mounts a new one on each change, which resets its
 * scroll position and refresh state.
 */
import { Observer, observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { RENT } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { companion } from '#/services/herAgents';
import { platformName } from '#/services/text/companyTexts';
import { Button } from '#/ui/Button';
import { OwnerHouseItem } from '#/ui/house/ownerKit';
import { Icon } from '#/ui/Icon';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { Picture } from '#/ui/Picture';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { TAKEN_DOWN } from '../ownHouses';
import { OwnerPage } from '../parts/OwnerPage';
import { type Step, Steps } from '../parts/Steps';
import { AllRewarded, DownHouses } from './DownHouses';
import { HouseList } from './HouseList';
import { HouseSheets } from './HouseSheets';
import { MyBusinessListModel } from './MyBusinessList.model';
import { NoHouse } from './NoHouse';

/**
 * Each pair is a caption and the file name of its picture, in the order in which the steps are
 * shown.
 */
const STEPS: Step[] = [
  ['线上发布', 'app_release_sell_house.png'],
  ['电话核实', 'app_release_mobile.png'],
  ['房源上架', 'app_release_verify.png'],
];

/**
 * `companion()` is called at the press, so the detail page gets what holds then, not what held
 * when the row was drawn.
 */
const enterDetail = ({ guid, tradeType }: OwnerHouse) => push('houseDetail', { guid, tradeType, ...companion() });

export default observer(function MyBusinessListScreen(params: RouteParams['myBusinessList']) {
  const page = useModel((visit) => new MyBusinessListModel(visit, params));
  // Follows the tab and not the single house, which works because the taken-down tab holds only
  // houses with a `status` and the other tabs none.
  const itemMode = page.tab === TAKEN_DOWN ? 2 : 1;
  return (
    <OwnerPage title="我是业主" ground={CColor.CommonBackground}>
      <View role="tablist" style={styles.tabs}>
        {page.tabs.map(({ title, tradeType }) => (
          <UnderlinedTab
            key={tradeType}
            name={title}
            isCurrent={tradeType === page.tab}
            onPress={() => page.chooseTab(tradeType)}
            style={styles.half}
          />
        ))}
      </View>
      <HouseList
        key={page.tab}
        rows={page.houses}
        renderRow={(house) => (
          <Observer>
            {() => <OwnerHouseItem {...page.services.cardOf(house)} type={itemMode} enterDetail={enterDetail} />}
          </Observer>
        )}
        onRefresh={page.loader.reload}
        record={page.loader}
        empty={<Invitation page={page} />}
      />
      <HouseSheets services={page.services} />
      <BottomModal
        label="完善房源领津贴"
        show={page.showsCoinTip}
        style={styles.tip}
        positionStyle={CFlex.cc}
        onRequestClose={page.dismissCoinTip}
        onCloseInnerModal={page.dismissCoinTip}
        renderContent={
          <>
            <Tap label="去领津贴" onPress={page.openCoinCentre}>
              <Picture source={`${IMAGE_OTHER_URL}/my_owner_house_coin_tip.png`} style={styles.tipPicture} />
            </Tap>
            <Tap label="关闭" hitSlop={8} onPress={page.dismissCoinTip}>
              <Icon name="close-circle" size={30} color={CColor.CommonWhite} />
            </Tap>
          </>
        }
      />
    </OwnerPage>
  );
});

/**
 * Covers four cases in order. If all houses of the tab are rewarded, that is said alone. If some
 * of its kind are taken down, the button switches to their tab in place and pushes no page. If she
 * has no house at all, the hint says so. If her only house is for rent and she looks at the sale
 * tab, neither text applies and just the buttons and steps remain.
 */
const Invitation = observer(function Invitation({ page }: { page: MyBusinessListModel }) {
  // Comes first because this case leaves out the buttons for listing another house.
  if (page.areAllRewarded) return <AllRewarded />;
  return (
    <NoHouse>
      {page.hasDownHouses ? (
        <DownHouses onOpen={() => page.chooseTab(TAKEN_DOWN)} />
      ) : (
        !page.loader.value?.all.length && <Text style={styles.hint}>{`您还没有在${platformName()}委托房源哦`}</Text>
      )}
      <View style={styles.buttons}>
        <Button text="去卖房" onPress={() => push('releaseHouse', {})} style={styles.half} />
        <Button
          text="去出租"
          onPress={() => push('releaseHouse', { tradeType: RENT })}
          style={[styles.half, styles.rent]}
        />
      </View>
      <View style={styles.rule}>
        <View style={styles.line} />
        <Text style={styles.hint}>房源发布流程</Text>
        <View style={styles.line} />
      </View>
      <Steps steps={STEPS} arrows />
    </NoHouse>
  );
});

/**
 * `half` is an equal share of the row, not a fixed half: two buttons take a half each, three tabs
 * a third each.
 */
const styles = StyleSheet.create({
  tabs: { ...CFlex.row, backgroundColor: CColor.CommonWhite },
  half: { flex: 1 },
  hint: { fontSize: 13, textAlign: 'center', color: CColor.CommonDarkGray },
  buttons: { ...CFlex.row, marginTop: 10, gap: 14 },
  rent: { backgroundColor: CColor.CommonOrgin },
  rule: { ...CFlex.row, ...CFlex.sc, marginTop: 26, gap: 12 },
  line: { flex: 1, height: 1, backgroundColor: '#E2E2E6' },
  tip: { alignItems: 'center', gap: 20 },
  tipPicture: { width: 250, height: 305 },
});
