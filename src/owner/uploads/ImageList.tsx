/*
 * Shows an owner's house with two tabs in the header, one for photos and one for the video, and
 * adds the agent on top. Nothing of either tab is drawn before the record of the house has loaded.
 * The photos are laid out by group in lines of three, and their tiles call the model to add,
 * replace or remove. The model holds the chosen tab and the photos, so switching tabs loses
 * neither.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { useWindow } from '#/platform/device';
import { Button } from '#/ui/Button';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CFlex } from '#/ui/style';
import { ButtonBar } from '../parts/ButtonBar';
import { FloatingAgent } from '../parts/FloatingAgent';
import { Heading } from '../parts/Heading';
import { OwnerPage } from '../parts/OwnerPage';
import { AddTile, PhotoTile, ShootingNotes } from '../parts/tiles';
import { HouseVideo } from '../video/HouseVideo';
import { ImageListModel, PHOTOS, VIDEO } from './ImageList.model';

const NOTES = [
  '拍摄建议房屋干净整洁，拍摄厅卧厨卫阳各一张；',
  '图片严禁附带个人信息及电话，注意保护个人隐私；',
  '未按要求拍摄有被退回的风险哦！',
];

export default observer(function ImageListScreen(params: RouteParams['imageList']) {
  const page = useModel((visit) => new ImageListModel(visit, params));
  const tabs = (
    <View role="tablist" style={CFlex.row}>
      <UnderlinedTab name="图片" isCurrent={page.tab === PHOTOS} onPress={() => page.chooseTab(PHOTOS)} />
      <UnderlinedTab name="视频" isCurrent={page.tab === VIDEO} onPress={() => page.chooseTab(VIDEO)} />
    </View>
  );
  // The back button of the header runs the same `goBack` as the back key, so both ask about unsent
  // work. The agent stands outside the loading frame and has a record of its own.
  return (
    <OwnerPage centerComponent={tabs} onBack={page.goBack}>
      <WhenLoaded record={page.filed.record} waiting={<View />} none={null}>
        {() => (page.tab === PHOTOS ? <Photos page={page} /> : <HouseVideo video={page.video} />)}
      </WhenLoaded>
      <FloatingAgent agent={page.filed.agent.value} />
    </OwnerPage>
  );
});

/**
 * A photo with `CanDelete` unset gets no handlers, so it can be seen but not replaced or deleted.
 * The tile for adding closes each group, which gives an empty group a way to receive its first
 * photo. The notes wait until there is a group.
 */
const Photos = observer(function Photos({ page }: { page: ImageListModel }) {
  // Three tiles, two gaps and both margins share the width. At 390 that is (390 - 30 - 20) / 3,
  // rounded down to 113; three of these with their gaps take 359 of the 360 available. Rounding up
  // would push the third tile to the next line.
  const tile = { width: Math.floor((useWindow().WIDTH - 2 * MARGIN - 2 * GAP) / 3), aspectRatio: 1.3 };
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        {page.groups.map(({ name, photos }) => (
          <View key={name}>
            <Heading text={name} />
            <View style={styles.tiles}>
              {photos.map((photo, index) => (
                <PhotoTile
                  key={index}
                  source={photo.PhotoUrl}
                  label={`${name}照片`}
                  onPress={photo.CanDelete ? () => page.replace(photo) : undefined}
                  onDelete={photo.CanDelete ? () => page.remove(photo) : undefined}
                  style={tile}
                />
              ))}
              <AddTile text="添加图片" onPress={() => page.add(name)} style={tile} />
            </View>
          </View>
        ))}
        {page.groups.length > 0 && <ShootingNotes lines={NOTES} />}
      </ScrollView>
      <ButtonBar>
        <Button text="完成" onPress={page.submit} />
      </ButtonBar>
    </>
  );
});

/**
 * Used both in the styles and in the width of a tile, so the two cannot drift apart. `Photos` may
 * read it although it stands further up, because it runs only after the module has been evaluated.
 */
const MARGIN = 15;
const GAP = 10;

const styles = StyleSheet.create({
  content: { paddingHorizontal: MARGIN, paddingBottom: 90 },
  tiles: { ...CFlex.row, ...CFlex.warp, gap: GAP },
});
