/*
 * Lays out one agent for the lists that show a portrait, an employer line and figures. It fetches
 * nothing: the callers choose the employer text and work out the figures, fallbacks included, and
 * this row passes them on to the shared agent components.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import type { Agent } from '#/core/records/agent';
import { Constants } from '#/core/settings/Constants';
import { AgentFigures, AgentRow } from '#/ui/agent/AgentRow';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { Picture } from '#/ui/Picture';
import { frames } from '#/ui/row/frames';
import { Facts } from '#/ui/row/lines';

/**
 * Extending the props of `AgentFigures` keeps the type of `figures` tied to that component.
 */
interface Props extends ComponentProps<typeof AgentFigures> {
  agent: Agent;
  /**
   * When left out, `AgentRow` receives undefined and settles the name itself.
   */
  name?: string;
  /** The shop or the company. */
  employer: string;
}

/** An agent with an upright picture and three figures. */
export function PortraitRow({ agent, name, employer, figures }: Props) {
  return (
    <AgentRow
      agent={agent}
      name={name}
      style={styles.row}
      picture={<Picture source={agent.avatar} fallback={Constants.DEFAULT_AVATAR} style={styles.portrait} />}
      contact={<CallAndChat agent={agent} iconEdition="" canCall={!!agent.mobile} cardFor={null} />}
    >
      <Facts text={employer} style={styles.employer} />
      <AgentFigures figures={figures} />
    </AgentRow>
  );
}

const styles = StyleSheet.create({
  row: { ...frames.divided, paddingVertical: 16 },
  portrait: { width: 60, height: 80, marginTop: 4, borderRadius: 6 },
  employer: { marginRight: 8 },
});
