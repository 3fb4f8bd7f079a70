/*
 * Shows one transfer application with its amounts, its receiver and any tips. The status of the
 * loaded record picks the bar at the bottom: an undecided application offers consent and refusal,
 * a completed or refused one offers its progress. The taps go to the model, which sends the
 * decision or fills `progress`, and the sheet is shown as long as that is set.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { text } from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { CColor, CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../../blocks/cardStyles';
import { Pill } from '../../blocks/Pill';
import { ProgressSheet } from '../../blocks/ProgressSheet';
import { AmountsCard, EscrowPage, FactCard, yuan } from '../EscrowPage';
import { AGREE, REFUSE, REFUSED, UNDECIDED, WaitingMatterDetailModel } from './WaitingMatterDetail.model';

export default observer(function WaitingMatterDetailScreen(params: RouteParams['waitingMatterDetail']) {
  const page = useModel((visit) => new WaitingMatterDetailModel(visit, params));
  // Until the record has loaded, `itemStatus` is undefined and neither bar is shown, so nothing
  // can be decided on an application that is not there yet.
  const { itemStatus, status, withAmount, applyName, amount, remark, receiveName, bankName, bankAccount } =
    page.application.value ?? {};
  const tips = text(page.tips.value);
  // The conditions of the two bars exclude each other, and a status outside the three shows no
  // bar. `onClose` is wrapped so that no argument reaches `showProgress`, which would take it for
  // a list of steps and keep the sheet open. A step without a time reads 时间：-.
  return (
    <EscrowPage title="待办事项" record={page.application}>
      {!!tips && <Text style={styles.tips}>{tips}</Text>}
      <RenderScrollView showMore={false} onRefresh={page.reload} contentContainerStyle={cards.end}>
        <AmountsCard items={withAmount?.Items} />
        <FactCard title="转款申请" facts={{ 申请人: applyName, 转款金额: yuan(amount), 转款理由: remark }} />
        <FactCard title="收款人信息" facts={{ 收款人: receiveName, 转款银行: bankName, 银行卡号: bankAccount }} />
      </RenderScrollView>
      {itemStatus === UNDECIDED && (
        <View style={styles.buttons}>
          <Text style={styles.sum}>{yuan(amount)}</Text>
          <Pill text="同意付款" isFilled isLarge onPress={() => page.decide(AGREE)} />
          <Pill text="拒绝" isLarge onPress={() => page.decide(REFUSE)} />
        </View>
      )}
      {(itemStatus === '已完成' || itemStatus === REFUSED) && (
        <View style={styles.buttons}>
          <Pill text="划转进度" isFilled isLarge onPress={page.openProgress} />
        </View>
      )}
      <ProgressSheet
        show={!!page.progress}
        title="提前划款申请"
        hint="需买方、卖方、中介3方全部同意后才可执行"
        status={status}
        parties={rowsOf(page.progress).map(({ operateTime, type = '', name = '' }) => ({
          time: `时间：${operateTime || '-'}`,
          name: `${type}：${name}`,
        }))}
        onClose={() => page.showProgress()}
      />
    </EscrowPage>
  );
});

/**
 * `sum` and `buttons` belong to the bottom bar, which sits outside the scroll view and so stays in
 * sight while the cards scroll.
 */
const styles = StyleSheet.create({
  tips: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: 12,
    color: CColor.CommonWhite,
    backgroundColor: CColor.CommonPurple,
  },
  sum: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonRed },
  buttons: { ...CFlex.row, alignItems: 'center', gap: 12, padding: 12, backgroundColor: CColor.CommonWhite },
});
