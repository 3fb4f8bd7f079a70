/*
 * Fills one page of the swiper with the video, the pictures or the tour of its house. The current
 * page follows the medium chosen in the `SwiperPageModel`, while the others keep to the first
 * medium of their own house. All pages share one `Playback`, but only the current one hands it to
 * its `Film`; elsewhere the film loads and waits.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { Carousel } from '#/ui/gallery/Carousel';
import { Picture } from '#/ui/Picture';
import { CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { isWebAddress } from '#/ui/web/pageAddress';
import { WebPage } from '#/ui/web/WebPage';
import { PauseLayer, PlaySign, pill } from '../overVideo';
import { Film } from '../player/Film';
import { firstMediumOf, type SwiperPageModel } from './SwiperPage.model';

const SIGN_SIZE = 60;

interface Props {
  page: SwiperPageModel;
  house: RealHouse;
  isCurrent: boolean;
}

/** A neighbour waits with what it will open on. */
export const HouseMedia = observer(function HouseMedia({ page, house, isCurrent }: Props) {
  const { playback } = page;
  // `begin` in the model sets the same first medium when a page becomes current, so what the
  // neighbour has loaded stays in use.
  const medium = isCurrent ? page.medium : firstMediumOf(house);
  if (medium === 'pictures') return <Pictures house={house} turns={isCurrent} />;
  if (medium === 'vr') return <Tour url={house.vrUrl} />;
  return (
    <Film
      address={house.videoUrl}
      poster={house.videoImageUrl}
      fit="fill"
      playback={isCurrent ? playback : undefined}
      onEnd={playback.replay}
    >
      <PauseLayer isPaused={playback.isPaused} size={SIGN_SIZE} onPress={playback.toggle} />
    </Film>
  );
});

/**
 * Only the current page turns its pictures by itself.
 */
function Pictures({ house, turns }: { house: RealHouse; turns: boolean }) {
  const [index, setIndex] = useState(0);
  // A house without pictures gets a single slide with its cover, and `Picture` has a fallback
  // should that be missing too. One slide shows no count.
  const addresses = house.images?.length ? house.images.map(({ serverPath }) => serverPath) : [house.coverImage];
  return (
    <>
      <Carousel
        loop
        autoplay={turns}
        dots={false}
        slides={addresses}
        onChange={setIndex}
        style={StyleSheet.absoluteFill}
        renderSlide={(address) => (
          <Picture source={address} fallback={Constants.DEFAULT_HOUSE} photo={false} style={styles.picture} />
        )}
      />
      {addresses.length > 1 && (
        <View style={[pill.frame, styles.count]}>
          <Text style={pill.text}>{`${index + 1}/${addresses.length}`}</Text>
        </View>
      )}
    </>
  );
}

/**
 * The tap layer covers the embedded page, so the tour cannot be steered here: a tap anywhere opens
 * it on a screen of its own.
 */
function Tour({ url }: { url?: string }) {
  return (
    <>
      {isWebAddress(url) && <WebPage url={url} label="VR看房" scrollEnabled={false} />}
      <Tap label="打开VR" feedback="none" onPress={() => push('myWebView', { url, type: 1 })} style={styles.overTour}>
        <PlaySign size={SIGN_SIZE} />
      </Tap>
    </>
  );
}

const styles = StyleSheet.create({
  // Clear of the house's card.
  picture: { flex: 1, marginBottom: 120 },
  count: { position: 'absolute', right: 12, bottom: 44, backgroundColor: 'rgba(255,255,255,0.18)' },
  overTour: { ...StyleSheet.absoluteFill, ...CFlex.cc, backgroundColor: 'rgba(0,0,0,0.2)' },
});
