/*
 * Builds the table of small pictures by file name, partly from loops and partly from entries
 * written out one by one. Families that follow a pattern, such as avatars, ratings, furnishings
 * and scanner samples, are first made as rows of name and picture, then turned into an object and
 * spread at the head of ICONS. An entry written out below the spread would replace a generated one
 * of the same name. These rows are made when the module loads, so their constants must stand above
 * ICONS. The drawing of scenes and animations waits until a picture is called with an origin,
 * which matters to the download code, as its content depends on that origin.
 */
import { toQR } from 'toqr';
import { codePicture, SAMPLE_CODES } from '../../seed/content/sampleCodes';
import { portrait } from '../drawing/faces';
import {
  arrow,
  disc,
  emptyChoice,
  greyed,
  icon,
  illustration,
  label,
  logo,
  medal,
  paleDisc,
  plainMark,
  solidDisc,
  strokes,
  tick,
} from '../drawing/icons';
import {
  ACCENT,
  animation,
  BROWN,
  box,
  circle,
  GOLD,
  GREEN,
  GREY,
  INK,
  line,
  moved,
  ORANGE,
  outline,
  PALE,
  type Picture,
  RED,
  rich,
  scene,
  WHITE,
  words,
} from '../drawing/svg';

/**
 * Names count from 01 while portraits count from 0: i = 0 gives app_avatar_01.png with a male
 * face, i = 1 gives app_avatar_02.png with a female one, and i = 20 ends the row at
 * app_avatar_21.png. The padding keeps two digits, so 9 becomes 09. The two mini_avatr pictures
 * further down use portraits 31 and 32, outside this range, so they repeat no number from here.
 */
const AVATARS = Array.from({ length: 21 }, (_, i) => [
  `app_avatar_${String(i + 1).padStart(2, '0')}.png`,
  portrait(i, i % 2 ? 'female' : 'male'),
]);

/**
 * Each rating yields two files from one face: the plain name is the greyed form and the "_choose"
 * name the coloured one. For example, commonly gives app_icon_evaluate_commonly.png and
 * app_icon_evaluate_commonly_choose.png, both from neutral-face. The keys go into the file names
 * unchanged, so they can't be respelled without changing the address.
 */
const RATINGS = Object.entries({
  difference: 'pouting-face',
  not_good: 'slightly-frowning-face',
  commonly: 'neutral-face',
  satisfied: 'smiling-face-with-smiling-eyes',
  very_satisfied: 'smiling-face-with-heart-eyes',
}).flatMap(([rating, face]) => [
  [`app_icon_evaluate_${rating}.png`, greyed(face)],
  [`app_icon_evaluate_${rating}_choose.png`, illustration(face)],
]);

/**
 * Takes the name now and the colour later, so that the table below can hold one drawing function
 * per thing and call it twice. outlined('bed')(INK) comes to icon('bed-line', INK).
 */
const outlined = (name: string) => (color: string) => icon(`${name}-line`, color);

/**
 * Each thing becomes a pair: the plain name in dark ink and the "_un" name in pale grey, so
 * jiaju_bed gives app_rentHouse_jiaju_bed.png and app_rentHouse_jiaju_bed_un.png. A value must be
 * a function from colour to picture, whether it comes from outlined or is written out as strokes.
 * The prefix jiaju_ belongs to the key and is not added by the loop, so the last two things get
 * names without it.
 */
const FURNISHINGS = Object.entries({
  jiaju_airConditioner: outlined('air-condition-open'),
  jiaju_bed: outlined('bed'),
  jiaju_washer: outlined('wash-machine'),
  jiaju_calorifier: outlined('shower'),
  jiaju_fuelGas: outlined('fire'),
  jiaju_lock: outlined('lock'),
  jiaju_refrigerator: outlined('fridge'),
  jiaju_closet: outlined('wardrobe'),
  jiaju_TV: outlined('tv-2'),
  jiaju_wifi: outlined('wifi'),
  // A low table, symmetrical about x = 12: a top from (2, 8) to (22, 11), two legs that spread
  // outwards down to y = 19, and a bar between them at y = 15. At that height the legs stand at x
  // = 5 and x = 19, so the bar, from 5.5 to 18.5, ends just within them.
  chaji: (color: string) => strokes('M2 8h20v3H2zM6 11l-2 8M18 11l2 8M5.5 15h13', color),
  // A table on one central leg with a chair on either side. The right chair mirrors the left about
  // x = 12, with backs at 2 and 22 and seats reaching in to 7 and 17. The legs all end at y = 20,
  // so a change to one has to be made to the others to keep a common floor.
  chanzuoyi: (color: string) => strokes('M7 9h10M12 9v11M2 5v15M2 14h5v6M22 5v15M22 14h-5v6', color),
}).flatMap(([thing, draw]) => [
  [`app_rentHouse_${thing}.png`, draw(INK)],
  [`app_rentHouse_${thing}_un.png`, draw(PALE)],
]);

