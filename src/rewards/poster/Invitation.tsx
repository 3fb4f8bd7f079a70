/*
 * Shows the customer's promotion code on a card over a tall poster, with ways to copy it, to save
 * the download code and to go on to entering a friend's code. Code and award are read from the
 * model, which also does the copying and inviting, while the download picture is saved from here
 * directly. The invite button is handed over as pinned content, so it stays in place while the
 * poster scrolls.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { downLoadImageToLocal } from '#/services/files/media';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { PosterHouseModel } from './PosterHouse.model';
import { PosterPage } from './PosterPage';

const HEIGHT = 1110;
/**
 * The same address is shown and saved, so the customer keeps exactly the picture on the card.
 */
const DOWNLOAD_CODE = `${IMAGE_ICON_URL}/app_down_qr_code.png`;
/**
 * A function and not a constant, so the app's name is read at each render and the clause about the
 * allowance can come and go with the award.
 */
const method = (isPaid: boolean) =>
  `方法：邀请的好友下载${nimStore.appName}APP，在注册时填写推广码，或在“我的 - 我的推广码”录入好友推广码${isPaid ? '，完成邀请任务即获奖福利津贴' : ''}`;

/**
 * The wrapper drops the press event, so the download receives nothing but the address.
 */
const saveDownloadCode = () => downLoadImageToLocal(DOWNLOAD_CODE);

/** The customer's own promotion code, and the ways to hand it to a friend. */
export const Invitation = observer(function Invitation({ page }: { page: PosterHouseModel }) {
  const invite = (
    <View style={styles.pinned}>
      <Tap onPress={page.invite} style={styles.invite}>
        <Ground name="poster_footer_weachet_bg.png" />
        <Text style={styles.inviteText}>微信邀请</Text>
      </Tap>
      <SafeBottom />
    </View>
  );
  // Banner and method follow the same award: with 5 the banner promises 5元, with 0 it only invites
  // and the method loses its last clause. The tasks behind the award arrive after opening, so both
  // texts may change on screen. The link at the end opens this same route with type 2, the page
  // for a friend's code.
  return (
    <PosterPage poster={`${IMAGE_OTHER_URL}/app_invitation_bg.png`} height={HEIGHT} pinned={invite}>
      <View style={styles.card}>
        <Ground name="poster_center_down_bg_1.png" />
        <View style={styles.banner}>
          <Ground name="poster_center_title_bg.png" />
          <Text style={styles.award}>
            {page.invitationAward ? `邀请好友得${page.invitationAward}元福利津贴` : '邀请好友一起找房'}
          </Text>
        </View>
        <Text style={styles.method}>{method(page.invitationAward > 0)}</Text>
        <View style={styles.codeRow}>
          <Text selectable style={styles.code}>
            {page.ownCode}
          </Text>
          <Tap onPress={page.copyCode} style={styles.copy}>
            <Text style={styles.copyText}>复制推广码</Text>
          </Tap>
        </View>
        <Tap label="保存下载二维码" onPress={saveDownloadCode} onLongPress={saveDownloadCode}>
          <Picture source={DOWNLOAD_CODE} style={styles.downloadCode} />
        </Tap>
        <Text style={styles.hint}>长按图片即可保存</Text>
        <Tap hitSlop={10} onPress={() => push('posterHouse', { type: 2 })}>
          <Text style={styles.friendsCode}>{'录入好友推广码>'}</Text>
        </Tap>
      </View>
    </PosterPage>
  );
});

/**
 * Fills its parent without taking space in the layout. It must be the first child, since later
 * siblings are drawn over it.
 */
function Ground({ name }: { name: string }) {
  return <Picture source={`${IMAGE_OTHER_URL}/${name}`} fit="fill" style={StyleSheet.absoluteFill} />;
}

const BROWN = '#6B4514';

/**
 * 348 of 1110 puts the card about 31.4% down the poster at whatever scale. The code's line height
 * of 44 is the row's 46 less its two borders of 1, which centres the line.
 */
const styles = StyleSheet.create({
  card: {
    ...CFlex.sb,
    position: 'absolute',
    top: `${(348 / HEIGHT) * 100}%`,
    left: 12,
    right: 12,
    height: 500,
    padding: 22,
  },
  banner: { ...CFlex.cc, width: 260, height: 40 },
  award: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonWhite },
  method: { fontSize: 14, lineHeight: 22, color: BROWN },
  codeRow: {
    ...CFlex.row,
    alignSelf: 'stretch',
    height: 46,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: CColor.CommonOrginRed,
    backgroundColor: CColor.CommonWhite,
  },
  code: { flex: 1, fontSize: 22, lineHeight: 44, fontWeight: 'bold', textAlign: 'center', color: BROWN },
  copy: { ...CFlex.cc, width: 112, backgroundColor: CColor.CommonOrginRed },
  copyText: { fontSize: 15, fontWeight: '500', color: CColor.CommonWhite },
  downloadCode: { width: 140, height: 140 },
  friendsCode: { fontSize: 14, fontWeight: '500', color: BROWN },
  hint: { fontSize: 12, color: CColor.CommonDarkGray },
  pinned: { position: 'absolute', bottom: 15, left: 38, right: 37 },
  invite: { ...CFlex.cc, height: 45 },
  inviteText: { fontSize: 17, fontWeight: 'bold', color: BROWN },
});
