/*
 * Draws the three sheets of a `HouseServices`, each open exactly while its field is set, so that
 * clearing the fields closes them. Choosing an agent goes back to `services.choose` with the offer
 * it was made from. The take-down reason differs from the picker: `onRequestClose` there only puts
 * the keyboard away, and it is closed by `onEscape`, its title row or its button.
 */
import { observer } from 'mobx-react-lite';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AgentActionSheet } from '#/ui/agent/ownerKit';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { Button } from '#/ui/Button';
import type { TakeDown } from '#/ui/house/ownerActions';
import { Icon } from '#/ui/Icon';
import { joined } from '#/ui/row/wording';
import { BottomModal, sheetBox } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { HouseServices } from './HouseServices';

export const HouseSheets = observer(function HouseSheets({ services }: { services: HouseServices }) {
  // `close`, like `acknowledge` below, is handed on without its object, so both must stay bound to
  // the services.
  const { offer, called, takeDown, close } = services;
  return (
    <>
      <BottomModal
        label="选择经纪人"
        show={!!offer}
        style={sheetBox}
        onRequestClose={close}
        renderContent={
          offer && (
            <AgentActionSheet
              title="选择经纪人"
              data={offer.agentList}
              callback={(agent) => services.choose(offer, agent)}
              closeModal={close}
            />
          )
        }
      />
      <BottomModal
        label="下架原因"
        show={!!takeDown}
        style={styles.box}
        positionStyle={styles.centred}
        onRequestClose={() => Keyboard.dismiss()}
        onEscape={close}
        renderContent={takeDown && <Reason takeDown={takeDown} onClose={close} onAcknowledge={services.acknowledge} />}
      />
      <PlayPhone agent={called} showAgent={!!called} onClose={close} />
    </>
  );
});

/**
 * The title row and the button both end the sheet, but only the button goes through `acknowledge`,
 * which may open the call popup next.
 */
function Reason({ takeDown, ...props }: { takeDown: TakeDown; onClose: () => void; onAcknowledge: () => void }) {
  // The three texts are chosen together so that they can't disagree: a house taken down by an
  // agent names the department and the agent and offers a call, any other gives
  // `postponementReason` and a plain confirmation.
  const [title, text, button] = takeDown.isAgentDown
    ? ['核销下架', `${joined('·', takeDown.departmentName, takeDown.name)}下架了房源`, '拨打电话']
    : ['下架原因', takeDown.postponementReason, '我知道了'];
  return (
    <View>
      <Tap onPress={props.onClose} style={styles.titleRow}>
        <Text style={styles.title}>{title}</Text>
        <Icon name="close" color={CColor.CommonDarkGray} />
      </Tap>
      <Text style={styles.text}>{text}</Text>
      <Button text={button} onPress={props.onAcknowledge} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  box: { marginHorizontal: 40, padding: 20, paddingTop: 8, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  titleRow: { ...CFlex.row, ...CFlex.sb, height: 48 },
  title: { fontSize: 17, fontWeight: 'bold', color: CColor.CommonBlack },
  text: { marginTop: 4, marginBottom: 22, fontSize: 15, lineHeight: 22, color: CColor.CommonGeneralGray },
});
