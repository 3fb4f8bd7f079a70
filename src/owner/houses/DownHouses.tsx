import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useLoader } from '#/core/loader';
import { push } from '#/core/navigation';
import { Button } from '#/ui/Button';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { loadOwnHouses, TAKEN_DOWN } from '../ownHouses';
import { NoHouse } from './NoHouse';

const openDownHouses = () => push('myBusinessList', { tradeType: TAKEN_DOWN });

/** Tells an owner without a house on offer where those are that she has entrusted, lest she do it again. */
export function DownHouses({ onOpen = openDownHouses }: { onOpen?: () => void }) {
  return (
    <>
      <Text style={styles.hint}>您委托的房源还未上架，请在“下架房源”中核对并激活</Text>
      <Button text="查看下架房源" onPress={onOpen} />
    </>
  );
}

/** For a list of the houses on offer, which knows no others. `children` invite her to entrust one. */
export function NoListedHouse({ text, children }: { text?: string; children?: ReactNode }) {
  const own = useLoader(async () => ({ data: await loadOwnHouses({}) }));
  if (own.isPending) return null;
  const isDown = own.value?.all.some(({ status }) => status);
  return isDown ? (
    <NoHouse>
      <DownHouses />
    </NoHouse>
  ) : (
    <NoHouse text={text}>{children}</NoHouse>
  );
}

const styles = StyleSheet.create({
  hint: { fontSize: 13, lineHeight: 20, textAlign: 'center', color: CColor.CommonDarkGray },
});
