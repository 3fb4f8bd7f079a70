/*
 * Shows viewing, follower and visit counts of a house, then the first feedback on its viewings if
 * there is one. Followers and visits come with the house record, while viewings and feedback are
 * loaded separately, so the bands can be drawn before either has arrived. The viewings band opens
 * booking, and the feedback title leads to the full list.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { isKnown, useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import { rowsOf } from '#/core/rows';
import { RealHouseService } from '#/services/api/RealHouseService';
import { FeedbackItem } from '#/ui/detail/agents/FeedbackItem';
import { Arrow, Block, BlockTitle, Divider } from '#/ui/detail/Block';
import type { HouseDynamicProps } from '#/ui/detail/blockProps';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { Band } from '../Band';
import { FeedbackAgentRow } from './FeedbackAgentRow';

/**
 * The feedback title counts the rows received, so a request for a part of them would make that
 * number too low.
 */
const ALL_PAGES = -1;

/** How much interest the house meets, and what an agent said after its latest viewing. */
export const HouseDynamic = memo(function HouseDynamic({
  data,
  agent,
  cardFor,
  updateShowAppointModal,
}: HouseDynamicProps) {
  const { guid: houseGuid, houseNo, companyGuid, visitCount, visitPeopleCount } = data;
  // A sale count of 0 falls through to the rent count: 0 and 7 give 7.
  const followers = data.saleAttention || data.rentAttention || 0;
  const askViewings = () => (houseNo ? RealHouseService.getRealHouseDynamicById(houseNo, companyGuid) : undefined);
  const askFeedback = () =>
    houseGuid ? RealHouseService.getTakeLookFeedback({ houseGuid, page: ALL_PAGES, itemPage: 1 }) : undefined;
  const viewings = useLoader(askViewings, { reloadOn: [data] });
  const feedback = rowsOf(useLoader(askFeedback, { reloadOn: [data] }).value);
  // The first row is taken as the latest, which relies on the order of the answer; with no rows
  // the feedback part is left out.
  const [latest] = feedback;
  const { sevenFollowCount, thirtyFollowCount } = viewings.value ?? {};
  // Tells not yet known from none: before the answer a count reads --, afterwards a missing one
  // reads 0.
  const count = (times?: number | string) => (isKnown(viewings) ? times || 0 : '--');

  return (
    <Block>
      <BlockTitle title="房源动态" />
      <View style={styles.bands}>
        <Band
          height={26}
          text={`近7日带看${count(sevenFollowCount)}次，近30日带看${count(thirtyFollowCount)}次`}
          onPress={updateShowAppointModal}
        >
          <Text style={styles.book}>{'在线约看 '}</Text>
          <Arrow color={CColor.CommonPurple} />
        </Band>
        <Band
          height={26}
          text={`关注房源${followers}人，浏览次数${visitCount || 0}次，浏览人数${visitPeopleCount || 0}人`}
        />
      </View>
      {latest && (
        <>
          <Divider />
          <BlockTitle
            minor
            title={`带看反馈(${feedback.length})`}
            more="更多反馈"
            onPress={() => push('takeLookFeedback', { agent, houseGuid, cardFor })}
          />
          <FeedbackAgentRow item={latest} cardFor={cardFor} />
          <FeedbackItem item={latest} isShow={false} />
        </>
      )}
    </Block>
  );
});

const styles = StyleSheet.create({
  bands: { gap: 9 },
  book: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonPurple },
});
