/*
 * Shows up to three recommended agents, a strip of ready-made questions and, where allowed, a box
 * for a typed one. A single AgentQuestionPanelModel lives as long as the mounted panel and holds
 * the typed text and the sending state. It does not keep the props: they are handed over with each
 * question, so a question concerns the subject of the latest render. A tapped question goes
 * through `askReadyMade`, a typed one through `toQuestion`.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { intToFloat } from '#/services/text/texts';
import { CallAndChat } from '#/ui/agent/CallAndChat';
import { labelled } from '#/ui/row/wording';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text, TextInput } from '#/ui/Text';
import { Block, BlockTitle } from '../Block';
import { AgentQuestionPanelModel, cardOf, DEFAULT_QUESTION, type Subject } from './AgentQuestionPanel.model';
import { agentRow } from './agentRow';
import { QuickQuestions } from './QuickQuestions';
import { RecommendedAgentRow } from './RecommendAgentItem';

/**
 * A longer list is cut here, and a shorter one shows as it is.
 */
const AGENTS_SHOWN = 3;

interface Props extends Subject {
  title?: string;
  /** The title row carries the link `rightTitle`. */
  right?: boolean;
  rightTitle?: string;
  onSubmitRight?: () => unknown;
  /** Shows the box whose question goes to all agents. Read once. */
  canRequest?: boolean;
}

/** The agents recommended for a shop or an office, with ready-made questions and a box for one's own. */
export const AgentQuestionPanel = observer(function AgentQuestionPanel(props: Props) {
  const { agents, title, right, rightTitle, onSubmitRight } = props;
  // The function form builds the model on the first render only; a bare `new` as the argument
  // would construct one on every render and throw it away.
  const [panel] = useState(() => new AgentQuestionPanelModel());
  // A `canRequest` that changes after the first render neither brings the box in nor takes it
  // away.
  const [hasBox] = useState(props.canRequest);
  // Made anew on each render so that it closes over the current props. The keyboard's send key and
  // the button share it.
  const ask = () => panel.toQuestion(props);

  // An agent without a guid still gets a row, keyed by its index, but no chat button. Each card is
  // built from the panel's props with the agent replaced by the one the chat asks about.
  return (
    <Block>
      <View style={styles.agents}>
        <BlockTitle
          title={title || '推荐经纪人'}
          more={rightTitle}
          onPress={right ? onSubmitRight : undefined}
          style={styles.title}
        />
        {agents.slice(0, AGENTS_SHOWN).map((agent, index) => (
          <RecommendedAgentRow
            key={agent.guid ?? index}
            agent={agent}
            badge={labelled('满意度', intToFloat(agent.score), '分')}
            identityCard="app_icon_id_card.png"
          >
            {!!agent.guid && (
              <CallAndChat
                agent={agent}
                canCall={false}
                cardFor={(asked) => cardOf({ ...props, agent: asked })}
                iconEdition=""
                iconStyle={agentRow.contact}
              />
            )}
          </RecommendedAgentRow>
        ))}
      </View>
      <QuickQuestions isHomeForSale={false} onAsk={(question) => panel.askReadyMade(question, props)} />
      {hasBox && (
        <>
          <BlockTitle minor title="一问多答，提问经纪人给建议" style={styles.boxTitle} />
          <View style={styles.box}>
            <TextInput
              aria-label="向经纪人提问"
              placeholder={DEFAULT_QUESTION}
              returnKeyType="send"
              value={panel.text}
              onChangeText={panel.type}
              onSubmitEditing={ask}
              style={styles.field}
            />
            <Tap aria-busy={panel.isSending} onPress={ask} style={[styles.ask, panel.isSending && styles.busy]}>
              <Text style={styles.askText}>提问</Text>
            </Tap>
          </View>
        </>
      )}
    </Block>
  );
});

/**
 * `minWidth: 0` lets the field shrink beside the button's fixed 72, and `overflow: 'hidden'` clips
 * the button to the box's round corners.
 */
const styles = StyleSheet.create({
  agents: { marginBottom: 24 },
  title: { marginBottom: 0 },
  boxTitle: { marginTop: 24 },
  box: { ...CFlex.row, height: 44, overflow: 'hidden', borderRadius: 6, backgroundColor: CColor.PaleGray },
  field: { flex: 1, minWidth: 0, paddingHorizontal: 12, fontSize: 14, color: CColor.CommonBlack, outlineWidth: 0 },
  ask: { ...CFlex.cc, width: 72, backgroundColor: CColor.CommonPurple },
  busy: { opacity: 0.5 },
  askText: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonWhite },
});