/**
 * Three bars that rise and fall on a rounded ground, for the marks of a running live. The bars are
 * 3 wide and start at 5.5, 10.5 and 15.5, so the last ends at 18.5 and leaves the same 5.5 margin
 * on the right as on the left.
 */
const onAir = (color: string, ground: string) =>
  animation(24, 24, (phase) => [
    box(0, 0, 24, 24, ground, 7),
    ...[0, 1, 2].map((bar) => {
      // Heights swing between 5 and 13, with the bars a third of a cycle apart. At phase 0 they
      // are 9, about 12.5 and about 5.5. The sine repeats after a whole phase, so the frame after
      // the last would equal the first and the loop runs without a jump. The next line subtracts
      // the height from 18.5, which keeps the feet still while the tops move.
      const height = 9 + 4 * Math.sin(2 * Math.PI * (phase + bar / 3));
      return box(5.5 + bar * 5, 18.5 - height, 3, height, color, 1.5);
    }),
  ]);

/** Leads to where this brokerage serves the app. */
function qrCode(text: string): string[] {
  // One flat list of modules, row after row, with a truthy value for a dark one. A longer text may
  // need a larger code, so the size has to be worked out from the list and can't be fixed here.
  const modules = toQR(text);
  // The code is square, so the root of the count is the number of modules in a row: 841 modules
  // make a side of 29.
  const side = Math.sqrt(modules.length);
  // With a side of 29, index 30 lands in column 1 of row 1. Squares are 1.03 wide instead of 1 so
  // that neighbours overlap slightly and no light hairlines show between them after scaling. Light
  // modules add an empty string, as the white ground is already there. Spreading into a plain
  // array matters because the map of a typed array could hold only numbers, not markup.
  const dark = [...modules].map((on, i) => (on ? box(i % side, Math.floor(i / side), 1.03, 1.03, '#000') : ''));
  // The code is scaled to 116 units whatever its side, 4 units a module for a side of 29. The
  // shift of 12 leaves a white margin all round, since 12 + 116 + 12 = 140, and a scanner needs
  // that quiet border to find the code. Changing one of these numbers means changing the others,
  // and the scenes below that count on 140.
  return [box(0, 0, 140, 140, WHITE), moved(`translate(12 12) scale(${116 / side})`, ...dark)];
}

/**
 * The function itself is handed over, not its result, so scene calls it with the origin of the
 * request. The same file name therefore gives a different code when the app is reached under
 * another origin.
 */
const downloadCode = scene(140, 140, qrCode);

/**
 * Unlike the download code, these encode the fixed text of each sample and ignore the origin. The
 * doubled scale fits the 140-unit drawing of qrCode to the 280-unit scene. The file name comes
 * from codePicture, which is shared with the seed's content, so both sides agree on it.
 */
const SCANNER_SAMPLES = Object.entries(SAMPLE_CODES).map(([name, { text }]) => [
  codePicture(name),
  scene(280, 280, () => [moved('scale(2)', ...qrCode(text))]),
]);

