/*
 * Gathers what agent rows have in common: the wording of score and service record, the identity
 * card, the contact buttons and the styles. The components read `agentRow` only when they render,
 * so it may be declared below them.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';

/** A score of 0 is a score. */
export function scoreText(agent: Agent | undefined): string {
  // Takes a number or a text. A missing score becomes 'undefined', parses to NaN and gives '--',
  // while 0 gives '0.0 分'.
  const score = Number.parseFloat(String(agent?.score));
  return Number.isNaN(score) ? '--' : `${score.toFixed(1)} 分`;
}

export function serviceRecord({ servingCustomer, dealCount }: Agent): string {
  // Unlike the score, a count of 0 shows as '--', because `||` passes over it.
  return `服务用户${servingCustomer || '--'}次·总成交量${dealCount || '--'}套`;
}

/**
 * The default also applies to an explicit undefined, so a caller can hand on its own optional
 * prop.
 */
export function IdentityCard({ icon = 'app_icon_agent_id_card_v1.png' }: { icon?: string }) {
  return <Picture source={`${IMAGE_ICON_URL}/${icon}`} style={agentRow.identityCard} />;
}

export function ContactButtons(props: Pick<ComponentProps<typeof CallAndChat>, 'agent' | 'cardFor'>) {
  return <CallAndChat {...props} iconStyle={agentRow.contact} />;
}

/** How an agent stands in a block of a detail page. */
export const agentRow = StyleSheet.create({
  row: { ...CFlex.row, ...CFlex.sc },
  lines: { flex: 1, gap: 6, marginLeft: 10 },
  head: { ...CFlex.row, ...CFlex.sc, gap: 4 },
  name: { flexShrink: 1, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  figures: { fontSize: 10, lineHeight: 14, color: CColor.CommonDarkGray },
  identityCard: { width: 20, height: 16 },
  contact: { width: 36, height: 36, marginLeft: 16 },
});
