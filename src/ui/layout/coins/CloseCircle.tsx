/*
 * Draws a white close button that centres itself in its parent and leaves the closing to the
 * caller.
 */
import { Icon } from '#/ui/Icon';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';

/** The white way out under a pop-up. */
export function CloseCircle({ size, onPress }: { size: number; onPress: () => void }) {
  return (
    <Tap label="关闭" hitSlop={8} onPress={onPress} style={{ alignSelf: 'center', marginTop: 24 }}>
      <Icon name="close-circle" size={size} color={CColor.CommonWhite} />
    </Tap>
  );
}
