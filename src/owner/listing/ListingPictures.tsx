/*
 * Shows a listing's pictures as tabs over one carousel, or a stock picture if there are none. The
 * tabs are worked out from the record at each render; the outer component remembers only the
 * tapped title, and the inner one the position within a tab. The VR tab also gets a button that
 * opens the tour in a web page and a small thumbnail.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { VerifiedHouse } from '#/core/records/owner';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { appPictures } from '#/ui/appPictures';
import { Carousel } from '#/ui/gallery/Carousel';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { isForSale, type PictureTab, pictureTabs } from './listingRecord';

export function ListingPictures({ record }: { record: VerifiedHouse }) {
  const [wanted, setWanted] = useState<PictureTab['title']>();
  const tabs = pictureTabs(record);
  // Before the first tap no title is wanted, so the first tab is shown. The same happens if a
  // reload removes the tab she had chosen.
  const chosen = tabs.find(({ title }) => title === wanted) ?? tabs[0];
  // Reached only when there are no tabs at all. A house both for sale and for rent gets the sale
  // picture.
  if (!chosen) {
    return (
      <Picture
        source={`${HttpConfig.IMAGEURL}/empty_${isForSale(record) ? 'sell' : 'rent'}_bg.png`}
        photo
        style={styles.area}
      />
    );
  }
  // The key makes React mount new Slides for each tab, so that counting starts again. Without it,
  // going from the fifth picture of one tab to a tab with two would read '5/2'. The button,
  // thumbnail and pills follow the slides because later siblings are drawn on top.
  return (
    <View style={styles.area}>
      <Slides key={chosen.title} tab={chosen} />
      {chosen.title === 'VR' && (
        <>
          <Tap
            label="VR看房"
            onPress={() => push('myWebView', { url: record.VRUrl, title: 'VR看房' })}
            style={styles.vr}
          >
            <Picture source={appPictures['mini_icon_vr.png']} style={StyleSheet.absoluteFill} />
          </Tap>
          <View style={styles.thumbnail}>
            <Picture source={chosen.slides[0]?.PhotoUrl} photo style={StyleSheet.absoluteFill} />
            <Text style={styles.caption}>设计效果</Text>
          </View>
        </>
      )}
      <View role="tablist" style={styles.pills}>
        {tabs.map(({ title }) => (
          <Tap
            key={title}
            role="tab"
            aria-selected={title === chosen.title}
            hitSlop={{ top: 10, bottom: 10 }}
            onPress={() => setWanted(title)}
            style={[styles.pill, title === chosen.title && styles.chosenPill]}
          >
            <Text style={[styles.pillText, title === chosen.title && styles.white]}>{title}</Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

function Slides({ tab: { slides, title } }: { tab: PictureTab }) {
  // Counts from zero, so the third of five pictures has index 2 and reads '3/5'. A single picture
  // gets no counter.
  const [index, setIndex] = useState(0);
  // A floor plan must be seen whole, even with empty margins; other pictures fill the area and may
  // lose their edges.
  const fit = title === '户型' ? 'contain' : 'cover';
  return (
    <>
      <Carousel
        slides={slides}
        dots={false}
        onChange={setIndex}
        style={styles.area}
        renderSlide={({ PhotoUrl }) => (
          <Picture source={PhotoUrl} fallback={Constants.DEFAULT_HOUSE} fit={fit} style={styles.area} />
        )}
      />
      {slides.length > 1 && <Text style={styles.count}>{`${index + 1}/${slides.length}`}</Text>}
    </>
  );
}

/**
 * Darkens the ground behind the white caption and counter, which would be hard to read on a bright
 * photo.
 */
const SHADE = 'rgba(0,0,0,0.45)';

/**
 * The height in area serves the frame, the carousel, its slides and the stock picture alike. The
 * VR button is placed to match it: top 90 plus half of its own 60 is 120, the middle of 240, so a
 * new height needs a new top.
 */
const styles = StyleSheet.create({
  area: { height: 240 },
  vr: { position: 'absolute', top: 90, alignSelf: 'center', width: 60, height: 60 },
  thumbnail: {
    position: 'absolute',
    left: 10,
    bottom: 10,
    justifyContent: 'flex-end',
    width: 80,
    height: 78,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 6,
    borderColor: CColor.CommonWhite,
  },
  caption: { fontSize: 11, lineHeight: 20, textAlign: 'center', color: CColor.CommonWhite, backgroundColor: SHADE },
  pills: { ...CFlex.row, position: 'absolute', bottom: 10, alignSelf: 'center', gap: 6 },
  pill: { ...CFlex.cc, width: 46, height: 24, borderRadius: 12, backgroundColor: 'rgba(255,255,255,0.85)' },
  chosenPill: { backgroundColor: CColor.CommonOrginRed },
  pillText: { fontSize: 12, color: CColor.CommonBlack },
  white: { color: CColor.CommonWhite },
  count: {
    position: 'absolute',
    right: 10,
    bottom: 12,
    paddingHorizontal: 8,
    overflow: 'hidden',
    borderRadius: 10,
    fontSize: 11,
    lineHeight: 20,
    color: CColor.CommonWhite,
    backgroundColor: SHADE,
  },
});
