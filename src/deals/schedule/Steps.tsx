/*
 * Lays out the steps of a deal as a timeline whose entries fold open one by one. Each entry keeps
 * its own open state, while the person to call is held once for the whole list. A tap on a contact
 * button hands that person up to the list, which opens the shared phone dialog; closing it clears
 * the person again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ContractStep } from '#/core/records/deal';
import { PlayPhone } from '#/ui/agent/PlayPhone';
import { Icon } from '#/ui/Icon';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { Pill } from '../blocks/Pill';

/**
 * One person from a step's Mobile, which despite its name is a list of people, each with a name
 * and a number.
 */
type Staff = NonNullable<ContractStep['Mobile']>[number];

export function Steps({ steps, contractNo }: { steps: ContractStep[]; contractNo?: string }) {
  // Doubles as the dialog's switch: it is open exactly while a person is set.
  const [called, setCalled] = useState<Staff>();
  return (
    <View>
      {steps.map((step, index) => (
        <Step
          key={index}
          step={step}
          isFirst={index === 0}
          isLast={index === steps.length - 1}
          contractNo={contractNo}
          onCall={setCalled}
        />
      ))}
      <PlayPhone
        agent={{ name: called?.Name, mobile: called?.Mobile }}
        showAgent={!!called}
        onClose={() => setCalled(undefined)}
      />
    </View>
  );
}

interface StepProps {
  step: ContractStep;
  isFirst: boolean;
  isLast: boolean;
  contractNo?: string;
  onCall: (staff: Staff) => void;
}

function Step({ step, isFirst, isLast, contractNo, onCall }: StepProps) {
  // The first step starts open and the rest closed. This is an initial value, so later changes of
  // position do not fold anything.
  const [isOpen, setIsOpen] = useState(isFirst);
  const { StepName, CreateDate, Status, BuyerName, SellerName, Info } = step;
  // With several people on a step, the first is the one offered for a call.
  const staff = step.Mobile?.[0];
  // Facts that are missing drop out, because flatMap turns an empty line into no line. With
  // contract number MM1 the first step begins with 合同编号：MM1; on later steps that entry is false
  // and vanishes.
  const lines = [
    isFirst && contractNo && `合同编号：${contractNo}`,
    BuyerName && `买方：${BuyerName}`,
    SellerName && `卖方：${SellerName}`,
    Info,
  ].flatMap((line) => line || []);

  return (
    <View style={[CFlex.row, StepName === '交易完成' && styles.finished]}>
      <Text style={styles.date}>{CreateDate}</Text>
      <View style={styles.track}>
        <Icon name="check-circle" filled size={16} color={CreateDate ? CColor.CommonPurple : CColor.CommonWhiteGray} />
        {!isLast && <View style={styles.line} />}
      </View>
      <View style={[cards.grow, !isOpen && !isLast && CStyle.border_bottom]}>
        <Tap aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.head}>
          <Text style={styles.name}>{StepName}</Text>
          <Icon name={isOpen ? 'right' : 'down'} size={12} color={CColor.CommonDarkGray} />
        </Tap>
        {isOpen && (
          <View style={styles.box}>
            {!!CreateDate && <Text style={cards.note}>{CreateDate}</Text>}
            {staff && (
              <View style={cards.between}>
                <Text style={cards.title}>{Status || '未办理'}</Text>
                <Pill text={`联系${Status ? '权证人员' : '经纪人'}`} onPress={() => onCall(staff)} />
              </View>
            )}
            {lines.map((line) => (
              <Text key={line} style={styles.fact}>
                {line}
              </Text>
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  finished: { marginBottom: 20 },
  date: { width: 62, marginTop: 15, fontSize: 11, lineHeight: 14, color: CColor.CommonDarkGray },
  track: { ...CFlex.sc, width: 28, top: 14 },
  line: { flex: 1, width: 1, backgroundColor: '#DADAFB' },
  head: { ...CFlex.row, ...CFlex.sb, height: 44 },
  name: { fontSize: 15, fontWeight: 'bold', color: CColor.CommonPurple },
  box: { gap: 4, padding: 10, borderRadius: 8, backgroundColor: CColor.PaleGray },
  fact: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
});
