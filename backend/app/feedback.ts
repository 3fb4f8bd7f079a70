import { forAnyone } from '../api/operation';
import { state } from '../brokerage';

/** What customers have said of the app itself, or of an agent. It comes without a login. */
const feedbackOf = state((): { reasons: string[]; text?: string; contact?: string; agent?: string }[] => []);

export const feedbackOperations = [
  forAnyone.post('/feedback', ({ brokerage, input }) => {
    for (const item of input.records('items')) {
      feedbackOf(brokerage).push({
        reasons: item.texts('tag'),
        text: item.text('supplementary'),
        contact: item.text('name'),
        agent: item.text('agentAccountGuid'),
      });
    }
    return true;
  }),
];
