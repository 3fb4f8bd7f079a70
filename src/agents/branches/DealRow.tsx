/*
 * Draws one finished deal as a block with two halves, the house on top and the agent below.
 * DealRow takes both halves out of the deal record and leaves out whichever is missing, while
 * SoldHouse and Seller can each count on a present record. Nothing is loaded or kept here; the one
 * action of its own is opening the agent's page, and calling or chatting is left to CallAndChat.
 */
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { DealNews } from '#/core/records/house';
import { Avatar } from '#/ui/agent/Avatar';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { Block, Divider } from '#/ui/detail/Block';
import { roomsText } from '#/ui/house/houseTexts';
import { Cover } from '#/ui/row/Cover';
import { frames } from '#/ui/row/frames';
import { Facts, Title } from '#/ui/row/lines';
import { Price, PriceLine } from '#/ui/row/Price';
import { joined, withUnit } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** A house that the shop has sold, and who sold it. Either half may be missing. */
export function DealRow({ deal: { dealContractVo: house, agentSimpleInfoVo: agent } }: { deal: DealNews }) {
  // The divider needs both halves, so a deal with only a house or only an agent shows no stray
  // line. With neither, the Block is still drawn, but empty.
  return (
    <Block>
      {house && <SoldHouse house={house} />}
      {house && agent && <Divider />}
      {agent && <Seller agent={agent} />}
    </Block>
  );
}

function SoldHouse({ house }: { house: NonNullable<DealNews['dealContractVo']> }) {
  const { room, hall, buildingArea, orientation, currentFloor } = house;
  // The slash-separated facts are built first, then set after the room text with a space between
  // the two.
  const facts = joined('/', withUnit(buildingArea, 'm²'), orientation, currentFloor);
  // The fallbacks use ??, so a real 0 is kept: a dealCycle of 0 reads "0天", a missing one "--天". A
  // missing date leaves just its label.
  return (
    <>
      <View style={frames.beside}>
        <Cover source={house.coverImage} listSize style={styles.cover} />
        <View style={frames.lines}>
          <Title text={house.title} />
          <Facts text={joined(' ', roomsText({ room, hall }), facts)} />
          <PriceLine aside={withUnit(house.unitPrice, '元/平')}>
            <Price amount={house.dealPrice} unit="万" />
          </PriceLine>
        </View>
      </View>
      <View style={styles.course}>
        <Facts text={`成交日期：${house.dealDate ?? ''}`} />
        <Facts text={`成交周期：${house.dealCycle ?? '--'}天`} />
        <Facts text={`挂 牌 价：${house.listingPrice ?? '--'} 万`} />
      </View>
    </>
  );
}

function Seller({ agent }: { agent: Agent }) {
  // Missing figures fall back to 1 deal, 1 year and 5 points, while a stored 0 is shown as 0. The
  // call and chat buttons sit beside the Tap and not inside it, so pressing them does not open the
  // agent's page.
  return (
    <>
      <View style={styles.heading}>
        <Facts text="成交经纪人" style={styles.headingText} />
        <Facts text={`二手成交${agent.dealCount ?? 1}套`} />
      </View>
      <View style={styles.seller}>
        <Tap onPress={() => push('agentDetail', { guid: agent.guid })} style={styles.who}>
          <Avatar agent={agent} size={40} />
          <View style={styles.names}>
            <Title text={agent.trueName} />
            <Facts text={`服务年限${agent.serviceYear ?? 1}年/${agent.score ?? 5}分`} />
          </View>
        </Tap>
        <CallAndChat agent={agent} chatFirst canCall cardFor={null} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  cover: { width: 96, height: 70 },
  course: { ...CFlex.row, ...CFlex.warp, columnGap: 16, rowGap: 4, marginTop: 12 },
  heading: { ...CFlex.row, ...CFlex.sb, marginBottom: 8 },
  headingText: { fontSize: 13, fontWeight: 'bold', color: CColor.CommonBlack },
  seller: { ...CFlex.row, ...CFlex.sc },
  who: { ...CFlex.row, ...CFlex.sc, flex: 1, gap: 10, minHeight: 44 },
  names: { flex: 1 },
});
