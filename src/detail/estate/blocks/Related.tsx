/*
 * Draws a tabbed block of recommendations whose rows and closing button follow the tab. A tap on a
 * tab goes to the related model, and this observer redraws when the model's state changes, so no
 * choice is kept here.
 */
import { observer } from 'mobx-react-lite';
import { push } from '#/core/navigation';
import { Block, BlockButton, BlockTitle } from '#/ui/detail/Block';
import { BlockTabs } from '#/ui/detail/BlockTabs';
import type { EstateDetailModel } from '../EstateDetail.model';
import { RELATED_TABS } from '../tables';
import { NearbyEstateRow, NewHomeRow, Rows } from './rows';

/** The estates next door, and the new homes nearby. */
export const Related = observer(function Related({ related }: Pick<EstateDetailModel, 'related'>) {
  const { chosen, shown } = related;
  // The button takes its words and target from the tab that the shown rows belong to, and from the
  // chosen tab while nothing is shown. An empty list gets its own wording.
  const { kind, fullList } = shown?.choice ?? chosen;

  return (
    <Block>
      <BlockTitle title="相关推荐" />
      <BlockTabs
        titles={RELATED_TABS.map(({ label }) => label)}
        chosen={RELATED_TABS.indexOf(chosen)}
        onChoose={(index) => related.choose(RELATED_TABS[index] ?? chosen)}
      />
      <Rows record={related}>
        {(rows) =>
          rows.map(({ estate, project }) =>
            project ? (
              <NewHomeRow key={project.guid} project={project} />
            ) : (
              <NearbyEstateRow key={estate.guid} estate={estate} />
            ),
          )
        }
      </Rows>
      {!related.isPending && (
        <BlockButton
          text={shown?.rows.length === 0 ? `该小区暂无推荐${kind}，去看看其他的吧~` : `更多${kind}`}
          onPress={() => push(fullList)}
        />
      )}
    </Block>
  );
});
