/*
 * Draws the page of one house type: pictures, key figures, a two-tab reading, location and project
 * facts. The page component builds the model and reads both loaded records from it. Once both are
 * there it passes the house type to the blocks below, and the project information to those that
 * need it. Presses travel the other way, into model methods such as dial and consult, or on to
 * another screen. The flags in sheets are shared: the header button and the discount row raise
 * them through updateState, and the overlays of the page component read them.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { iosWechat } from '#/platform/device';
import { companion } from '#/services/herAgents';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { Block, BlockButton, BlockTitle, Divider, Fact, KeyFigures } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import { DetailPage } from '#/ui/detail/DetailPage';
import { DisclaimTip } from '#/ui/detail/DisclaimTip';
import { HouseImageSwiper } from '#/ui/detail/media/HouseImageSwiper';
import { ShareButton } from '#/ui/detail/sections/HeaderButtons';
import { roomLayout } from '#/ui/estate/houseTypeTexts';
import { Icon } from '#/ui/Icon';
import { RenderMapView } from '#/ui/map/RenderMapView';
import { DownPayment } from '#/ui/order/DownPayment';
import { Picture } from '#/ui/Picture';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { Price } from '#/ui/row/Price';
import { joined, NO_DATA } from '#/ui/row/wording';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { FactRow, factRow } from '../FactRow';
import { aboutLayout, aboutLoan } from '../project/questions';
import { projectFacts, timeLeft } from './houseTypeFacts';
import { StateChip } from './houseTypeParts';
import { NewHouseTypeDetailModel } from './NewHouseTypeDetail.model';

const HOUSE_TYPE_TRADE = 4;
const HOUSE_TYPE_ORDER = 2;
const HOUSE_TYPE_PICTURES = 99;
/**
 * The order here is the order of the tabs, and Reading keeps an index into it. With "as const"
 * each field stays a literal property name, so houseType[field] is checked against the record; a
 * plain string would not type-check as a key.
 */
const READINGS = [
  { title: '介绍', field: 'parsingAdvantage' },
  { title: '空间信息', field: 'introduction' },
] as const;

/**
 * Blocks get both records as present, because the page component mounts them only after it has
 * tested the two. What lies inside the information may still be absent, so realHouseEstateVo keeps
 * its optional access.
 */
interface BlockProps {
  page: NewHouseTypeDetailModel;
  houseType: EstateHouseType;
  information: EstateFormInfo;
}

/**
 * As an observer it draws again when a loader, the agent, a sheet flag or the countdown read here
 * changes. The parts wait for different data: the agent bar for an agent, the badge for a
 * countdown above 0, the blocks for both records.
 */
export default observer(function NewHouseTypeDetail(params: RouteParams['newHouseTypeDetail']) {
  const page = useModel((visit) => new NewHouseTypeDetailModel(visit, params));
  // updateState is taken off the model and called on its own, and retry, dial and the two share
  // methods are passed as bare handlers. They must therefore keep working without the model in
  // front of the call.
  const { agent, failure, sheets, updateState } = page;
  const houseType = page.houseType.value;
  const information = page.information.value;
  // The information can be an empty record, which still counts as loaded. The blocks are then
  // drawn without a project: the address is blank and the project block gets no press handler for
  // its link.
  const project = information?.realHouseEstateVo;
  // The project's own city wins over the one the route brought. The operator is || and not ??, so
  // an empty code falls through too: a project with '' on a route with '156510100' gives
  // '156510100'.
  const cityCode = project?.cityCode || params.cityCode || '';

  // The countdown is compared with 0 instead of being used bare, since React Native would try to
  // draw the number 0 itself outside a Text. The down payment sheet is mounted only for a house
  // type with an online order configuration, and gets the project's nameAgent before its name.
  return (
    <DetailPage
      title="户型详情"
      placeholder={failure && <LoadFailure failure={failure} onRetry={page.retry} />}
      buttons={iosWechat && <ShareButton onPress={() => updateState({ showShare: true })} />}
      bar={
        agent && (
          <DetailAgentBar agent={agent} houseGuid={project?.guid} tradeType={HOUSE_TYPE_TRADE} cardFor={page.cardFor} />
        )
      }
      overlays={
        <>
          {page.countdown > 0 && <CountdownBadge seconds={page.countdown} cityCode={project?.cityCode} />}
          <ShareModal
            show={sheets.showShare}
            about={page.about}
            shareWechat={page.shareWechat}
            shareTimeLine={page.shareTimeLine}
            closeModal={() => updateState({ showShare: false })}
          />
          {houseType?.onlineOrderConfigVo && (
            <DownPayment
              show={sheets.showActivityHouse}
              data={{ ...houseType, estateName: project?.nameAgent || project?.name }}
              orderType={HOUSE_TYPE_ORDER}
              cityCode={cityCode}
              agent={agent}
              updateState={updateState}
            />
          )}
        </>
      }
    >
      {houseType && information && (
        <>
          <HouseImageSwiper
            media={page.media}
            data={{ guid: houseType.guid }}
            height={300}
            showsPlans
            strip={null}
            tagMap={{ 4: '视频' }}
            onPressPicture={() =>
              push('imageListViewer', { guid: houseType.guid, cityCode, type: HOUSE_TYPE_PICTURES })
            }
            enterVR={() => push('myWebView', { url: houseType.vrUrl, type: 1 })}
            enterVideoList={() => push('videoPlayScreen', { videoUrl: houseType.videoUrl })}
          />
          <Summary page={page} houseType={houseType} information={information} />
          <Reading page={page} houseType={houseType} />
          <Block>
            <BlockTitle title="位置及周边配套" style={styles.closeTitle} />
            <Fact label="位置：" value={project?.address ?? ''} style={factRow} />
            <FactRow label="配套：" value="咨询具体位置和周边设施情况" isLink onPress={page.dial}>
              <Icon name="phone" color={CColor.CommonPurple} />
            </FactRow>
            <RenderMapView latitude={project?.lat} longitude={project?.lng} data={project} style={styles.map} />
          </Block>
          <Block>
            <BlockTitle
              title="楼盘信息"
              more="查看更多"
              onPress={
                project && (() => push('newEstateDetail', { estateGuid: project.guid, cityCode, ...companion() }))
              }
            />
            {projectFacts(information, houseType).map(([label, value]) => (
              <Fact key={label} label={label} value={value} />
            ))}
          </Block>
          <DisclaimTip />
        </>
      )}
    </DetailPage>
  );
});

