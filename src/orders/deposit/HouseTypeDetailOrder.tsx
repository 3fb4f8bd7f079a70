/*
 * Draws the page on which a customer reserves a home of one house type: pictures, facts, prices
 * and the activity's terms, with an order bar below. All state lives in the model, and the screen
 * turns it into slots of DetailPage: a failure placeholder, the bar, the overlays and the content.
 * Taps go back to the model or its order, which change the state that the observers here read.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { DepositActivity } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DetailPage } from '#/ui/detail/DetailPage';
import { HouseImageSwiper } from '#/ui/detail/media/HouseImageSwiper';
import { roomLayout } from '#/ui/estate/houseTypeTexts';
import { Picture } from '#/ui/Picture';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { Chip, readTags } from '#/ui/row/tags';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ContactButton } from './ContactButton';
import { HouseTypeDetailOrderModel } from './HouseTypeDetailOrder.model';
import { OrderBar, RoomSheet } from './OrderBar';

const VIDEO_TAB = { 4: '视频' };
/**
 * Compared with the whole tag text; a chip that matches is drawn white on red to stand out from
 * the others.
 */
const VR_TAG = 'VR看房';

export default observer(function HouseTypeDetailOrderScreen(params: RouteParams['houseTypeDetailOrder']) {
  const page = useModel((visit) => new HouseTypeDetailOrderModel(visit, params));
  const { houseType, order, contact } = page;
  // Calling show without an argument clears the overlay. One field holds either the share sheet or
  // the picture viewer, so the two can't be open together.
  const closeOverlay = () => page.show();
  // The order's stage decides what surrounds the content. The bar disappears once the stage is
  // paid, and the contact button gives way while the form is open. The content waits for isLoaded,
  // but the bar and the room sheet don't, so they must cope with an activity that has not arrived.
  // The placeholder is filled only on a failure, where its retry leads back to the model.
  return (
    <DetailPage
      title="户型下定"
      placeholder={page.failure && <LoadFailure failure={page.failure} onRetry={page.retry} />}
      buttons={
        <HeaderButton label="分享" icon="share-alt" color={CColor.CommonBlack} onPress={() => page.show('share')} />
      }
      bar={order.stage !== 'paid' && <OrderBar page={page} />}
      overlays={
        <>
          {contact && order.stage !== 'form' && <ContactButton contact={contact} />}
          <RoomSheet order={order} />
          <ShareModal
            show={page.overlay === 'share'}
            about={page.project}
            shareWechat={page.shareWechat}
            shareTimeLine={page.shareTimeLine}
            closeModal={closeOverlay}
          />
          <ModalFrame
            label="户型图"
            visible={page.overlay === 'viewer'}
            rise={0}
            onDismiss={closeOverlay}
            onBackKey={closeOverlay}
          >
            <Tap label="关闭" feedback="none" onPress={closeOverlay} style={styles.viewer}>
              <Picture source={page.cover} style={styles.fill} />
            </Tap>
          </ModalFrame>
        </>
      }
    >
      {page.isLoaded && (
        <>
          <HouseImageSwiper
            media={page.media}
            data={{}}
            height={300}
            showsPlans
            entranceSize={70}
            strip={null}
            tagMap={VIDEO_TAB}
            onPressPicture={() => page.show('viewer')}
            enterVR={() => push('myWebView', { url: houseType.vrUrl, type: 1 })}
            enterVideoList={() => push('videoPlayScreen', { videoUrl: houseType.videoUrl })}
          />
          <HouseTypeFacts page={page} />
          <Activity activity={order.activity.value} />
        </>
      )}
    </DetailPage>
  );
});

/**
 * Observes for itself, since the project and the contact's details can arrive after the page is
 * first shown; the address row and the down payment row then appear without redrawing the
 * pictures. The second of them requires a contact that can be phoned or written to.
 */
