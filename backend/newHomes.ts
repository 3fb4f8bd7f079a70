/*
 * Answers the search of new homes by name, open to guests: the projects in scope whose name
 * contains the words.
 */
import { forAnyone } from './api/operation';
import { rowsOf } from './api/paging';
import { inScope } from './scope';
import { NEW_HOMES } from './seed/newHomes';

export const newHomeOperations = [
  forAnyone.post('/real/estate/customer/page/v2', (call) => {
    // Without a name this is empty, and `includes` then lets each name through.
    const words = call.input.text('name') ?? '';
    return rowsOf(
      inScope(NEW_HOMES, call).filter(({ name }) => name.includes(words)),
      call.input,
    );
  }),
];