/**
 * Being an observer of its own, it follows the offer, the phone and the agent of the model without
 * relying on a redraw of the whole page. The discount row merely sets showActivityHouse; the sheet
 * itself hangs in the overlays of the page component.
 */
const Summary = observer(function Summary({ page, houseType, information }: BlockProps) {
  // The loan row needs somebody to answer, so a phone or an agent is enough. The double negation
  // matters: an empty phone with no agent would otherwise leave a bare string inside a View, which
  // React Native rejects.
  return (
    <Block style={styles.summary}>
      <View style={styles.head}>
        <Text role="heading" style={styles.name}>
          {roomLayout(houseType, '0')}
        </Text>
        <StateChip text={houseType.sellStateDesc} look="purple" />
        <View style={styles.price}>
          <Price prefix="约" amount={houseType.price} unit="万/套" otherwise={NO_DATA} size={20} />
        </View>
      </View>
      <KeyFigures
        figures={[
          [houseType.propertyTypeDesc ?? '', '用途'],
          [`${houseType.buildingArea ?? ''}m²`, '建筑面积'],
          [houseType.orientationDesc ?? '', '朝向'],
        ]}
      />
      <Divider style={styles.divider} />
      <Fact label="地  址：" value={information.realHouseEstateVo?.address ?? ''} style={factRow} />
      {page.earnestOffer && (
        <FactRow
          label="优惠："
          value={joined(' ', '优惠订购', page.earnestOffer.activitySlogan)}
          isLink
          onPress={() => page.updateState({ showActivityHouse: true })}
        />
      )}
      {!!(page.phone || page.agent) && (
        <FactRow label="首付预算：" value="一键咨询首付及贷款明细" isLink onPress={() => page.consult(aboutLoan)} />
      )}
    </Block>
  );
});

/**
 * The chosen tab is local state, as nothing outside this block depends on it. The project
 * information is left out of the props because no text here comes from it.
 */
const Reading = observer(function Reading({ page, houseType }: Omit<BlockProps, 'information'>) {
  const [chosen, setChosen] = useState(0);
  // Index 0 selects parsingAdvantage and 1 selects introduction. An index beyond the list falls
  // back to the first entry, so the destructuring has an object to work on.
  const { field } = READINGS[chosen] ?? READINGS[0];
  // Both texts are already in the house type, so changing tabs sends no request. The button asks
  // for an agent, unlike the loan row in Summary, which is content with a phone.
  return (
    <Block>
      <BlockTitle title="户型解读" />
      <BlockTabs titles={READINGS.map(({ title }) => title)} chosen={chosen} onChoose={setChosen} />
      <Text style={styles.reading}>{houseType[field]}</Text>
      {page.agent && <BlockButton text="咨询房屋功能等多种信息" onPress={() => page.consult(aboutLayout)} />}
    </Block>
  );
});

/**
 * Takes plain numbers and strings, so it needs no observer: the page component reads the countdown
 * and passes down each new value.
 */
function CountdownBadge({ seconds, cityCode }: { seconds: number; cityCode?: string }) {
  // Days hide the hours: 93,600 seconds are 26 hours, and the badge names 1 day. During the last
  // hour the text is empty and the picture stands alone.
  const text = timeLeft(seconds);
  return (
    <Tap
      label={`限时抢房 ${text}`}
      onPress={() => push('estateOrderList', { cityCode, ...companion() })}
      style={styles.badge}
    >
      <Picture source={`${IMAGE_ICON_URL}/app_iocn_estate_qiang.png`} style={styles.badgePicture} />
      {!!text && <Text style={styles.timeLeft}>{text}</Text>}
    </Tap>
  );
}

/**
 * The reading keeps a minimum height of 44, two lines of 22, so a short or missing text does not
 * collapse the block. The automatic left margin pushes the price to the far end of its row.
 */
const styles = StyleSheet.create({
  summary: { marginTop: 10, paddingBottom: 8 },
  head: { ...CFlex.row, ...CFlex.sc, gap: 8, marginBottom: 16 },
  name: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  price: { marginLeft: 'auto' },
  divider: { marginBottom: 6 },
  reading: { minHeight: 44, marginVertical: 8, fontSize: 14, lineHeight: 22, color: CColor.CommonBlack },
  closeTitle: { marginBottom: 4 },
  map: { height: 210, marginTop: 8, borderRadius: 6 },
  badge: { position: 'absolute', top: 120, right: 8, alignItems: 'center' },
  badgePicture: { width: 64, height: 70 },
  timeLeft: {
    overflow: 'hidden',
    paddingHorizontal: 6,
    borderRadius: 8,
    fontSize: 10,
    lineHeight: 16,
    color: CColor.CommonRed,
    backgroundColor: '#FFF1EE',
  },
});
