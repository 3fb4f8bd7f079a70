import { StyleSheet } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import type { OwnHousesParams } from '#/core/routes';
import { Button } from '#/ui/Button';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { loadOwnHouses, TAKEN_DOWN, whyNone } from '../ownHouses';
import { NoHouse } from './NoHouse';

const openDownHouses = () => push('myBusinessList', { tradeType: TAKEN_DOWN });

/** Tells an owner without a house on offer where those are that she has entrusted, lest she do it again. */
export function DownHouses({ onOpen = openDownHouses }: { onOpen?: () => void }) {
  return (
    <>
      <Text style={styles.hint}>您委托的房源目前未上架，可在“下架房源”中查看原因或激活</Text>
      <Button text="查看下架房源" onPress={onOpen} />
    </>
  );
}

export function AllRewarded() {
  return <NoHouse text="您的房源都已领过这项津贴" />;
}

/** For a list of the houses on offer that a service is chosen for, which knows no others. */
export function NoListedHouse({ params }: { params: OwnHousesParams }) {
  const own = useLoader(async () => ({ data: await loadOwnHouses(params) }));
  if (own.isPending) return null;
  if (!own.value) return <LoadFailure failure={own.failure} onRetry={own.restart} />;
  switch (whyNone(params, own.value)) {
    case 'rewarded':
      return <AllRewarded />;
    case 'takenDown':
      return (
        <NoHouse>
          <DownHouses />
        </NoHouse>
      );
    default:
      return (
        <NoHouse text="您暂未在当前系统委托房源,请您点击下方按钮委托卖房">
          <Button text="我要卖房" onPress={() => push('releaseHouse')} />
        </NoHouse>
      );
  }
}

const styles = StyleSheet.create({
  hint: { fontSize: 13, lineHeight: 20, textAlign: 'center', color: CColor.CommonDarkGray },
});
