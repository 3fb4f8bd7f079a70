/*
 * Draws the messages that concern a customer's own house or their wish for one. Each card reads
 * its notice, returns nothing if the detail data is missing, and lets the text helpers word the
 * details before laying them out. A tap passes the data on to the matching opener, together with
 * the bubble host or its visit function, so the navigation rules stay outside these cards.
 */
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { Cover } from '#/ui/row/Cover';
import { Facts, Title } from '#/ui/row/lines';
import { PriceLine } from '#/ui/row/Price';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { useBubbleHost } from '../../bubbles/bubbleHost';
import { Beside, Card, CardFoot, type CardProps, CardTitle, cardStyle } from '../cardParts';
import { CERTIFICATE_TASK, openDemandTask, openListingTask, openOwnerService } from '../cardTaps';
import { demandFacts, listingTaskLines, ownerServiceTitle, servedHouseLines } from '../cardTexts';
import { readCustomerResource, readOwnerNotice } from '../notices';

/** Something was done on the customer's house. */
export function OwnerServiceItemView({ msg }: CardProps) {
  const host = useBubbleHost();
  const notice = readOwnerNotice(msg.extension);
  // The lines below read fields of DetailData directly, so this check has to come before them.
  if (!notice?.DetailData) return null;
  const { title, facts, price, unitPrice } = servedHouseLines(notice.DetailData);
  // Heading and sentence each have a fallback: an empty HeaderMsg with Type 3 gives VR房源拍摄成功, and
  // an empty Content gives the message text. The opener receives the whole host here, not just
  // visit.
  return (
    <Card onPress={() => openOwnerService(host, notice)}>
      <CardTitle text={notice.HeaderMsg || ownerServiceTitle(notice.Type)} />
      <Text style={cardStyle.sentence}>{notice.Content || msg.data}</Text>
      <Beside cover={<Cover source={notice.DetailData.Cover} style={styles.cover} />}>
        <Title text={title} lines={2} />
        <Facts text={facts} lines={2} />
        <PriceLine aside={unitPrice}>
          <Text style={cardStyle.price}>{price}</Text>
        </PriceLine>
      </Beside>
      <CardFoot text="查看详情" />
    </Card>
  );
}

/** The owner is asked to check the listing, or to upload its certificate. */
export function HouseResourceItemView({ msg }: CardProps) {
  const { visit } = useBubbleHost();
  const notice = readOwnerNotice(msg.extension);
  // An empty object is truthy, so its keys are counted as well. Otherwise a house without any
  // field would be drawn as a card with no title and the no-data text for a price.
  if (!notice?.DetailData || Object.keys(notice.DetailData).length === 0) return null;
  const { title, price, unitPrice } = listingTaskLines(notice.DetailData);
  // The foot names the task by the notice type: only CERTIFICATE_TASK asks for an upload, and each
  // other type asks to edit and confirm. The opener gets the same notice, so it can tell the tasks
  // apart too.
  return (
    <Card onPress={() => openListingTask(visit, notice)}>
      <CardTitle text={msg.data} />
      <Beside cover={<Cover source={notice.DetailData.Cover} style={styles.smallCover} />}>
        <Text style={styles.value}>{title}</Text>
        <PriceLine aside={unitPrice}>
          <Text style={cardStyle.price}>{price}</Text>
        </PriceLine>
      </Beside>
      <CardFoot text={notice.Type === CERTIFICATE_TASK ? '上传产权证' : '编辑并确认'} />
    </Card>
  );
}

/** The customer is asked to check what the agent has noted as their wish. */
export function CustomerResourceItemView({ msg }: CardProps) {
  const { visit } = useBubbleHost();
  // Only the demand is kept from the notice, and it alone is passed to the opener.
  const demand = readCustomerResource(msg.extension)?.DetailData;
  if (!demand) return null;
  // The label text is both the React key and the test for the one-line limit. Labels in
  // demandFacts must therefore stay distinct, and renaming 居室: there without changing it here
  // would lift that limit.
  return (
    <Card onPress={() => openDemandTask(visit, demand)}>
      <CardTitle text={msg.data} />
      <Picture photo source={`${IMAGE_OTHER_URL}/customer_msg_cover.jpg`} style={styles.banner} />
      <View style={styles.columns}>
        {demandFacts(demand).map(([label, value]) => (
          <Text key={label} numberOfLines={label === '居室:' ? 1 : undefined} style={styles.label}>
            {label} <Text style={styles.value}>{value}</Text>
          </Text>
        ))}
      </View>
      <CardFoot text="编辑并确认" />
    </Card>
  );
}

/**
 * Each label is half the width, so the four demand facts stand in two rows of two.
 */
const styles = StyleSheet.create({
  cover: { width: 104, height: 80 },
  smallCover: { width: 84, height: 66 },
  banner: { aspectRatio: 240 / 110, borderRadius: 6 },
  columns: { ...CFlex.row, ...CFlex.warp, rowGap: 6 },
  label: { width: '50%', fontSize: 13, lineHeight: 20, color: CColor.CommonDarkGray },
  value: { fontSize: 14, lineHeight: 20, color: CColor.CommonBlack },
});
