/*
 * A row of tags over one content area, which holds either a page of the H5 site or the app's own
 * video list. The chosen tag, the city and the company's settings together decide what is shown.
 * The address is worked out anew on each render and doubles as the web view's key, so another tag
 * or city mounts a fresh page instead of steering the old one.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { ISANDROID } from '#/platform/device';
import { getCityCompany } from '#/services/chosenCity';
import { isElsewhere } from '#/services/place';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useChosenCity } from '#/ui/useChosenCity';
import { BridgeWebView } from '#/ui/web/BridgeWebView';
import MoreVideoScreen from './list/MoreVideo';

interface Tag {
  text: string;
  /** Its route in the H5 site, for "<city code>/<company guid>". The tag without one lists the videos. */
  route?: (scope: string) => string;
}

/**
 * The first tag is the one chosen at opening and the one fallen back to, so it must be a tag that
 * is not filtered out.
 */
const TAGS: Tag[] = [
  { text: '好房', route: (scope) => `goodRoom/${scope}?isApp=true` },
  { text: '发现', route: (scope) => `dynamicFind/${scope}` },
  { text: '法律', route: () => 'dynamicLaw?isApp=true' },
  { text: '直播' },
];

/** The tab "看点". */
export default observer(function FinderScreen() {
  const [chosen, setChosen] = useState(TAGS[0] as Tag);
  const city = useChosenCity();
  // Without a city, or while `isElsewhere` holds for it, no address is built and the web page is
  // left out.
  const isMoving = !city || isElsewhere({ cityCode: city.city_code });
  const tags = TAGS.filter(({ route }) => route || nimStore.companyConfig.live);
  // If `live` is switched off while the video tag is chosen, that tag drops out of `tags` and the
  // first is shown.
  const selected = tags.includes(chosen) ? chosen : (TAGS[0] as Tag);
  // City 1234 with company c1 gives `goodRoom/1234/c1?isApp=true`; without a company guid the last
  // part is 0.
  const url = !isMoving && selected.route?.(`${city.city_code}/${getCityCompany().companyGuid || 0}`);
  return (
    <RenderRoot>
      {ISANDROID && <StatusBarComp />}
      <View role="tablist" style={styles.tags}>
        {tags.map((tag) => (
          <Tap
            key={tag.text}
            role="tab"
            aria-selected={tag === selected}
            onPress={() => setChosen(tag)}
            style={styles.tag}
          >
            <Text style={[styles.text, tag === selected && styles.selectedText]}>{tag.text}</Text>
            <View style={[styles.bar, tag === selected && styles.selectedBar]} />
          </Tap>
        ))}
      </View>
      {!selected.route && <MoreVideoScreen showHeader={false} />}
      {url && <BridgeWebView key={url} label={selected.text} url={`${HttpConfig.CORVEL_TO_WEIXIN}/#/${url}`} />}
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  tags: { ...CFlex.row, height: 55, marginTop: 4 },
  tag: { ...CFlex.cc, flex: 1 },
  text: { fontSize: 16, lineHeight: 28, color: CColor.CommonBlack },
  selectedText: { fontSize: 20, fontWeight: '800' },
  bar: { width: 22, height: 3, marginTop: 4, borderRadius: 2 },
  selectedBar: { backgroundColor: CColor.CommonPurple },
});
