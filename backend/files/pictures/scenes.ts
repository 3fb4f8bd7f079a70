/*
 * Fills a table that maps each picture's file name to a Picture, put together from the drawing
 * helpers imported here. Small local helpers fix the measures shared by pop-ups, WeChat covers,
 * wide banners, page heads and coupon hints, so their entries give little more than texts, an art
 * name and a tint. They are const arrow functions that the table calls while the module loads, so
 * they have to stay above it. Keys are literal names: 'app_empty_bg.png' and 'app_empyt_bg.png'
 * are two entries with different drawings, so tidying a spelling removes the name that was there.
 * The ending of a key does not choose the helper, as photoScene and backdrop serve .jpg or .png
 * names alike.
 */
import type { Tint } from '../addresses';
import { label } from '../drawing/icons';
import {
  backdrop,
  banner,
  button,
  coverBand,
  emptyState,
  ground,
  hero,
  identityCard,
  invitation,
  missingCover,
  paleBackdrop,
  photoScene,
  plain,
  pointList,
  pointRow,
  redEnvelope,
  streetMap,
  tileGround,
  vignette,
} from '../drawing/scenes';
import {
  animation,
  art,
  box,
  CREAM,
  circle,
  faded,
  fading,
  glyph,
  moved,
  outline,
  type Picture,
  photograph,
  RED,
  rich,
  scene,
  shape,
  soft,
  WHITE,
  words,
} from '../drawing/svg';

/**
 * Both pop-ups of the table, 'house_card_coin_tip.png' and 'my_owner_house_coin_tip.png', come
 * from here, so a change to the size, the red tint or the action text shows in both. Only the two
 * texts and the art name vary: 'money-bag' for the first, 'wrapped-gift' for the second. The 16 is
 * a separate second argument of banner, outside the options object; wide and the chat cover call
 * banner without it. The art name is accepted as any string, so the compiler does not notice a
 * misspelt one at this call.
 */
const popUp = (title: string, subtitle: string, name: string) =>
  banner({ title, subtitle, action: '立即查看', tint: 'red', art: name, width: 250, height: 305 }, 16);

/** The cover of a card shared in WeChat, which shows it at 5 : 4. */
const shareCover = (title: string, subtitle: string, name: string, tint: Tint) =>
  scene(250, 200, () => [
    ground(250, 200, tint),
    words(title, 125, 34, 24, WHITE, { bold: true }),
    words(subtitle, 125, 62, 13, WHITE),
    hero(name, 125, 136, 76),
  ]);

/**
 * The width is fixed at 375 and the height comes first, from 73 for
 * 'app_activity_house_good_house.png' to 318 for the two activity heads. No action is handed to
 * banner, unlike in popUp, so these banners bring no button text of their own. The title, subtitle
 * and art name are three strings in a row, so swapping two of them still compiles. The last
 * argument goes to banner unchanged and is 0 unless given; just the two group buying banners set
 * it, both to 32, and they should be edited as a pair because their arguments are the same.
 */
const wide = (height: number, title: string, subtitle: string, name: string, tint: Tint, lowered = 0) =>
  banner({ title, subtitle, art: name, tint, width: 375, height, lowered });

/** The head of a long page, which the app covers with its own cards further down. */
const pageHead = (height: number, title: string, subtitle: string, name: string, tint: Tint) =>
  scene(375, height, () => [
    ground(375, height, tint),
    words(title, 187.5, 92, 34, WHITE, { bold: true }),
    words(subtitle, 187.5, 132, 15, CREAM),
    hero(name, 187.5, 238, 112),
  ]);

/**
 * The argument completes the title: '楼盘' gives '特惠楼盘' and '房源' gives '特惠房源', with the rest of the
 * picture equal for both. The size 300 by 283 is written twice, for the scene and for its ground,
 * and 150 is half the width, so a new size means changing all of these together. The title sits at
 * y 34 and the art at y 108, both above the middle at 141.5, and nothing is placed further down,
 * which leaves the lower part of the red ground plain.
 */
const couponHint = (what: string) =>
  scene(300, 283, () => [
    ground(300, 283, 'red', 16),
    words(`特惠${what}`, 150, 34, 24, WHITE, { bold: true }),
    hero('admission-tickets', 150, 108, 68),
  ]);

