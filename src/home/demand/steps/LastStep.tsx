/*
 * Closes the wizard with one of two bodies, chosen by fromIm: the free-text wishes for a card, or
 * the contact number with its notes for an ordinary demand. The banner takes its colours from the
 * trade and its subtitle from the same flag.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { replaceMobile } from '#/services/text/texts';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { Banner } from './Banner';
import { OtherWishes } from './OtherWishes';
import { Question, type StepProps } from './Question';

/**
 * The banner is drawn whatever showTitle says. The contact number is plain text that has passed
 * through replaceMobile, so it cannot be edited here and the form keeps its own value.
 */
export const LastStep = observer(function LastStep({ demand, fromIm }: StepProps) {
  return (
    <>
      <Banner
        isRent={demand.isRent}
        title="完成最后一步"
        subtitle={fromIm ? '即将生成您的专属找房卡' : '即将为你呈现定制房源'}
      />
      {fromIm ? (
        <OtherWishes demand={demand} />
      ) : (
        <Question title="您的联系方式：">
          <Text style={styles.mobile}>{replaceMobile(demand.form.mobile)}</Text>
          <View style={styles.notes}>
            <Text style={styles.notesTitle}>温馨提示</Text>
            <Text style={styles.note}>当有符合您需求的房源时,优选经纪人将一对一为您服务</Text>
            <Text style={styles.note}>您的找房需求可能用于找房卡功能,帮您更快找房,提交找房需求</Text>
          </View>
        </Question>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  mobile: { fontSize: 26, fontWeight: 'bold', letterSpacing: 1, color: CColor.CommonBlack },
  notes: { gap: 8, marginTop: 16, padding: 16, borderRadius: 8, backgroundColor: CColor.CommonBackground },
  notesTitle: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  note: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
});
