/*
 * Draws the floating header over the house page, with buttons to compare, follow, chat about and
 * share the house. The state comes from the page's model and from the section tabs, whose scroll
 * position helps decide whether the header is solid. A press either goes to another screen or
 * changes the model, and as an observer the header redraws from what changed.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { iosWechat } from '#/platform/device';
import { afterLogin } from '#/services/loginGuard';
import { appPictures } from '#/ui/appPictures';
import { FloatingButton, FloatingHeader } from '#/ui/detail/sections/FloatingHeader';
import type { SectionTabs } from '#/ui/detail/sections/SectionTabs';
import type { HouseDetailModel } from './HouseDetail.model';

interface Props {
  page: HouseDetailModel;
  sections: SectionTabs;
  children: ReactNode;
}

export const HouseHeader = observer(function HouseHeader({ page, sections, children }: Props) {
  const { start, actions, params } = page;
  const agent = start ? page.agent : null;
  const isSolid = sections.showTopHeader || !start;
  // Each button names two pictures, one for lying over the photos and one for the solid header.
  // With isSolid true, icon('compare_white', 'compare_black') ends in app_icon_compare_black.png.
  // A followed house passes the same red picture twice, so its icon stays the same in both.
  const icon = (overPicture: string, onWhite: string) =>
    `${IMAGE_ICON_URL}/app_icon_${isSolid ? onWhite : overPicture}.png`;

  // Following and chatting ask for a login first. Comparing does not, and sharing only opens the
  // sheet, where the login is asked for once a way to share is chosen.
  return (
    <FloatingHeader isSolid={isSolid} onBack={actions.goBack} below={start && children}>
      {start && (
        <View style={styles.buttons}>
          <FloatingButton
            label="对比"
            picture={icon('compare_white', 'compare_black')}
            onPress={() => push('compareHouse', { tradeType: page.tradeType, houseGuid: page.guid })}
          />
          <FloatingButton
            label={actions.collection ? '取消关注房源' : '关注房源'}
            picture={
              actions.collection
                ? icon('collection_red_1', 'collection_red_1')
                : icon('collection_white_1', 'collection_black')
            }
            onPress={() => afterLogin(actions.toggleFollow)}
          />
          {agent?.guid ? (
            <FloatingButton
              label="联系经纪人"
              picture={icon('news_white', 'news_black')}
              onPress={() => afterLogin(() => push('msgChat', { agentGuid: agent.guid, sendHouseMsg: true }))}
            />
          ) : null}
          {iosWechat && (
            <FloatingButton
              label="分享"
              picture={params.activityShare ? appPictures['home_icon_fxt.png'] : icon('share_white', 'share_black_1')}
              onPress={() => page.updateState({ showShare: true })}
            />
          )}
        </View>
      )}
    </FloatingHeader>
  );
});

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row' },
});