/** The large pictures of the resource host: covers, grounds, banners, empty pages and pop-ups. */
export const SCENES: Record<string, Picture> = {
  // Tiles of the layout blocks
  'layout_tile_hot.png': tileGround(125, 153, 'orange', 'house-with-garden', 88, 66),
  'layout_tile_brand.png': tileGround(120, 74, 'gold', 'trophy', 17, 20),
  'layout_tile_price.png': tileGround(120, 74, 'red', 'money-bag', 17, 20),
  'layout_tile_school.png': tileGround(120, 74, 'purple', 'graduation-cap', 17, 20),
  'layout_tile_river.png': tileGround(120, 74, 'blue', 'sailboat', 17, 20),
  'layout_tile_ready.png': tileGround(120, 74, 'teal', 'key', 17, 20),

  // In place of something missing
  'house_cover_img_new.png': missingCover('图片拍摄中'),
  'default_estate.png': missingCover('暂无实景图'),
  'empty_rent_bg.png': missingCover('暂无出租房源图片'),
  'empty_sell_bg.png': missingCover('暂无出售房源图片'),
  'house_list_video_cover_1.png': photoScene('living-03', 300, 300, 0.15),
  'home_demand_live_bg.png': photoScene('living-06', 375, 250, 0.15),
  'live_header.png': photoScene('living-09', 375, 180, 0.2),
  'app_video_loading_1.jpg': photoScene('film-1', 375, 812, 0.75),
  'app_customer_edit_default_cover.png': photoScene('living-12', 375, 200),
  'app_empty_bg.png': emptyState('search-3'),
  'app_empyt_bg.png': emptyState('add', 180, 114),
  'app_icon_empty.png': emptyState('video', 200, 200),
  'login_warn.png': invitation('message-3', '登录后查看消息', '经纪人回复和房源动态，都在这里', '立即登录'),
  'no_friend_tip.png': invitation('message-3', '还没有聊天消息', '看到心仪的房子，随时向经纪人提问', '去看看房源'),

  // Home and lists
  'app_other_rent_item_bg_1.png': coverBand(350, 232, 30, '线上下定 · 先到先得'),
  'app_other_rent_item_bg_2.png': coverBand(116, 116, 20, '线上下定'),
  'app_other_search_hot_bg.png': scene(200, 130, () => [
    box(0, 0, 200, 130, fading('orange')),
    faded(0.16, glyph('fire', rich('orange'), 168, 30, 64)),
  ]),
  'house_sell.png': vignette('house-with-garden', 150, 150),
  'house_card_list.png': paleBackdrop(375, 180, 'purple', 'house-with-garden'),
  'house_card_coin_tip.png': popUp('创建找房卡 领津贴', '说出需求，经纪人帮你找好房', 'money-bag'),
  'register_dev_bg.png': wide(150, '楼盘合作 全城分销', '专业团队，助力项目热销', 'office-building', 'blue'),
  'app_activity_house_good_house.png': wide(
    73,
    '精选好房 每日上新',
    '热门楼盘 · 低首付 · VR看房',
    'house-with-garden',
    'orange',
  ),
  'app_free_design_header_bg.png': scene(375, 195, () => [
    photograph('living-02', 0, 0, 375, 195),
    faded(0.62, box(0, 0, 375, 195, rich('night'))),
    words('免费设计 我的家', 187.5, 76, 32, WHITE, { bold: true }),
    words('装修效果，VR 先看见', 187.5, 114, 14, CREAM),
  ]),
  'app_free_design_header_nav.png': pointRow(375, 180, '申请即享三项服务', [
    ['ruler', '免费量房', '设计师上门'],
    ['cardboard-vr', 'VR方案', '全屋实景预览'],
    ['bill', '透明报价', '逐项列明'],
  ]),
  'app_free_design_service.png': pointRow(375, 166, '服务流程', [
    ['edit', '提交申请', '填写房屋信息'],
    ['phone-call', '电话沟通', '了解您的喜好'],
    ['ruler', '上门量房', '约定方便时间'],
    ['palette', '获取方案', '满意再决定'],
  ]),
  'app_free_design_footer_bg.png': scene(375, 209, () => [
    box(0, 0, 375, 209, '#706EF6'),
    words('设计案例', 187.5, 26, 17, WHITE, { bold: true }),
    ...Object.entries({ 'living-05': '客厅', 'bedroom-03': '卧室', 'dining-02': '餐厅' }).flatMap(([name, room], i) => [
      box(12 + i * 119, 52, 113, 140, WHITE, 6),
      photograph(name, 16 + i * 119, 56, 105, 108),
      words(room, 68.5 + i * 119, 178, 12, '#555555'),
    ]),
  ]),

  // A house's page
  'rentHouseVip.png': pointList(364, 554.5, 'orange', '省心租 · 7大权益', [
    ['safety-certificate', '真实房源', '实地核验，图片与现场一致'],
    ['key-2', '随时看房', '钥匙在店，约好即可看'],
    ['broom', '入住保洁', '交房之前，全屋打扫干净'],
    ['tool', '维修响应', '家电设施故障，管家安排上门'],
    ['wallet-3', '押金保障', '退租结清后，按约退还'],
    ['signature', '线上签约', '电子合同，随时可查'],
    ['service', '专属管家', '从看房到退租，一人负责到底'],
  ]),
  'app_other_house_detail_uncotenancy_sheng_bg.png': plain(375, 63, '#FFF0D6'),
  'app_other_house_detail_uncotenancy_bg.png': backdrop(375, 74, 'orange'),
  'app_other_house_detail_cotenancy_bg.png': backdrop(375, 74, 'purple'),
  'app_other_house_detail_location_bg.png': streetMap(351, 105),
  'app_other_house_detail_same_estate_deal_bg.png': paleBackdrop(164, 98, 'purple'),
  'app_other_service_commitment_bg.png': plain(351, 40, soft('purple'), 6),
  'app_other_nearby_store_bg.png': plain(48, 16, rich('night'), 3),
  'app_other_house_dynamic_bg.png': plain(351, 36, soft('orange'), 4),
  'app_other_estate_detail_bg.png': plain(351, 32, soft('gold'), 4),
  'award.png': redEnvelope,
  'warning_bg.png': paleBackdrop(375, 200, 'purple', 'shield'),

  // Cards in a chat, and cards shared in WeChat
  'customer_msg_cover.jpg': banner({
    title: '我的找房需求',
    subtitle: '请帮我留意合适的房子',
    art: 'house-with-garden',
    width: 240,
    height: 110,
  }),
  'app_other_estate_week_report_im_bg.png': backdrop(320, 160, 'blue', 'bar-chart'),
  'app_other_house_week_report_img_bg_v1.png': backdrop(320, 152, 'purple'),
  'app_other_appointment_house_mini_10.png': shareCover(
    '预约看房',
    '点击查看并确认看房时间',
    'spiral-calendar',
    'purple',
  ),
  'app_other_share_card_mini_1.png': shareCover('经纪人名片', '买房卖房，随时找我', 'identification-card', 'blue'),
  'app_all_city_sell_share_cover_1.png': shareCover('全城联卖', '一次委托，全城帮你卖', 'handshake', 'purple'),
  'app_good_room_cover_2.png': shareCover('好房协议', '优先推广，成交更快', 'house-with-garden', 'orange'),
  'welfare_weachet_cover_img.png': shareCover('邀你领福利', '福利可换购房津贴', 'wrapped-gift', 'red'),
  'list_bg_red_share.png': shareCover('房源榜单', '大家都在看的好房', 'trophy', 'red'),
  'list_bg_blue_share.png': shareCover('小区榜单', '这座城市的人气小区', 'trophy', 'blue'),

  // New homes, rankings, agents
  'group_buying_ios.png': wide(180, '新房团购', '人多价更优，报名享优惠', 'office-building', 'red', 32),
  'group_buying_android.png': wide(180, '新房团购', '人多价更优，报名享优惠', 'office-building', 'red', 32),
  'app_iocn_estate_qiang.png': scene(64, 70, () => [
    art('alarm-clock', 32, 26, 50),
    button('限时抢房', 32, 58, 62, 20, rich('red'), WHITE),
  ]),
  'list_bg_red_v1.png': backdrop(375, 220, 'red', 'trophy'),
  'list_bg_blue_v2.png': backdrop(375, 220, 'blue', 'trophy'),
  'app_agent_shop_bg.png': backdrop(375, 200, 'night'),
  'app_agent_promise_bg.png': backdrop(375, 150, 'purple', 'shield'),
  'register_bg.png': wide(300, '推荐好友 赚佣金', '注册成为合伙人，成交即有奖励', 'money-bag', 'orange'),

  // Orders
  'pay_ok.png': backdrop(375, 300, 'purple'),
  'order_pay_ok.png': vignette('party-popper', 140, 120),
  'order_real_name.png': vignette('identification-card', 160, 120),
  'order_list_bg.png': backdrop(375, 812, 'red'),
  'order_list_header.jpg': scene(375, 156, () => [
    ground(375, 156, 'red'),
    words('限时抢好房', 24, 88, 30, WHITE, { bold: true, left: true }),
    words('线上下定，锁定活动价', 24, 122, 15, CREAM, { left: true }),
    hero('alarm-clock', 290, 80, 92),
  ]),
  'order_list_box.png': plain(351, 220, '#FFF3E0', 12),
  'app_other_rea_order_voucher.png': scene(240, 398, () => [
    ground(240, 398, 'red', 16),
    words('购房券包', 120, 44, 26, WHITE, { bold: true }),
    words('到店出示，即可使用', 120, 76, 13, WHITE),
    hero('admission-tickets', 120, 186, 100),
    button('立即使用', 120, 332, 160, 38, CREAM, RED),
    words('暂不使用', 120, 374, 14, WHITE),
  ]),
  'app_other_cost_effective_estate_modal.png': couponHint('楼盘'),
  'app_other_cost_effective_house_modal.png': couponHint('房源'),
  'app_other_activity_estate_top_bg.png': wide(318, '新房特惠专场', '领券下定，买房更划算', 'office-building', 'red'),
  'app_other_activity_second_house_top_bg.png': wide(
    318,
    '二手房特惠专场',
    '领券下定，买房更划算',
    'house-with-garden',
    'orange',
  ),
  'app_other_activity_estate_bg.png': plain(351, 124, '#FFE4E1', 10),
  'app_other_activity_second_house_bg.png': plain(351, 124, '#FFEBD6', 10),
  'app_other_order_cost_top_bg.png': plain(220, 26, '#00000033', 13),
  'app_other_activity_font.png': label('本场福利券', 100, 20, RED),
  'app_other_activity_order_bg.png': backdrop(375, 812, 'red'),
  'app_other_activity_order_header_bg_house.png': pageHead(
    333,
    '二手房 线上下定',
    '付诚意金，好房为你保留',
    'house-with-garden',
    'red',
  ),
  'app_other_activity_order_header_bg_estate.png': pageHead(
    333,
    '新房 线上下定',
    '付诚意金，锁定活动价',
    'office-building',
    'red',
  ),
  'app_other_estate_week_report_bg.png': backdrop(375, 190, 'blue'),

  // Deals
  'app_contract_promise_bg.png': backdrop(375, 180, 'purple'),
  'contract_video_cover.png': wide(210, '交易风险提示', '签约之前，请完整观看', 'shield', 'night'),
  'contract_human_face_bg.png': identityCard('user-3'),
  'contract_national_emblem_bg.png': identityCard('government'),
  'sun.png': vignette('sun', 120, 120, 'gold'),
  'service-guide.png': pointList(375, 680, 'purple', '买房签约，一共六步', [
    ['idcard', '1 实名认证', '一次认证，之后的合同都能在线签'],
    ['video', '2 观看风险提示', '了解交易中常见的资金风险'],
    ['file-certificate', '3 在线签约', '双方签字，合同即生效'],
    ['bank', '4 资金存管', '房款进入银行存管账户'],
    ['government', '5 缴税过户', '权证人员全程陪同办理'],
    ['key-2', '6 划款交房', '三方同意后划转房款，交付钥匙'],
  ]),
  'price-manager-1.png': pointList(351, 550, 'orange', '', [
    ['wallet-3', '先付款，怕过不了户', '房款交出去，产权却迟迟不到手'],
    ['home-3', '先过户，怕收不到钱', '房子已易主，尾款却一拖再拖'],
    ['bank', '房子有抵押', '担心首付款没有用来解押'],
    ['user-question', '钱交给个人不放心', '资金去向看不见、查不到'],
    ['alert', '交易中止难退款', '协商费时，追讨费力'],
  ]),
  'price-manager-2.png': pointList(351, 300, 'purple', '', [
    ['card-pay', '1 买方存入房款', '房款进入银行存管账户'],
    ['file-certificate', '2 双方办理过户', '过户期间，任何一方不能动用'],
    ['wallet-3', '3 卖方收到房款', '过户完成，银行按约划转'],
  ]),
  'price-manager-3.png': pointList(351, 300, 'green', '', [
    ['safe-lock', '安全', '银行专户存管，专款专用'],
    ['eye-2', '透明', '每一笔进出，线上随时可查'],
    ['refund-cny', '省心', '交易未成，按约原路退回'],
  ]),

  // Owners
  'app_release_house_bg.png': wide(
    120,
    '卖房，交给我们',
    '免费发布，专业经纪人全程服务',
    'house-with-garden',
    'purple',
  ),
  'app_icon_release_success.png': vignette('party-popper', 160, 150),
  'my_owner_house_coin_tip.png': popUp('完善房源 领津贴', '信息越完整，成交越快', 'wrapped-gift'),
  'app_city_agreement_terms.png': pointList(390, 700, 'purple', '全城联卖协议 · 要点', [
    ['store-2', '全城联卖', '一位经纪人负责，全城经纪人均可带看'],
    ['calendar', '委托期九十日', '自签署之日起计算'],
    ['wallet-3', '未成交不收费', '佣金为成交价的2%至10%，由您确定'],
    ['bill', '每周反馈', '浏览、带看情况按周告知'],
    ['shield', '隐私保护', '不向买方透露您的联系方式'],
    ['home-3', '如实告知', '抵押、租赁等情况请提前说明'],
    ['signature', '随时可解除', '在联卖委托中即可取消'],
  ]),
  'app_city_commission_bg.png': wide(173, '全城联卖', '一次委托，全城经纪人帮你卖', 'handshake', 'purple'),
  'house_dynamic_bg.png': backdrop(375, 220, 'purple'),
  'app_bg_modal.png': plain(351, 130, WHITE, 10),
  'decoration_bg_v2.png': scene(375, 812, () => [
    ground(375, 812, 'night'),
    words('装修后再卖', 187.5, 124, 34, WHITE, { bold: true }),
    words('焕新旧房，卖出好价', 187.5, 164, 15, CREAM),
    hero('couch-and-lamp', 187.5, 290, 120),
    ...Object.entries({
      一站式整装: '设计、施工、保洁，一次办妥',
      丰富买家资源: '装好即上架，全平台推广',
      专业经纪人团队: '从定价到过户，全程跟进',
    }).flatMap(([title, text], i) => [
      faded(0.14, box(32, 430 + i * 96, 311, 80, WHITE, 12)),
      words(title, 187.5, 458 + i * 96, 18, WHITE, { bold: true }),
      words(text, 187.5, 486 + i * 96, 13, CREAM),
    ]),
  ]),
  'decoration_entrust_1.jpg': photoScene('living-04', 220, 165),
  'decoration_entrust_2.jpg': scene(220, 165, () => [
    ground(220, 165, 'orange'),
    ...['woman', 'older-person', 'man'].map((buyer, i) => art(buyer, 50 + i * 60, 86, 56)),
  ]),
  'decoration_entrust_3.jpg': scene(220, 165, () => [
    ground(220, 165, 'purple'),
    art('woman-office-worker', 72, 88, 84),
    art('man-office-worker', 148, 88, 84),
  ]),

  // Rewards
  'corvel_coin_home_footer_bg.png': plain(300, 40, soft('gold'), 20),
  'corvel_coin_home_promotion_code_bg.png': scene(220, 280, () => [
    ground(220, 280, 'red', 16),
    hero('wrapped-gift', 110, 58, 64),
  ]),
  'corvel_coin_icon_money_tip.png': scene(150, 110, () => [
    art('coin', 28, 84, 38),
    art('coin', 124, 88, 30),
    hero('money-bag', 75, 55, 82),
  ]),
  'corvel_coin_top_bg_1.png': scene(375, 460, () => [
    ground(375, 460, 'orange'),
    art('coin', 84, 322, 40),
    art('coin', 294, 300, 32),
    hero('money-bag', 187.5, 280, 96),
    button('去使用', 187.5, 348, 96, 30, CREAM, '#C22B1E'),
  ]),
  'corvel_coin_top_money_bg.png': plain(120, 60, '#FFF6E0', 10),
  'corvel_coin_good_house.png': label('逛好房', 90, 36, RED, CREAM),
  'corvel_coin_my_house.png': label('我的房源', 90, 36, RED, CREAM),
  'receive_welfare_allowance.gif': animation(150, 50, (phase) => [
    moved(
      `translate(75 25) scale(${0.96 + 0.04 * Math.sin(2 * Math.PI * phase)})`,
      button('领福利津贴', 0, 0, 148, 46, RED, WHITE),
    ),
  ]),
  'corvel_coin_task_modal_bg_1.png': plain(375, 480, fading('orange'), 16),
  'corvel_coin_task_modal_bg_header.png': plain(180, 38, rich('red'), 19),
  'corvel_coin_task_modal_footer_bg.png': plain(375, 60, soft('orange')),
  'corvel_coin_top_house_btn_left.png': label('房源置顶', 105, 40, WHITE, rich('red')),
  'corvel_coin_top_house_btn_center.png': label('兑换津贴', 105, 40, WHITE, rich('orange')),
  'corvel_coin_top_house_btn_right.png': label('我的津贴', 105, 40, WHITE, rich('purple')),
  'corvel_coin_top_house_footer_bg.png': plain(375, 133, fading('orange')),
  'welfare_guide_client.png': pointList(375, 500, 'blue', '津贴怎么赚', [
    ['calendar', '每日签到', '每天来看看，津贴天天领'],
    ['share-forward', '分享房源', '把好房分享给微信好友或朋友圈'],
    ['file-certificate', '实名认证', '认证一次，还可在线签约'],
    ['key-2', '约看vu好房', '预约并完成一次实地看房'],
    ['user-add', '邀请好友', '好友填写您的推广码即可'],
  ]),
  'welfare_guide_owner.png': pointList(375, 500, 'blue', '业主还能多赚', [
    ['edit-2', '房源自荐', '用自己的话介绍您的房子'],
    ['camera', '上传照片和视频', '有图有视频，更受买家关注'],
    ['file-certificate', '上传证件', '核验身份和产权，成交更快'],
    ['safety-certificate', '升级vu好房', '获得更多曝光和专属服务'],
    ['rocket', '津贴换置顶', '让更多买家先看到您的房子'],
  ]),
  'welfare_guide_spend.png': pointList(375, 400, 'blue', '三步抵扣佣金', [
    ['signature', '1 签约', '请经纪人出示合同上的二维码'],
    ['scan', '2 扫码', '在“立即使用”中点击“前往兑换”'],
    ['wallet-3', '3 抵扣', '津贴直接抵佣金，明细随时可查'],
  ]),
  'welfare_guide_notes.png': pointList(375, 400, 'blue', '温馨提示', [
    ['location', '适用城市', '仅在已开通福利津贴的城市使用'],
    ['shield', '本人使用', '登录手机号需与合同一致并已实名'],
    ['bill', '不可提现', '津贴不能提现，也不能转赠'],
  ]),
  'app_invitation_bg.png': pageHead(1110, '邀好友 得津贴', '好友填写推广码，福利即到账', 'wrapped-gift', 'red'),
  'wechat_invitation_bg.png': pageHead(850, '好友邀你来找房', '填写推广码，为好友攒津贴', 'red-envelope', 'orange'),
  'poster_center_down_bg_1.png': plain(351, 460, '#FFF9EE', 14),
  'poster_center_title_bg.png': plain(260, 40, rich('orange'), 20),
  'poster_center_title_1.png': label('输入好友推广码', 200, 28, RED),
  'poster_footer_weachet_bg.png': plain(300, 45, rich('gold'), 22.5),
  'pin_page_bg.png': backdrop(375, 812, 'red'),
  'pin_help_bg.png': backdrop(375, 300, 'red'),
  'pin_sub_title.png': scene(250, 34, () => [shape('M0 0h250l-12 17 12 17H0l12-17z', '#C22B1E')]),
  'pin_title_bg.png': plain(287, 280, '#FFF6E0', 16),
  'pin_opacity_bg.png': plain(351, 500, '#A81E1499', 12),
  'pin_circle_bg.png': scene(130, 130, () => [circle(65, 65, 65, rich('gold'))]),
  'pin_circle.png': scene(127, 127, () => [circle(63.5, 63.5, 58, '#FFF6E0', outline(CREAM, 3))]),
};
