import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { emit } from '#/core/events';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { consult } from '#/im/consult';
import { isLS } from '#/services/chosenCity';
import { afterLogin } from '#/services/loginGuard';
import { NearbyPoiTabs } from '#/ui/detail/around/NearbyPoiTabs';
import { QuestionTicker } from '#/ui/detail/around/QuestionTicker';
import { Block, BlockTitle } from '#/ui/detail/Block';
import type { PositionAndPeripheryProps } from '#/ui/detail/blockProps';
import { RenderMapView } from '#/ui/map/RenderMapView';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const QUESTIONS = ['早晚高峰堵吗?', '附近有什么学校?', '附近有商超吗?', '周边有医院吗'];

/** The estate on a map, what lies around it, and ways to ask about that. */
export const PositionAndPeriphery = observer(function PositionAndPeriphery(props: PositionAndPeripheryProps) {
  const { estateInfo: estate, isRentHouse, agent, enterMsgChat } = props;
  if (!estate?.lat || !estate.lng) return null;
  const { name, lat, lng } = estate;
  return (
    <Block>
      <BlockTitle
        title={isRentHouse ? '周边便利生活' : '位置及周边配套'}
        more="查看更多"
        onPress={() => push('houseMapAround', { estateName: name, latitude: lat, longitude: lng })}
      />
      <RenderMapView latitude={lat} longitude={lng} data={estate} style={styles.map} />
      <NearbyPoiTabs lng={lng} lat={lat} name={name} />
      {isLS() && <FreeRide agent={agent} />}
      <QuestionTicker questions={QUESTIONS} onAsk={enterMsgChat} />
    </Block>
  );
});

function FreeRide({ agent }: { agent?: Agent | null }) {
  function book() {
    if (!agent?.guid) return;
    const question = '你好，我对该房源有意向，请帮我联系看房事宜';
    consult(agent, { toast: '预约中...', card: () => emit('sendHouseMsg'), question, binds: true });
  }

  return (
    <Tap onPress={() => afterLogin(book)} style={styles.ride}>
      <Picture source={`${IMAGE_ICON_URL}/app_icon_house_detail_acard.png`} style={styles.car} />
      <View style={styles.offer}>
        <Text style={styles.title}>{' 免费专车接送看房 '}</Text>
        <Text style={styles.more}>{' 更多贴心服务就在Corvel找房 '}</Text>
      </View>
      <View style={styles.button}>
        <Text style={styles.buttonText}>预约</Text>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  map: { height: 210, overflow: 'hidden', borderRadius: 6 },
  ride: {
    ...CFlex.row,
    ...CFlex.sc,
    gap: 6,
    marginBottom: 10,
    padding: 10,
    borderRadius: 6,
    backgroundColor: '#F6F6FE',
  },
  car: { width: 32, height: 32 },
  offer: { flex: 1, gap: 2 },
  title: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  more: { fontSize: 11, color: CColor.CommonDarkGray },
  button: { ...CFlex.cc, height: 28, paddingHorizontal: 16, borderRadius: 14, backgroundColor: CColor.CommonPurple },
  buttonText: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonWhite },
});
