/*
 * Draws the bar of promise titles, a coloured band with the title of the chosen article, and the
 * article itself as a web page. Choice, address and loading message belong to the model; the view
 * passes on taps and the end of loading, and lends the model a way to scroll the bar.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { WebPage } from '#/ui/web/WebPage';
import { cards } from '../blocks/cardStyles';
import { MyDealModel, TITLE_WIDTH } from './MyDeal.model';

export default observer(function MyDealScreen(params: RouteParams['myDeal']) {
  const bar = useRef<ScrollView>(null);
  // The model is built before the bar is mounted, so the ref is read at the moment of scrolling
  // and not when the callback is made.
  const page = useModel((visit) => new MyDealModel(visit, params, (x) => bar.current?.scrollTo({ x })));
  // Built once and used for all states of the groups. The article depends on its guid alone, so it
  // can load while the titles are still on their way or if there are none.
  const body = (
    <>
      <ScrollView ref={bar} role="tablist" horizontal showsHorizontalScrollIndicator={false} style={styles.bar}>
        {page.promises.map((promise) => (
          <UnderlinedTab
            key={promise.guid}
            name={promise.title ?? ''}
            isCurrent={promise === page.chosen}
            onPress={() => page.changeNav(promise)}
            style={styles.tab}
            nameStyle={styles.name}
          />
        ))}
      </ScrollView>
      <View style={styles.band}>
        <Text numberOfLines={1} style={styles.title}>
          {page.chosen?.articleTitle}
        </Text>
      </View>
      <View style={[cards.card, styles.article]}>
        {!!page.pageAddress && (
          <WebPage url={page.pageAddress} label="服务承诺" scrollEnabled onLoadEnd={page.pageLoaded} />
        )}
      </View>
    </>
  );
  return (
    <RenderRoot contentStyle={cards.page}>
      <PageHeader title="我的交易" noSplit />
      <WhenLoaded record={page.groups} waiting={body} none={body}>
        {() => body}
      </WhenLoaded>
    </RenderRoot>
  );
});

/**
 * The negative margin of the band pulls the article card 48 up over it. The bar neither grows nor
 * shrinks, so the article takes the remaining height.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, height: 46, backgroundColor: CColor.CommonWhite },
  tab: { width: TITLE_WIDTH, paddingHorizontal: 0 },
  name: { fontSize: 14 },
  band: { height: 104, marginBottom: -48, padding: 22, backgroundColor: CColor.CommonPurple },
  title: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonWhite },
  article: { flex: 1, marginBottom: 12, padding: 0, overflow: 'hidden' },
});
