/*
 * Shows the rules for pinning a second-hand listing to the top of the lists, as a scrolling white
 * card in a modal with a close button beneath it. The component keeps no state: the parent owns
 * `show` and has to lower it in `onClose`, which serves both the button and the modal's own close
 * request. The app name comes from the store, and the company and intranet wording from the
 * edition check.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { isMainEdition, nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { platformName } from '#/services/text/companyTexts';
import { Icon } from '#/ui/Icon';
import { BottomModal } from '#/ui/sheet/BottomModal';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

const TITLE = '房源置顶推广规则';
const intranet = () => (isMainEdition() ? 'Halvern内网' : '内网');
/**
 * A function rather than a constant, so the store and the edition are read at each render and not
 * once at module load. The texts double as React keys below, so no two may be equal.
 */
const rules = () => [
  '您好，二手房源置顶推广的展示规则如下：',
  '1、仅支持二手出售房源、租售房源参加福利津贴置顶房源活动；',
  `2、展示位置: ${nimStore.appName}为你推荐、二手房源列表、${intranet()}售房/全部房源列表; 展示城市:置顶后,根据房源所属城市，在该城市置顶推广，无法跨城市置项。`,
  `3、置顶区域展位有限，${nimStore.appName}展示20套，${intranet()}房源首页展示20套，置顶排序2网同步； `,
  '4、置顶区域内，新发布置顶房源后（立即置成功），会提醒您预估置顶时间，会在置顶展示区首位（前3套）固定展示15 分钟，15 分钟后展示顺序会变为随机（房源必定展示，但是前后位置随机），房源随机排序，位置每 15分钟变换一次；',
  '5、业主参与置顶活动即默认委托房源为出售或者租售房源，保证信息的真实性。',
  `6、本次活动的一切解释权归${isMainEdition() ? Constants.REGISTERED_COMPANY_NAME : platformName()}所有。`,
];

export function TopRules({ show, onClose }: { show: boolean; onClose: () => void }) {
  // Built on every render, even while `show` is false, because the modal is handed finished
  // elements.
  const content = (
    <>
      <View style={styles.box}>
        <Text role="heading" style={styles.title}>
          {TITLE}
        </Text>
        <ScrollView contentContainerStyle={styles.rules}>
          {rules().map((rule) => (
            <Text key={rule} style={styles.rule}>
              {rule}
            </Text>
          ))}
        </ScrollView>
      </View>
      <Tap label="关闭" onPress={onClose} style={styles.close}>
        <Icon name="close-circle" size={30} color={CColor.CommonWhite} />
      </Tap>
    </>
  );
  return (
    <BottomModal
      label={TITLE}
      show={show}
      style={styles.frame}
      positionStyle={CFlex.cc}
      onRequestClose={onClose}
      renderContent={content}
    />
  );
}

/**
 * `flexShrink: 1` lets the white box give way once the height is capped at 86%, so long rules
 * scroll inside it and the close button below keeps its place.
 */
const styles = StyleSheet.create({
  frame: { width: '80%', maxHeight: '86%' },
  box: { flexShrink: 1, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  title: { padding: 16, fontSize: 17, fontWeight: 'bold', textAlign: 'center', color: CColor.CommonBlack },
  rules: { gap: 8, paddingHorizontal: 18, paddingBottom: 18 },
  rule: { fontSize: 13, lineHeight: 20, color: CColor.CommonGeneralGray },
  close: { alignSelf: 'center', padding: 14 },
});
