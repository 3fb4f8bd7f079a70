/*
 * Draws the booking page of a coming broadcast from one model: the room and its start, a row for
 * the host with countdown and booking button, and the offers beneath. The components keep no
 * state; taps go to the model and come back as changed values, which the observers pick up. A
 * failed load takes the place of the whole page, since without a room there is nothing to book.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { Avatar } from '#/ui/agent/Avatar';
import { Icon } from '#/ui/Icon';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { OfferRows } from '../OfferRows';
import { LiveOrderModel } from './LiveOrder.model';

export default observer(function LiveOrderScreen(params: RouteParams['liveOrder']) {
  const page = useModel((visit) => new LiveOrderModel(visit, params));
  const { liveRoom, loaded } = page;
  const { failure, restart } = loaded.content;
  // This is the failure to load the room; a booking that is refused shows a message and leaves the
  // page standing.
  if (failure) {
    return (
      <RenderRoot>
        <PageHeader title="直播预约" />
        <LoadFailure failure={failure} onRetry={restart} />
      </RenderRoot>
    );
  }
  // While the room is on its way the page is already drawn, with a blank name and without
  // description or offers. consult is handed over bare, so it has to remain bound to the model.
  return (
    <RenderRoot>
      <PageHeader title="直播预约" />
      <ScrollView>
        <View style={styles.head}>
          <Text role="heading" style={styles.name}>
            {liveRoom?.roomName}
          </Text>
          <Text style={styles.start}>{page.startLine}</Text>
          <AgentRow page={page} />
          {!!liveRoom?.description && <Text style={styles.description}>{liveRoom.description}</Text>}
        </View>
        {loaded.hasOffers && (
          <Text role="heading" style={styles.heading}>
            直播房源
          </Text>
        )}
        <OfferRows {...loaded.offers} />
      </ScrollView>
      <Tap onPress={page.consult} style={styles.consult}>
        <Text style={styles.consultText}>在线咨询</Text>
      </Tap>
      <SafeBottom />
    </RenderRoot>
  );
});

/**
 * An observer of its own, given the model rather than the text: showTime is read here and not in
 * the screen, so the change of each second redraws this row and leaves the offers alone.
 */
const AgentRow = observer(function AgentRow({ page }: { page: LiveOrderModel }) {
  const { liveRoom } = page;
  // Until the room has come the avatar leads nowhere. A booking swaps the button for a plain view,
  // which takes no more taps.
  return (
    <View style={styles.agentRow}>
      <Tap label="主播主页" disabled={!liveRoom} onPress={() => push('agentDetail', { guid: liveRoom?.agentGuid })}>
        <Avatar agent={liveRoom} size={56} />
      </Tap>
      <View style={styles.agentLines}>
        <Text style={styles.agentName}>{liveRoom?.agentName}</Text>
        <Text style={styles.small}>
          距离开播:<Text style={styles.countdown}>{page.showTime}</Text>
        </Text>
        <Text style={styles.small}>{page.bookingLine}</Text>
      </View>
      {page.isAtt.value ? (
        <View style={[styles.book, styles.booked]}>
          <Text style={[styles.bookText, styles.bookedText]}>已预约</Text>
        </View>
      ) : (
        <Tap hitSlop={6} onPress={page.book} style={styles.book}>
          <Icon name="clock-circle" size={14} color={CColor.CommonWhite} />
          <Text style={styles.bookText}>预约提醒</Text>
        </Tap>
      )}
    </View>
  );
});

/**
 * The minimum heights equal the line heights, so a text that is still empty keeps its place and
 * nothing jumps when the room arrives. Digits of equal width keep the countdown steady as it runs.
 */
const styles = StyleSheet.create({
  head: { padding: 15, paddingTop: 20 },
  name: { ...CStyle.weightFont, minHeight: 30, fontSize: 22, lineHeight: 30 },
  start: { marginTop: 6, fontSize: 14, color: CColor.CommonPurple },
  agentRow: { ...CFlex.row, ...CFlex.sc, gap: 12, marginVertical: 18 },
  agentLines: { flex: 1, gap: 2 },
  agentName: { ...CStyle.weightFont, minHeight: 22, fontSize: 16, lineHeight: 22 },
  small: { minHeight: 17, fontSize: 12, lineHeight: 17, color: CColor.CommonDarkGray },
  countdown: { fontVariant: ['tabular-nums'], color: CColor.CommonOrginRed },
  book: { ...CStyle.button, gap: 4, width: 96, height: 32, borderRadius: 16 },
  bookText: { fontSize: 13, color: CColor.CommonWhite },
  booked: { backgroundColor: CColor.PalePurple },
  bookedText: { color: CColor.CommonPurple },
  description: {
    padding: 14,
    borderRadius: 8,
    fontSize: 14,
    lineHeight: 22,
    color: CColor.CommonGeneralGray,
    backgroundColor: CColor.PaleGray,
  },
  heading: { ...CStyle.weightFont, marginTop: 8, marginLeft: 15, fontSize: 18 },
  consult: { ...CStyle.button, marginHorizontal: 15, marginVertical: 10 },
  consultText: { fontSize: 16, fontWeight: '500', color: CColor.CommonWhite },
});
