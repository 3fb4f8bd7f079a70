/*
 * Shows the service promises of the city under a picture with their title. The texts come from the
 * configuration at hand and not from a request, so there is no paging and no waiting state.
 * promisesShown splits the list into title and promises, and the route's type narrows it to a
 * single kind.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ServiceCommitmentItem } from '#/core/records/city';
import type { RouteParams } from '#/core/routes';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { getServiceCommitmentConfig } from '#/services/text/companyTexts';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { frames } from '#/ui/row/frames';
import { Title } from '#/ui/row/lines';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { ListWithBackToTop } from '../ListWithBackToTop';
import { promisesShown } from './promises';

export default function PromiseScreen({ type }: RouteParams['promise']) {
  // The initializer runs once, when the screen mounts, so a later change of the configuration or
  // the type does not alter an open screen. With type "3" the title item and the items of type 3
  // are picked, and the title item is then left out of the rows.
  const [{ title, promises }] = useState(() => promisesShown(getServiceCommitmentConfig().data, type));
  // The picture comes first so that it lies behind the title; the purple background shows where it
  // has not been drawn.
  const head = (
    <View style={styles.head}>
      <Picture source={`${IMAGE_OTHER_URL}/app_agent_promise_bg.png`} fit="cover" style={StyleSheet.absoluteFill} />
      <Text style={styles.headText}>{title}</Text>
    </View>
  );
  // isLoaded is set outright because the data is there from the start, so an empty list can show
  // its text at once.
  return (
    <RenderRoot>
      <PageHeader title="服务承诺" />
      <ListWithBackToTop
        isLoaded
        data={promises}
        header={head}
        emptyComponentText="暂无服务承诺"
        renderItem={({ item }) => <PromiseRow promise={item} />}
      />
    </RenderRoot>
  );
}

function PromiseRow({ promise }: { promise: ServiceCommitmentItem }) {
  return (
    <View style={[frames.row, frames.beside, frames.divided, styles.row]}>
      <Picture source={promise.icon} style={styles.icon} />
      <View style={frames.lines}>
        <Title text={promise.header} />
        <Text style={styles.content}>{promise.content}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    backgroundColor: CColor.CommonPurple,
    justifyContent: 'center',
    height: 150,
    paddingLeft: 20,
    paddingRight: 130,
  },
  headText: { fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: CColor.CommonWhite },
  row: { paddingVertical: 18 },
  icon: { width: 45, height: 45 },
  content: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
});