/** The small pictures of the resource host. */
export const ICONS: Record<string, Picture> = {
  ...Object.fromEntries([...AVATARS, ...RATINGS, ...FURNISHINGS, ...SCANNER_SAMPLES]),

  // Brand
  'app_icon_bg_logo_corvel.png': logo('Corvel'),
  'app_icon_bg_logo_dalvy.png': logo('Dalvy'),
  'app_icon_bg_logo_merrow.png': logo('Merrow'),
  'app_icon_logo_white_mini.png': scene(24, 24, () => [plainMark(12, 12, 25)]),
  'app_icon_top_top_1.png': icon('arrow-to-up', WHITE, 1),
  'app_down_qr_code.png': downloadCode,

  // Arrows, choices and forms
  'app_icon_right_gray.png': arrow('right', GREY),
  'app_icon_bottom_gray.png': arrow('down', GREY),
  'app_icon_bottom_white.png': arrow('down', WHITE),
  'app_icon_dowm_white.png': arrow('down', WHITE),
  'app_icon_top_white.png': arrow('up', WHITE),
  'app_icon_top_orange.png': arrow('up', ORANGE),
  'app_icon_down_green.png': arrow('down', GREEN),
  'app_icon_choose.png': tick(ACCENT),
  'app_icon_select_orange.png': tick(ORANGE),
  'app_icon_unchoose_empty.png': emptyChoice,
  'app_icon_add_blue.png': icon('add-circle', ACCENT),
  'app_icon_delete.png': scene(24, 24, () => [circle(12, 12, 11, RED), line('M7 12h10', WHITE, 2.4)]),
  'app_icon_delete_gray.png': icon('delete-2-line', GREY),
  'app_icon_sort.png': icon('transfer-4-line', INK),
  'app_icon_help.png': icon('question-line', GREY),
  'app_icon_duty.png': icon('information-line', GREY),
  'app_icon_notice.png': icon('volume', ORANGE),
  'app_icon_notice_red.png': icon('warning', RED),
  'app_cancel_account_tip.png': icon('warning', rich('orange'), 1.1, 80),
  'app_icon_unactivity.png': icon('forbid-circle', RED),
  'app_icon_ok.png': tick(rich('green')),
  'app_image_border.png': scene(150, 100, () => [
    box(1, 1, 148, 98, '#FAFAFD', 6, `${outline('#CFCFE0')} stroke-dasharray="4 3"`),
  ]),
  'app_image_bg.png': icon('camera-2', '#B4B3D6', 1.1, 40),
  'app_image_add_txt.png': label('添加图片', 56, 14, GREY),
  'app_home_choose_tag.png': scene(22, 4, () => [box(0, 0, 22, 4, rich('purple'), 2)]),
  'app_icon_loading.gif': animation(45, 45, (phase) =>
    Array.from({ length: 12 }, (_, dot) =>
      moved(`rotate(${phase * 360 + dot * 30} 22.5 22.5)`, circle(22.5, 5, 0.8 + dot * 0.22, ACCENT)),
    ),
  ),

  // Headers: white over a photograph, black once the page has scrolled
  'app_icon_compare_white.png': icon('balance-line', WHITE),
  'app_icon_compare_black.png': icon('balance-line', INK),
  'app_icon_collection_white_1.png': icon('heart-line', WHITE),
  'app_icon_collection_black.png': icon('heart-line', INK),
  'app_icon_collection_red_1.png': icon('heart', RED),
  'app_icon_news_white.png': icon('message-3-line', WHITE),
  'app_icon_news_black.png': icon('message-3-line', INK),
  'app_icon_share_white.png': icon('share-3-line', WHITE),
  'app_icon_share_black_1.png': icon('share-3-line', INK),
  'app_icon_home_scan.png': icon('scan-line', '#55556A'),
  'app_icon_home_page_location.png': icon('location', rich('purple'), 1.02, 14, 19),
  'app_icon_my_scan_code.png': icon('scan-line', INK),
  'app_icon_my_setup.png': icon('settings-1-line', INK),

  // Reaching an agent, sharing
  'app_icon_phone.png': paleDisc('phone', 'green'),
  'app_icon_phone_v1.png': paleDisc('phone', 'green'),
  'app_icon_news.png': paleDisc('message-3', 'purple'),
  'app_icon_news_v1.png': paleDisc('message-3', 'purple'),
  // Only its right half shows, at the edge of a page, and leaves the page's facts clear.
  'app_icon_reservation.png': scene(60, 60, () => [
    circle(22, 38, 21, rich('orange'), outline(WHITE, 1.5)),
    ...[...'约看'].map((sign, place) => words(sign, 32, 32 + place * 13, 12, WHITE, { bold: true })),
  ]),
  'app_icon_position.png': paleDisc('location', 'purple'),
  'app_icon_location.png': paleDisc('location', 'purple'),
  'app_icon_im_v1.png': icon('message-3', ACCENT),
  'app_icon_id_card.png': icon('idcard', '#8A93B8'),
  'app_icon_agent_id_card_v1.png': icon('idcard', '#8A93B8', 1, 20, 16),
  'app_icon_new_estate_agent_tip.png': icon('check-circle', ACCENT),
  'app_icon_wechat.png': disc('wechat', WHITE, '#1AC160'),
  'app_icon_timeline.png': disc('moment', WHITE, '#1AC160'),
  'app_icon_share.png': solidDisc('share-forward', 'red'),
  'mini_avatr1.png': portrait(31, 'female'),
  'mini_avatr2.png': portrait(32, 'male'),
  'recommend_icon_money.png': paleDisc('currency-cny', 'orange'),
  'recommend_icon_service.png': paleDisc('chart-pie-2', 'purple'),
  'recommend_icon_unscramble.png': paleDisc('map', 'green'),
  'recommend_icon_analysis.png': paleDisc('layout', 'blue'),

  // Ratings
  'Collection.png': icon('star', '#DDDDE4', 1.05, 25, 23),
  'Collectioned.png': icon('star', GOLD, 1.05, 25, 23),
  'app_icon_praise_choose.png': icon('thumb-up-2', ORANGE),
  'app_icon_praise_no_choose.png': icon('thumb-up-2-line', GREY),
  'app_icon_bad_choose.png': icon('thumb-down-2', ORANGE),
  'app_icon_bad_no_choose.png': icon('thumb-down-2-line', GREY),
  'app_drainage_evaluate_like.png': greyed('smiling-face-with-smiling-eyes'),
  'app_drainage_evaluate_like_choose.png': illustration('smiling-face-with-smiling-eyes'),
  'app_drainage_evaluate_dislike.png': greyed('slightly-frowning-face'),
  'app_drainage_evaluate_dislike_choose.png': illustration('slightly-frowning-face'),

  // Rows and search
  'app_icon_location_white.png': icon('location', WHITE),
  'app_icon_location_gray.png': icon('location', GREY),
  'app_icon_house_recommend.png': icon('thumb-up-2', ORANGE),
  'app_icon_collection_red.png': icon('heart', RED),
  'app_icon_live.png': icon('live', RED),
  'app_icon_live_hot.png': icon('fire', rich('red')),
  'app_icon_chart.png': icon('trophy', rich('gold')),
  'app_icon_show.png': icon('eye-2-line', GREY),
  'app_icon_hide.png': icon('eye-close-line', GREY),
  'app_icon_one.png': medal(1, 'red'),
  'app_icon_two.png': medal(2, 'orange'),
  'app_icon_three.png': medal(3, 'gold'),
  'app_icon_gift_bag.png': illustration('wrapped-gift'),
  'app_icon_special_room.png': illustration('label'),
  'activity_float_gift.png': illustration('red-envelope'),
  'activity_float_allowance.png': illustration('money-bag'),
  'home_live.gif': onAir(WHITE, RED),
  'home_live_1.gif': onAir(WHITE, ACCENT),
  'app_activity_house_hot.png': icon('fire', GREY),
  'app_activity_house_hot_choose.png': icon('fire', WHITE),
  'app_activity_house_sale.png': icon('tag', GREY),
  'app_activity_house_sale_choose.png': icon('tag', WHITE),
  'app_activity_house_vr.png': icon('cardboard-vr', GREY),
  'app_activity_house_vr_choose.png': icon('cardboard-vr', WHITE),

  // A house's page
  'app_icon_rent_house_shengxin_black.png': label('省心租', 36, 12, BROWN),
  'app_icon_rent_house_shengxin_white.png': label('省心租', 54, 18, WHITE),
  'app_rent_house_detail_shengxin_vip_1.png': icon('vip-2', rich('orange')),
  'app_icon_rent_house_detail_order.png': label('线上下定', 72, 24, BROWN, rich('gold')),
  'app_icon_house_detail_rent_house.png': icon('safety-certificate-line', ACCENT),
  'app_icon_house_detail_show_house.png': icon('key-2-line', ACCENT),
  'app_icon_house_detail_vr.png': icon('cardboard-vr-line', ACCENT),
  'app_icon_house_detail_active.png': icon('flash-line', ACCENT),
  'app_icon_house_detail_recommend.png': icon('thumb-up-2-line', ACCENT),
  'app_icon_house_detail_video.png': icon('live-line', ACCENT),
  'app_icon_house_detail_deposit_1.png': icon('wallet-3-line', ACCENT),
  'app_icon_house_detail_deposit_3.png': icon('bank-card-line', ACCENT),
  'app_icon_house_detail_acard.png': icon('car', rich('purple')),
  'app_icon_house_detail_same_estate_success.png': icon('check-circle', ACCENT),
  'app_icon_service_commitment.png': icon('safety-certificate', ACCENT),
  'app_icon_estate_detail_hot.png': icon('fire', rich('orange')),
  'app_rentHouse_jiaju_have.png': scene(10, 7, () => [line('M1 3.5l2.7 2.5L9 1', GREEN, 1.5)]),
  'app_rentHouse_jiaju_no.png': scene(7, 7, () => [line('M1 1l5 5M6 1 1 6', PALE, 1.3)]),
  'map_icon_food.png': icon('fork-knife', WHITE),
  'map_icon_local_school.png': solidDisc('mortarboard', 'blue'),
  'map_icon_local_bus.png': solidDisc('bus-2', 'purple'),
  'map_icon_local_medical.png': solidDisc('first-aid-kit', 'red'),
  'map_icon_local_shop.png': solidDisc('shopping-bag-2', 'orange'),
  'map_icon_local_recreation.png': solidDisc('basketball', 'green'),

  // Orders and deals
  'app_icon_order_pay.png': icon('card-pay-line', ACCENT),
  'app_icon_order_voucher.png': icon('coupon-line', ACCENT),
  'app_icon_activity_hot.png': icon('fire', GOLD),
  'app_icon_activity_persion.png': icon('user-3', WHITE),
  'app_icon_entrust.png': icon('file-certificate', WHITE),
  'mini_sand-clock.png': solidDisc('sandglass', 'purple'),
  'mini_contract.png': paleDisc('file-certificate', 'purple'),

  // Owners
  'app_release_sell_house.png': paleDisc('send-plane', 'purple'),
  'app_release_exploration.png': paleDisc('camera-2', 'purple'),
  'app_release_mobile.png': paleDisc('phone-call', 'purple'),
  'app_release_agent.png': paleDisc('user-follow', 'purple'),
  'app_release_agent_money.png': paleDisc('wallet-3', 'purple'),
  'app_release_verify.png': paleDisc('home-3', 'purple'),
  'app_release_transfer.png': paleDisc('signature', 'purple'),
  'app_release_service_sj.png': paleDisc('flash', 'orange'),
  'app_release_service_zk.png': paleDisc('user-security', 'blue'),
  'app_release_service_fw.png': paleDisc('service', 'purple'),
  'app_release_service_sy.png': paleDisc('trending-up', 'green'),
  'app_icon_crown.png': illustration('crown'),
  'app_icon_house_top_red.png': icon('rocket', RED),
  'app_icon_share_1.png': paleDisc('share-forward', 'green'),
  'app_icon_top.png': paleDisc('rocket', 'red'),
  'app_icon_more.png': paleDisc('classify-2', 'purple'),
  'erp_icon_start.png': scene(72, 72, () => [circle(36, 36, 33, 'none', outline(WHITE, 5)), circle(36, 36, 26, RED)]),
  'erp_icon_toggle.png': icon('camera-rotate-line', WHITE),

  // Videos and lives: white, over the film
  'app_icon_collection_white.png': icon('heart', WHITE),
  'app_icon_live_video.png': icon('live', WHITE),
  'app_icon_live_edit.png': icon('edit-2-line', WHITE),
  'app_icon_live_gift.png': illustration('shopping-bags'),
  'app_icon_gift.png': illustration('wrapped-gift'),

  // Rewards
  'video_icon_welfare_allowance_2.png': solidDisc('currency-cny', 'gold'),
  'corvel_coin_icon_money.png': solidDisc('currency-cny', 'gold'),
  'coin_icon_yellow.png': illustration('money-bag', 96),
  'corvel_coin_top_tip.png': icon('announcement', RED),
  'corvel_coin_task_modal_close.png': icon('close-circle-line', GREY),
  'app_icon_recommend.png': label('为你推荐', 88, 22, INK),
  'app_icon_common_problem.png': solidDisc('question', 'orange'),
  'app_scan_bg.png': scene(200, 200, () => [line('M2 30V2h28M170 2h28v28M198 170v28h-28M30 198H2v-28', ACCENT, 4)]),
};
