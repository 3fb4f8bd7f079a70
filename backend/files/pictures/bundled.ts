/*
 * Maps file names to pictures that are drawn on demand. Helpers such as icon, label and tile cover
 * the common looks, while scene takes hand-placed layers for the rest. Layers are painted in
 * order, so in app_icon_to_top.png the three faint circles must come before the white disc, or
 * they would tint it instead of showing around its rim. A glyph name ending in "-line" gives the
 * outlined form and one without it the filled form, which is how a tab's resting and chosen
 * pictures differ. The keys are the file names themselves, so renaming a key renames the picture.
 */
import {
  disc,
  emptyChoice,
  icon,
  illustration,
  label,
  paleDisc,
  solidDisc,
  tick,
  tile,
  vrBadge,
} from '../drawing/icons';
import { vignette } from '../drawing/scenes';
import {
  ACCENT,
  BROWN,
  box,
  circle,
  GREY,
  glyph,
  INK,
  line,
  ORANGE,
  outline,
  PALE,
  type Picture,
  rich,
  scene,
  shape,
  WHITE,
} from '../drawing/svg';

/** The pictures that come with the app. After a change here, `npm run pictures` draws them anew. */
export const BUNDLED: Record<string, Picture> = {
  // Tab bar
  'home_icon_home.png': icon('home-4-line', INK),
  'home_icon_home_check.png': icon('home-4', ACCENT),
  'tab_new.png': icon('compass-line', INK, 1.04),
  'tab_new_select.png': icon('compass', ACCENT, 1.04),
  'home_icon_im.png': icon('message-3-line', INK, 1.04, 25, 23),
  'home_icon_im_check.png': icon('message-3', ACCENT, 1.04, 25, 23),
  'home_icon_setting.png': icon('user-3-line', INK),
  'home_icon_setting_check.png': icon('user-3', ACCENT),

  // The question for the privacy consent
  'home_privacy.png': vignette('shield', 226, 156),

  // The offer of a new version
  'app_update.png': vignette('rocket', 200, 170),

  // The darker band that sweeps over the grey shapes of a page that loads: a gap in a white veil
  'shimmer_gap.png': scene(160, 1, () =>
    Array.from({ length: 160 }, (_, x) => {
      // Each column is one unit wide and takes its opacity from its own middle, hence the half,
      // which makes column x and column 159 - x match. Squaring keeps the value positive after the
      // cosine turns negative halfway. Column 0 gets 0.667, column 40 gets 0.327, column 79 gets
      // 0.000 and column 159 gets 0.667 again. Both ends therefore reach the same two-thirds
      // white, and the veil opens smoothly towards the middle, where the grey beneath shows at
      // full strength. Changing the 160 here means changing the scene's width and the array's
      // length as well.
      const opacity = (2 / 3) * Math.cos((Math.PI * (x + 0.5)) / 160) ** 2;
      return box(x, 0, 1, 1, WHITE, 0, `fill-opacity="${opacity.toFixed(3)}"`);
    }),
  ),

  // Lists and forms
  'must_see.png': label('必看好房', 53, 18, WHITE, rich('red')),
  'app_icon_to_top.png': scene(90, 90, () => [
    ...[26, 24.5, 23].map((radius) => circle(45, 46.5, radius, '#22214A08')),
    circle(45, 45, 22, WHITE, outline('#E8E8EE', 0.6)),
    glyph('arrow-to-up-line', '#55556A', 45, 45, 24),
  ]),
  'app_login_box.png': tick(ACCENT, 4),
  'estate_comparison_choose_no.png': emptyChoice,
  'estate_comparison_choose_ok.png': tick(ACCENT),
  'estate_comparison_choose_added.png': tick(PALE),
  'house_icon_vr.png': vrBadge,
  'house_icon_video.png': scene(32, 32, () => [
    circle(16, 16, 15, '#00000066', outline(WHITE, 1.5)),
    glyph('play', WHITE, 16, 16, 18),
  ]),
  'house_icon_car.png': icon('car', ACCENT),
  'house_icon_agent_bg.png': label('优选', 44, 15, BROWN, rich('gold')),
  'home_icon_fxt.png': illustration('red-envelope'),

  // New homes
  'new_home_nav_red_envelope.png': tile('red-packet', 'red'),
  'new_home_nav_on_sale.png': tile('tag', 'orange'),
  'new_home_nav_developer.png': tile('briefcase', 'purple'),
  'new_home_nav_latest.png': tile('calendar-day', 'teal'),
  'estate_icon_qiang_button.png': label('抢购', 50, 23, WHITE, rich('red')),
  'vr_img.png': label('VR语音带看', 92, 30, WHITE, rich('purple')),

  // Over videos and lives
  'deposit_shop.png': illustration('admission-tickets'),
  'home_icon_house.png': icon('home-3', WHITE),
  'home_icon_agent.png': icon('message-3', WHITE),
  'share_live.png': icon('share-forward', WHITE),
  'app_text_more.png': label('查看更多房源', 110, 30, WHITE, rich('purple')),

  // The card on which a customer says what they look for
  'contract_icon_promise.png': paleDisc('safety-certificate', 'orange'),
  'contract_icon_card.png': paleDisc('idcard', 'blue'),
  'contract_icon_guide.png': paleDisc('book-2', 'purple'),
  'house_card_price.png': icon('currency-cny-line', ACCENT),
  'house_card_first.png': icon('home-3-line', ACCENT),
  'house_card_target.png': icon('target-line', ACCENT),
  'house_card_region.png': icon('location-line', ACCENT),
  'house_card_room.png': icon('layout-line', ACCENT),
  'house_card_area.png': icon('ruler-line', ACCENT),
  'house_card_favorite.png': icon('heart-line', ACCENT),
  'house_card_remark.png': icon('document-2-line', ACCENT),
  'house_card_edit.png': icon('edit-line', ACCENT),
  'house_card_im_create.png': vignette('clipboard', 180, 160),

  // Maps: white, for the purple markers
  'map_icon_bus_min.png': icon('bus-2', WHITE),
  'map_icon_school_min.png': icon('mortarboard', WHITE),
  'map_icon_medical_min.png': icon('first-aid-kit', WHITE),
  'map_icon_shop_min.png': icon('shopping-bag-2', WHITE),
  'map_icon_recreation_min.png': icon('game-2', WHITE),
  'map_icon_estate_min.png': icon('building-2', WHITE),
  'map_icon_drive.png': icon('car', WHITE),
  'map_icon_walk.png': icon('walk', WHITE),
  'map_icon_cycling.png': icon('riding', WHITE),
  'mapAround_icon_up.png': scene(28, 12, () => [line('M3 9l11-6 11 6', PALE, 3)]),
  'mapAround_icon_down.png': scene(28, 12, () => [line('M3 3l11 6 11-6', PALE, 3)]),
  'app_icon_position_gray.png': icon('location', GREY),
  'arrow_up_seleced.png': scene(15, 15, () => [shape('M0 0h15L7.5 9z', ORANGE)]),

  // The owner's pages
  'mini_icon_vr.png': vrBadge,
  'app_icon_edit.png': icon('edit-2-line', ACCENT),
  'app_icon_to_home.png': icon('home-4-line', INK),
  'contract_icon_add.png': icon('add-line', GREY),
  'icon_control_play.png': disc('play', WHITE, '#00000070'),

  // Senders of notices in the message list
  'corvelhouseaction-icon.png': solidDisc('home-3', 'orange'),
  'corvelrobot.png': solidDisc('notification', 'purple'),
  'corvelestatedynamic.png': solidDisc('gift', 'red'),
  'corvelestateaction.png': solidDisc('building-2', 'blue'),
  'nav_icon_signing_customer.png': solidDisc('file-certificate', 'green'),
  'proprietorServe.png': solidDisc('key-2', 'gold'),
  'corvelserviceIcon.png': solidDisc('service', 'teal'),
};