const HouseTypeFacts = observer(function HouseTypeFacts({ page }: { page: HouseTypeDetailOrderModel }) {
  const { tag, propertyTypeDesc, buildingArea, orientationDesc } = page.houseType;
  // Both prices come from the activity and not from the house type, so they match the deposit
  // offer.
  const { originalPrice, activityTotalPrice } = page.order.activity.value ?? {};
  // The keys double as labels, and their order here is the order on screen. A missing area shows
  // as a bare m², while a missing text leaves the value empty.
  const tiles = { 用途: propertyTypeDesc, 面积: `${buildingArea ?? ''}m²`, 朝向: orientationDesc };
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{roomLayout(page.houseType, '')}</Text>
      <View style={styles.prices}>
        <Text style={styles.oldPrice}>{`原价 ${originalPrice ?? ''} 万`}</Text>
        <Text style={styles.price}>{`活动价 ${activityTotalPrice ?? ''} 万`}</Text>
      </View>
      <View style={[CFlex.row, CFlex.warp]}>
        {readTags(tag).map((text) => (
          <Chip key={text} text={text} style={text === VR_TAG && [styles.redChip, styles.white]} />
        ))}
      </View>
      <View style={styles.tiles}>
        {Object.entries(tiles).map(([label, value]) => (
          <View key={label} style={styles.tile}>
            <Text style={styles.tileValue}>{value}</Text>
            <Text style={styles.small}>{label}</Text>
          </View>
        ))}
      </View>
      {!!page.project.address && (
        <View style={CFlex.row}>
          <Text style={styles.label}>{'地  址：'}</Text>
          <Text style={styles.text}>{page.project.address}</Text>
        </View>
      )}
      {page.contact?.isReachable && (
        <Tap hitSlop={10} onPress={page.contact.askAboutDownPayment} style={CFlex.row}>
          <Text style={styles.label}>首付预算：</Text>
          <Text style={[styles.text, styles.link]}>一键咨询首付及贷款明细</Text>
        </Tap>
      )}
    </View>
  );
});

function Activity({ activity }: { activity: DepositActivity | undefined }) {
  // The screen draws this only when the activity has loaded; the check narrows the type, and
  // nothing is drawn if the value is ever absent.
  if (!activity) return null;
  return (
    <View style={styles.block}>
      <Text style={styles.heading}>{activity.title}</Text>
      <Text style={styles.tips}>{activity.tips}</Text>
      <Text style={styles.small}>{activity.description}</Text>
    </View>
  );
}

/**
 * The value of a tile has a minHeight of 22, equal to its lineHeight, so an empty value still
 * takes up one line and the labels below stay level. The tiles are pulled up by 4, which turns the
 * block's gap of 10 into 6 above them. The viewer and the picture in it both use flex 1, so the
 * surface that closes on a tap fills its frame.
 */
const styles = StyleSheet.create({
  viewer: { flex: 1, backgroundColor: CColor.CommonDarkBlack },
  fill: { flex: 1 },
  block: { gap: 10, marginBottom: 10, padding: 15, backgroundColor: CColor.CommonWhite },
  title: { ...CStyle.weightFont, fontSize: 22 },
  prices: { ...CFlex.row, alignItems: 'baseline', gap: 12 },
  oldPrice: { fontSize: 13, textDecorationLine: 'line-through', color: CColor.CommonDarkGray },
  price: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonRed },
  redChip: { backgroundColor: CColor.CommonRed },
  white: { color: CColor.CommonWhite },
  tiles: { ...CFlex.row, marginTop: -4, paddingVertical: 12, borderRadius: 8, backgroundColor: CColor.PaleGray },
  tile: { flex: 1, alignItems: 'center', gap: 2 },
  tileValue: { ...CStyle.weightFont, fontSize: 16, lineHeight: 22, minHeight: 22 },
  label: { fontSize: 14, lineHeight: 20, color: CColor.CommonDarkGray },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: CColor.CommonBlack },
  link: { color: CColor.CommonPurple },
  heading: { ...CStyle.weightFont, fontSize: 18 },
  tips: { fontSize: 15, color: CColor.CommonRed },
  small: { fontSize: 12, lineHeight: 19, color: CColor.CommonDarkGray },
});
