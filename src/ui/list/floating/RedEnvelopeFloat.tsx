import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { useWindow } from '#/platform/device';
import { getAppConfig } from '#/services/text/companyTexts';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** In a lower window a list's filter bar opens where the envelope floats, with its sort button under it. */
const LOW_WINDOW = 740;

interface Props {
  /** Which activity of the city's app configuration it stands for. */
  index: number;
  isShowRedEnvelope: boolean;
  callback?: () => void;
  updateState?: (field: 'isShowRedEnvelope', value: false) => void;
}

/** Floats over a list and leads to an activity of the city's company. */
export const RedEnvelopeFloat = observer(function RedEnvelopeFloat(props: Props) {
  const isLow = useWindow().HEIGHT < LOW_WINDOW;
  const picture = getAppConfig()?.[props.index]?.tipImg;
  if (!nimStore.companyConfig.goodRoomSwitch || !picture || !props.isShowRedEnvelope) return null;
  return (
    <View style={[styles.float, isLow && styles.low]}>
      <Tap label="活动房源" onPress={props.callback}>
        <Picture source={picture} style={styles.picture} />
      </Tap>
      <Tap
        label="关闭活动入口"
        hitSlop={{ top: 4, right: 10, bottom: 20, left: 14 }}
        onPress={() => props.updateState?.('isShowRedEnvelope', false)}
        style={styles.close}
      >
        <Icon name="close" size={10} color={CColor.CommonWhite} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  float: { position: 'absolute', right: 10, bottom: 100 },
  low: { bottom: 12 },
  picture: { width: 60, height: 60 },
  close: {
    position: 'absolute',
    top: -10,
    right: 0,
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
});
