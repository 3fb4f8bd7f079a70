/*
 * Draws the list of a customer's viewings with its two main tabs, the second row of tabs that
 * belongs to each, and the choice of city. Taps go to the model, which changes the filter and
 * reloads; the observers then redraw from it. One list serves both orders and VR viewings and
 * picks the card by what it currently holds. The drop-down lies over the list, and the call dialog
 * is driven by the agent last offered.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { useModel } from '#/core/screen';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { Icon } from '#/ui/Icon';
import { ListTabs } from '#/ui/list/ListTabs';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { OrderCard, VrCard } from './cards';
import { HouseMangeModel, NEW_HOMES, SECOND_HAND, STATE_CHOICES } from './HouseMange.model';

const MAIN_TABS = [
  { title: '二手房', orderType: SECOND_HAND },
  { title: '新房', orderType: NEW_HOMES },
] as const;

interface Props {
  page: HouseMangeModel;
}

export default observer(function HouseMangeScreen() {
  const page = useModel((visit) => new HouseMangeModel(visit));
  // The cards follow `holdsVrLog` and not the marked tab: while the drop-down is open the tab
  // already says orders, but the rows are still VR viewings and would not fit an `OrderCard`.
  const { paging, holdsVrLog } = page;
  const isNewHome = page.orderType === NEW_HOMES;
  // The drop-down comes after the list inside the body, so it is drawn on top of it and leaves the
  // tabs above free to tap. Model methods go to the cards as bare functions and rely on being
  // bound.
  return (
    <RenderRoot>
      <PageHeader noSplit centerComponent={<MainTabs page={page} />} rightComponent={<City page={page} />} />
      {isNewHome ? <NewHomeTabs page={page} /> : <SecondHandTabs page={page} />}
      <View style={styles.body}>
        <PageList
          {...paging.listProps}
          style={styles.list}
          emptyComponentText="暂无看房记录"
          showFooterComponent={<PagingFooter paging={paging} />}
          renderItem={({ item }) =>
            holdsVrLog ? (
              <VrCard viewing={item} onCall={page.offerCall} />
            ) : (
              <OrderCard order={item} isNewHome={isNewHome} onContact={page.contactAgent} />
            )
          }
        />
        {page.isDropDownOpen && <DropDown page={page} />}
      </View>
      <PlayPhone agent={page.agentToCall} showAgent={page.showAgent} onClose={page.closeCall} />
    </RenderRoot>
  );
});

const MainTabs = observer(function MainTabs({ page }: Props) {
  return (
    <View role="tablist" style={CFlex.row}>
      {MAIN_TABS.map(({ title, orderType }) => (
        <Tap
          key={title}
          role="tab"
          aria-selected={orderType === page.orderType}
          onPress={() => page.chooseMainTab(orderType)}
          style={styles.mainTab}
        >
          <Text style={[styles.mainTitle, orderType === page.orderType && styles.black]}>{title}</Text>
        </Tap>
      ))}
    </View>
  );
});

const City = observer(function City({ page }: Props) {
  return (
    <Tap onPress={() => push('location')} style={styles.city}>
      <Text numberOfLines={1} style={styles.cityName}>
        {page.chosen.city?.city}
      </Text>
      <Icon name="down" size={10} />
    </Tap>
  );
});

const SecondHandTabs = observer(function SecondHandTabs({ page }: Props) {
  // Underline and arrow colour follow the marked tab, which can be ahead of the list's contents
  // while the drop-down is open.
  const { isVrMarked } = page;
  const tab = { style: styles.subTab, nameStyle: styles.subTitle };
  // The arrow is placed over the first tab, beside its name. Its style turns pointer events off,
  // so a tap on it still reaches the tab beneath. Pressing that tab opens the drop-down even when
  // it is already current, whereas the VR tab ignores a second press.
  return (
    <View role="tablist" style={styles.subTabs}>
      <View style={styles.half}>
        <UnderlinedTab name="实地看房" isCurrent={!isVrMarked} onPress={page.openDropDown} {...tab} />
        <Icon
          name={page.isDropDownOpen ? 'caret-up' : 'caret-down'}
          size={10}
          color={isVrMarked ? CColor.CommonDarkGray : CColor.CommonPurple}
          style={styles.arrow}
        />
      </View>
      <View style={styles.half}>
        <UnderlinedTab name="VR看房" isCurrent={isVrMarked} onPress={page.showVrLog} {...tab} />
      </View>
    </View>
  );
});

const NewHomeTabs = observer(function NewHomeTabs({ page }: Props) {
  const tabs = STATE_CHOICES[NEW_HOMES];
  // The tabs want the whole entry, while the model keeps just its value: status 2 leads to '已带看'
  // here. Switching the main tab sets -1, which both lists of choices contain, so an entry is
  // found after each switch.
  const current = tabs.find(({ value }) => value === page.status);
  return current && <ListTabs tabs={tabs} current={current} onChoose={({ value }) => page.chooseState(value)} />;
});

const DropDown = observer(function DropDown({ page }: Props) {
  // Two ways out: a choice sets the state and resets, the shade resets with the state as it was.
  // Either closes the overlay and reloads, and if the VR log was listed, this is the moment when
  // orders take its place.
  return (
    <View style={StyleSheet.absoluteFill}>
      <View role="radiogroup" style={styles.choices}>
        {STATE_CHOICES[SECOND_HAND].map(({ title, value }) => (
          <Tap
            key={title}
            role="radio"
            aria-checked={value === page.status}
            feedback="shade"
            onPress={() => page.chooseState(value)}
            style={styles.choice}
          >
            <Text style={[styles.subTitle, value === page.status && styles.purple]}>{title}</Text>
          </Tap>
        ))}
      </View>
      <Tap label="收起" feedback="none" onPress={page.reset} style={styles.shade} />
    </View>
  );
});

/**
 * `shade` takes the height that `choices` leaves over, so the whole rest of the list area closes
 * the drop-down.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  list: { backgroundColor: CColor.CommonBackground },
  mainTab: { ...CFlex.cc, height: 50, paddingHorizontal: 14 },
  mainTitle: { fontSize: 17, color: CColor.CommonDarkGray },
  black: { fontWeight: 'bold', color: CColor.CommonDarkBlack },
  city: { ...CFlex.row, ...CFlex.ec, gap: 3, width: 70, height: 50, paddingRight: 10 },
  cityName: { flexShrink: 1, fontSize: 13, color: CColor.CommonBlack },
  subTabs: { ...CFlex.row, ...CStyle.border_bottom },
  half: { flex: 1 },
  subTab: { paddingHorizontal: 0 },
  subTitle: { fontSize: 15, color: CColor.CommonGeneralGray },
  arrow: { position: 'absolute', top: 18, left: '50%', marginLeft: 34, pointerEvents: 'none' },
  choices: { backgroundColor: CColor.CommonWhite },
  choice: { ...CFlex.cs, ...CStyle.border_bottom, height: 48, paddingHorizontal: 24 },
  purple: { fontWeight: 'bold', color: CColor.CommonPurple },
  shade: { flex: 1, backgroundColor: 'rgba(0,0,0,0.4)' },
});
