/*
 * Draws the page on which an owner photographs certificates. The model is made with the visit;
 * once its record is there, the shown slots appear with their photos, followed by tiles for what
 * may still be added. Pressing a tile sends the slot's name and the tile's place to the model,
 * whose changed slots draw the page anew. The page's back button and the submit button call the
 * model directly.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { Button } from '#/ui/Button';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CFlex } from '#/ui/style';
import { ButtonBar } from '../parts/ButtonBar';
import { FloatingAgent } from '../parts/FloatingAgent';
import { Heading } from '../parts/Heading';
import { OwnerPage } from '../parts/OwnerPage';
import { AddTile, PhotoTile, ShootingNotes } from '../parts/tiles';
import { EMBLEM, IDENTITY_CARD, PORTRAIT, type Slot, UploadCertificateModel } from './UploadCertificate.model';

/**
 * Without a `place`, the model puts the new photo behind the others.
 */
interface Missing {
  text: string;
  ground?: string;
  place?: number;
}

const CARD_SIDES: Missing[] = [
  { place: PORTRAIT, text: '添加身份证人像面', ground: `${HttpConfig.IMAGEURL}/contract_human_face_bg.png` },
  { place: EMBLEM, text: '添加身份证国徽面', ground: `${HttpConfig.IMAGEURL}/contract_national_emblem_bg.png` },
];

export default observer(function UploadCertificateScreen(params: RouteParams['uploadCertificate']) {
  const page = useModel((visit) => new UploadCertificateModel(visit, params));
  // A photo gets its delete handler only with `CanDelete`, so one on file without it can just be
  // looked at.
  return (
    <OwnerPage title="上传产权证" onBack={page.goBack}>
      <WhenLoaded record={page.filed.record} waiting={<View />} none={null}>
        {() => (
          <>
            <ScrollView contentContainerStyle={styles.content}>
              {page.shownSlots.map((slot) => (
                <View key={slot.name}>
                  <Heading text={`${slot.name}上传`} />
                  <View style={styles.tiles}>
                    {slot.photos.map((photo, index) => (
                      <PhotoTile
                        key={index}
                        source={photo.PhotoUrl}
                        label={`${slot.name}照片`}
                        onDelete={photo.CanDelete ? () => page.remove(slot.name, photo) : undefined}
                        style={styles.tile}
                      />
                    ))}
                    {missingOf(slot).map(({ place, text, ground }) => (
                      <AddTile
                        key={text}
                        text={text}
                        ground={ground}
                        onPress={() => page.add(slot.name, place)}
                        style={styles.tile}
                      />
                    ))}
                  </View>
                </View>
              ))}
              {page.shownSlots.length > 0 && (
                <ShootingNotes
                  lines={['上传证件时隐藏关键信息，如：身份证号码、产权地址、居住地址等未按要求拍摄有被退回的风险哦！']}
                />
              )}
            </ScrollView>
            <ButtonBar>{page.showButton && <Button text="提交" onPress={page.submit} />}</ButtonBar>
          </>
        )}
      </WhenLoaded>
      <FloatingAgent agent={page.filed.agent.value} />
    </OwnerPage>
  );
});

/**
 * An identity card has a tile for each side not yet taken, whatever its quantity: with only an
 * emblem at place 1, the portrait tile remains. Other kinds have a single tile until their count
 * equals the quantity; a quantity of 0 or none keeps it there for good.
 */
function missingOf({ name, quantity, photos }: Slot): Missing[] {
  if (name === IDENTITY_CARD) return CARD_SIDES.filter((side) => !photos.some(({ place }) => place === side.place));
  return quantity && photos.length === quantity ? [] : [{ text: `添加${name}` }];
}

/**
 * Two tiles of 48% share a row, and the remaining 4% becomes the gap between them.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 15, paddingBottom: 90 },
  tiles: { ...CFlex.row, ...CFlex.warp, justifyContent: 'space-between', rowGap: 12 },
  tile: { width: '48%', aspectRatio: 1.5 },
});
