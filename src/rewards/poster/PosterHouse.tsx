/*
 * Picks the view for the kind that the model derives from the route's parameters. Three views
 * share that model, while the plain activity poster works from the parameters alone.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { text } from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { CoinGuide } from './CoinGuide';
import { FriendsCode } from './FriendsCode';
import { Invitation } from './Invitation';
import { PosterHouseModel } from './PosterHouse.model';
import { PosterPage } from './PosterPage';

export default observer(function PosterHouseScreen(params: RouteParams['posterHouse']) {
  const page = useModel((visit) => new PosterHouseModel(visit, params));
  if (page.kind === 'invitation') return <Invitation page={page} />;
  if (page.kind === 'friendsCode') return <FriendsCode page={page} />;
  if (page.kind === 'guide') return <CoinGuide page={page} />;
  return <ActivityPoster {...params} />;
});

/**
 * The parameters are not relied on to have the right type: text() reads title and poster, and
 * onClick is called only if it is a function. Without a height the poster fills the window, so the
 * button's automatic top margin pushes it to the bottom.
 */
function ActivityPoster({ title, poster, onClick }: RouteParams['posterHouse']) {
  return (
    <PosterPage title={text(title)} poster={text(poster)}>
      <SubmitButton
        label="活动咨询"
        onPress={() => typeof onClick === 'function' && onClick()}
        style={styles.consult}
      />
      <SafeBottom />
    </PosterPage>
  );
}

const styles = StyleSheet.create({
  consult: { marginTop: 'auto', marginBottom: 20, marginHorizontal: 20 },
});
