/*
 * Shows one opening of the cloud history, with a retry view in place of the list when the first
 * page failed; the model itself serves as the list's `Conversation`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { CColor } from '#/ui/style';
import { CloudHistoryMsgModel } from './CloudHistoryMsg.model';
import { CONVERSATION_GROUND, MessageList } from './MessageList';
import { Overlays } from './Overlays';

export default observer(function CloudHistoryMsgScreen(params: RouteParams['cloudHistoryMsg']) {
  // The model ties its cleanup to this visit, so it has to be created through `useModel` with the
  // visit it hands over.
  const history = useModel((visit) => new CloudHistoryMsgModel(visit, params));
  return (
    <RenderRoot topColor={CColor.CommonWhite} style={styles.screen}>
      <PageHeader title="云端历史记录" />
      {history.hasFailed ? <LoadFailure onRetry={history.loadMore} /> : <MessageList conversation={history} />}
      <SafeBottom />
      <Overlays overlays={history.overlays} />
    </RenderRoot>
  );
});

/**
 * The list's own ground colour, so the safe area below does not stand out.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: CONVERSATION_GROUND },
});
