/*
 * Shows the facilities around a place on a map, or a notice when the place has no position. The
 * choice rests on `hasPosition` and not on the centre, because the centre is also missing during
 * the first second, when the map is already mounted without a target.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { MapView } from '#/ui/map/MapView';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { MapPublicSupportModel } from './MapPublicSupport.model';
import { NoPosition } from './NoPosition';

export default observer(function MapPublicSupportScreen(params: RouteParams['mapPublicSupport']) {
  const support = useModel((visit) => new MapPublicSupportModel(visit, params));
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="周边设施" />
      {support.hasPosition ? <MapView target={support.centre} zoom={16} markers={support.markers} /> : <NoPosition />}
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
});
