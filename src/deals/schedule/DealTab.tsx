/*
 * Shows the deal's summary with its links, and below it a card that switches between the steps and
 * the funds. The choice between the two is kept in the model, while the presence of steps comes
 * from the deal, so both are combined here on each render. Pulling down reloads the deal and its
 * status through the model. The risk banner leaves this tab for the film by setting the model's
 * tab.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RISK_VIDEO_TAB } from '#/services/contractTarget';
import { Icon } from '#/ui/Icon';
import { RenderScrollView } from '#/ui/list/RenderScrollView';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { DealSummary } from '../blocks/DealSummary';
import { dayText, priceUnit } from '../blocks/dealTexts';
import { MoreLink, Pill } from '../blocks/Pill';
import type { DealScheduleModel } from './DealSchedule.model';
import { type Deal, showsSteps } from './deal';
import { Steps } from './Steps';

/** The house, and under it the steps or the money of the deal. */
export const DealTab = observer(function DealTab({ page }: { page: DealScheduleModel }) {
  const deal = page.deal.value;
  // Defaults keep the card drawable without a deal: the house is empty and the texts are those of
  // a sale.
  const { house = {}, isLease = false } = deal ?? {};
  // Steps come first where there are any. A lease, or a deal without steps, shows its funds
  // whatever she chose before.
  const isOnSteps = showsSteps(deal) && !page.wantsFunds;

  return (
    <RenderScrollView showMore={false} onRefresh={page.loadData} contentContainerStyle={cards.end}>
      <View style={cards.card}>
        <DealSummary
          deal={house}
          tag={house.signStatusDesc}
          price={[isLease ? '租价:' : '成交金额:', house.price || house.Price || '--', priceUnit(isLease)]}
        />
        <View style={cards.between}>
          <Text style={cards.note}>{`签约时间：${dayText(house.contractCreateDate || house.ContractDate)}`}</Text>
          <MoreLink text="查看详情" onPress={page.enterAgreementDetail} />
        </View>
        <View style={[cards.beside, styles.risk]}>
          <Icon name="alert" filled size={26} color={CColor.CommonOrgin} />
          <View style={cards.grow}>
            <Text style={styles.riskTitle}>房产交易资金有风险</Text>
            <Text style={cards.note}>谨防半生积蓄打水漂</Text>
          </View>
          <Pill text="规避风险" isFilled onPress={() => page.showTab(RISK_VIDEO_TAB)} style={styles.avoid} />
        </View>
      </View>
      <View style={[cards.card, styles.lower]}>
        <View role="tablist" style={styles.tabs}>
          {showsSteps(deal) && (
            <UnderlinedTab name="进度详情" isCurrent={isOnSteps} onPress={() => page.showFunds(false)} />
          )}
          <UnderlinedTab name="资金详情" isCurrent={!isOnSteps} onPress={() => page.showFunds(true)} />
        </View>
        {deal && isOnSteps ? (
          <Steps steps={deal.steps} contractNo={deal.contract?.contractNo} />
        ) : (
          <Funds deal={deal} />
        )}
      </View>
    </RenderScrollView>
  );
});

/**
 * The empty picture is for a deal without funds, as for an online party who is neither owner nor
 * buyer or tenant. A back-office deal does have the record, so its missing amounts appear as
 * dashes instead.
 */
function Funds({ deal }: { deal?: Deal }) {
  if (!deal?.funds) return <EmptyPicture text="暂无资金交易" />;
  const { total, commissionName, commission } = deal.funds;
  return (
    <View style={styles.funds}>
      <Text style={cards.title}>资金总览</Text>
      <View style={CFlex.row}>
        <Figure name="成交总价" figure={`${total ?? '--'}${priceUnit(deal.isLease)}`} />
        <Figure name={commissionName} figure={`${commission ?? '--'}元`} />
      </View>
    </View>
  );
}

function Figure({ name, figure }: { name?: string; figure: string }) {
  return (
    <View style={cards.grow}>
      <Text style={cards.note}>{name}</Text>
      <Text style={styles.figure}>{figure}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  risk: { padding: 10, borderRadius: 8, backgroundColor: '#FFF4EC' },
  riskTitle: { fontSize: 14, fontWeight: 'bold', color: '#D9621E' },
  avoid: { borderColor: CColor.CommonOrgin, backgroundColor: CColor.CommonOrgin },
  lower: { paddingTop: 2 },
  tabs: { ...CFlex.row, marginLeft: -14 },
  funds: { gap: 12, padding: 14, borderRadius: 8, backgroundColor: CColor.PaleGray },
  figure: { ...CStyle.weightFont, marginTop: 4, fontSize: 20 },
});
