/*
 * Shows the city's programme in blocks, with sharing in the header and one call to action at the
 * bottom. The model decides which programme it is and in what order the blocks come. The blocks
 * wait for the configuration, while the bottom changes from the entrust button to the recommended
 * agent once one is known.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { RecommedAgent } from '#/ui/agent/ownerKit';
import { Button } from '#/ui/Button';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor } from '#/ui/style';
import { ButtonBar } from '../parts/ButtonBar';
import { OwnerPage } from '../parts/OwnerPage';
import { Block } from './activityBlocks';
import { CitySaleHouseDetailModel } from './CitySaleHouseDetail.model';

/** Introduces the joint sale or the good-house upgrade, in the blocks that the city has set up. */
export default observer(function CitySaleHouseDetailScreen(params: RouteParams['citySaleHouseDetail']) {
  const page = useModel((visit) => new CitySaleHouseDetailModel(visit, params));
  const { kind, agent } = page;
  // The button merely sets a flag in the model; the sheet below reads that flag and clears it
  // through closeModal.
  const share = (
    <HeaderButton label="分享" icon="share-alt" color={CColor.CommonBlack} onPress={() => page.setShowShare(true)} />
  );
  // The deals go to the blocks as a loader, not as a list, so the page need not wait for them.
  // Blocks also learn whether an agent is shown.
  return (
    <OwnerPage title={`${kind.title}介绍`} rightComponent={share}>
      <ScrollView contentContainerStyle={styles.content}>
        <WhenLoaded record={page.config} waiting={<View />} none={null}>
          {() =>
            page.blocks.map((block, index) => (
              <Block key={index} block={block} activity={kind.title} hasAgent={!!agent} deals={page.deals} />
            ))
          }
        </WhenLoaded>
      </ScrollView>
      {agent ? (
        <RecommedAgent agent={agent} />
      ) : (
        <ButtonBar>
          <Button text={kind.bottomText} onPress={page.entrust} />
        </ButtonBar>
      )}
      <ShareModal
        show={page.showShare}
        showShareTimeLine={false}
        shareWechat={page.share}
        closeModal={() => page.setShowShare(false)}
      />
    </OwnerPage>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
});
