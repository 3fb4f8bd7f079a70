/*
 * Shows the home tab's shortcuts and opens their pages. The small entries depend on the city and
 * are split over a carousel, whose shown page sets the height of its panel. Large and small
 * buttons share one way of opening, which puts login and the city's company before the navigation.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { afterLogin } from '#/services/loginGuard';
import { ensureCityCompany } from '#/services/scope';
import { Carousel } from '../gallery/Carousel';
import { CColor, CFlex } from '../style';
import { type HomeNavEntry, smallEntriesIn, TOP_ENTRIES } from './homeNavEntries';
import { NavButton } from './NavButton';

const PER_ROW = 5;
const ROW_HEIGHT = 60;
const DOTS_HEIGHT = 14;

/** The feature grid of the home tab: four large entries over two pages of small ones. */
export const HomeTabNav = observer(function HomeTabNav({ cityCode }: { cityCode: string }) {
  const [shownPage, setShownPage] = useState(0);
  const entries = smallEntriesIn(cityCode);
  // The second page takes everything after the fifth entry, so it may need several rows.
  const pages = [entries.slice(0, PER_ROW), entries.slice(PER_ROW)];
  // Twelve entries give pages of 5 and 7: one row and a height of 74, then two rows and 134. An
  // empty page leaves just the 14 for the dots.
  const rows = Math.ceil((pages[shownPage]?.length ?? 0) / PER_ROW);

  function open(entry: HomeNavEntry) {
    // Wrapped in a function so that `afterLogin` can be handed the remaining steps; entries
    // without `isLogin` run them at once.
    const goOn = () => ensureCityCompany(cityCode, () => push(entry.page, entry.params));
    if (entry.isLogin) afterLogin(goOn);
    else goOn();
  }

  return (
    <View>
      <View style={styles.top}>
        {TOP_ENTRIES.map((entry) => (
          <NavButton key={entry.title} title={entry.title} icon={entry.icon} onPress={() => open(entry)} />
        ))}
      </View>
      <Carousel
        slides={pages}
        onChange={setShownPage}
        style={[styles.panel, { height: rows * ROW_HEIGHT + DOTS_HEIGHT }]}
        dotsStyle={styles.dots}
        dotStyle={styles.dot}
        activeDotStyle={styles.currentDot}
        renderSlide={(page) => (
          <View style={styles.page}>
            {page.map((entry) => (
              <NavButton
                key={entry.title}
                small
                title={entry.title}
                icon={entry.icon}
                onPress={() => open(entry)}
                style={styles.cell}
              />
            ))}
          </View>
        )}
      />
    </View>
  );
});

/**
 * The cell width follows PER_ROW: 100 / 5 makes 20%.
 */
const styles = StyleSheet.create({
  top: { ...CFlex.row, paddingHorizontal: 12, paddingVertical: 2 },
  panel: { marginHorizontal: 12, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  page: { ...CFlex.row, ...CFlex.warp, paddingTop: 4 },
  cell: { width: `${100 / PER_ROW}%`, height: ROW_HEIGHT },
  dots: { bottom: 6, gap: 3 },
  dot: { width: 10, height: 3, backgroundColor: '#DDDDE2' },
  currentDot: { backgroundColor: CColor.CommonGeneralGray },
});
