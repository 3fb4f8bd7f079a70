/*
 * Shows the estate on a map with the places around it and two ways to ask questions. Ticker
 * questions go straight to enterMsgChat, while a ride question passes the login guard and then
 * goes to the page's agent with a card.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { consult } from '#/im/consult';
import { isLS } from '#/services/chosenCity';
import { afterLogin } from '#/services/loginGuard';
import { NearbyPoiTabs } from '#/ui/detail/around/NearbyPoiTabs';
import { QuestionTicker } from '#/ui/detail/around/QuestionTicker';
import { Block, BlockTitle } from '#/ui/detail/Block';
import type { PositionAndPeripheryProps } from '#/ui/detail/blockProps';
import { FreeRide } from '#/ui/detail/booking/FreeRide';
import { openMapAround } from '#/ui/map/openMapAround';
import { RenderMapView } from '#/ui/map/RenderMapView';

const QUESTIONS = ['早晚高峰堵吗?', '附近有什么学校?', '附近有商超吗?', '周边有医院吗'];

/** The estate on a map, what lies around it, and ways to ask about that. */
export const PositionAndPeriphery = observer(function PositionAndPeriphery(props: PositionAndPeripheryProps) {
  const { estateInfo: estate, isRentHouse, enterMsgChat } = props;
  // Without both coordinates there is nothing to centre the map on, so the whole block is left
  // out. A coordinate of 0 counts as missing.
  if (!estate?.lat || !estate.lng) return null;
  const { lat, lng } = estate;
  return (
    <Block>
      <BlockTitle
        title={isRentHouse ? '周边便利生活' : '位置及周边配套'}
        more="查看更多"
        onPress={() => openMapAround(estate)}
      />
      <RenderMapView latitude={lat} longitude={lng} data={estate} style={styles.map} />
      <NearbyPoiTabs place={estate} />
      {isLS() && <FreeRide onAsk={(question) => afterLogin(() => askForRide(props, question))} />}
      <QuestionTicker questions={QUESTIONS} onAsk={enterMsgChat} />
    </Block>
  );
});

/**
 * Called once the login guard lets the question through. Without an agent guid it ends quietly and
 * no chat is opened.
 */
function askForRide({ agent, cardFor }: PositionAndPeripheryProps, question: string): void {
  if (agent?.guid) consult(agent, { card: cardFor(agent), question });
}

const styles = StyleSheet.create({
  map: { height: 210, overflow: 'hidden', borderRadius: 6 },
});
