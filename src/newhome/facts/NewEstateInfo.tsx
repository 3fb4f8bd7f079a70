/*
 * Shows the full facts of one new-home project as a scrolling detail page. The model loads the
 * project's record, factSheet turns that record into headed blocks, and Facts draws each block as
 * rows of label and value. Until a record has come the body stays empty, and a retry view is
 * offered once a failure is set. The disclaimer, with its tap through to the risk warning, is
 * drawn along with the facts and so waits for the same record.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { IMAGE_ICON_URL } from '#/core/settings/config';
import { DetailAgentBar } from '#/ui/detail/agents/DetailAgentBar';
import { Block, BlockTitle } from '#/ui/detail/Block';
import { DetailPage } from '#/ui/detail/DetailPage';
import { SectionTabs } from '#/ui/detail/sections/SectionTabs';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { Picture } from '#/ui/Picture';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { type FactBlock, factSheet, LICENCE_PICTURE } from './factSheet';
import { NewEstateInfoModel } from './NewEstateInfo.model';

const DISCLAIMER =
  '本网呈现的户型图为第三方提供的非标准的参考户型图或根据第三方提供的 户型图通过系统/技术等手段生成的非标准的参考户型图，不应作为您交易 的决策依据，房屋面积的准确信息请您与开发商核实，并请以产权证明或您 委托的专业机构测量结果为准 。如楼盘信息有误或其他疑义，请点击反馈纠错';

export default observer(function NewEstateInfo(params: RouteParams['newEstateInfo']) {
  const { information, consult } = useModel((visit) => new NewEstateInfoModel(visit, params));
  const { value, failure } = information;
  // The initialiser runs on the first render only, so one SectionTabs lasts as long as the screen.
  // Built in the body, it would be new on each render, and the page and the back-to-top button
  // would lose the scroll view they share. The page has no sections to jump between, hence the
  // empty list.
  const [scroll] = useState(() => new SectionTabs(() => [], { firstTop: 0 }));

  return (
    <DetailPage
      title="楼盘详情"
      sections={scroll}
      placeholder={failure && <LoadFailure failure={failure} onRetry={information.restart} />}
      bar={consult.agents.agent && <DetailAgentBar {...consult.barProps} />}
      overlays={<BackToTopButton list={scroll.scrollView} />}
    >
      {value && (
        <>
          <View style={styles.gap} />
          {factSheet(value, `${params.title || '基本信息'}`).map((block, place) => (
            <Facts key={place} {...block} />
          ))}
          <Block style={styles.disclaimer}>
            <View style={styles.disclaimerHead}>
              <Picture source={`${IMAGE_ICON_URL}/app_icon_duty.png`} style={styles.icon} />
              <Text style={styles.disclaimerTitle}>免责说明</Text>
            </View>
            <Text style={styles.smallPrint}>{DISCLAIMER}</Text>
            <Tap hitSlop={12} onPress={() => push('riskWarning')}>
              <Text style={styles.smallPrint}>
                详细请阅读<Text style={styles.link}>《重要风险提示》</Text>
              </Text>
            </Tap>
          </Block>
        </>
      )}
    </DetailPage>
  );
});

/**
 * The picture stands in for the text only where the label is LICENCE_PICTURE and an address was
 * given. A licence without a picture falls to the text branch, where its value is undefined, so
 * the label stays with nothing beside it.
 */
function Facts({ heading, facts, picture }: FactBlock) {
  return (
    <Block>
      <BlockTitle title={heading} style={styles.heading} />
      {facts.map(([label, value]) => (
        <View key={label} style={styles.fact}>
          <Text style={[styles.label, spacingOf(label)]}>{label}</Text>
          {label === LICENCE_PICTURE && picture ? (
            <Picture source={picture} label={heading} photo fit="fill" style={styles.licence} />
          ) : (
            <Text selectable style={styles.value}>
              {value}
            </Text>
          )}
        </View>
      ))}
    </Block>
  );
}

/** Short labels are spread to the width of the others. */
function spacingOf(label: string) {
  // The wider gap has to be tested first, because a label with two spaces in a row also contains
  // one. '亮   点：' gets a spacing of 3, '开 发 商：' gets 1, and '楼盘别名：' gives false, which a style
  // array ignores.
  if (label.includes('  ')) return { letterSpacing: 3 };
  return label.includes(' ') && { letterSpacing: 1 };
}

/**
 * The label's minWidth lines the values up in one column as long as labels fit in 78, and a longer
 * label may still grow. The value's flex of 1 takes the rest of the row, so long texts wrap inside
 * it.
 */
const styles = StyleSheet.create({
  gap: { height: 10 },
  heading: { marginBottom: 6 },
  fact: { ...CFlex.row, paddingVertical: 5 },
  label: { minWidth: 78, fontSize: 14, lineHeight: 21, color: CColor.CommonDarkGray },
  value: { flex: 1, fontSize: 14, lineHeight: 21, color: CColor.CommonBlack },
  licence: { flexShrink: 1, width: 250, height: 150, borderRadius: 4 },
  disclaimer: { paddingTop: 0, backgroundColor: CColor.CommonBackground },
  disclaimerHead: { ...CFlex.row, ...CFlex.sc, gap: 6, marginBottom: 6 },
  icon: { width: 18, height: 18 },
  disclaimerTitle: { fontSize: 12, fontWeight: 'bold', color: CColor.CommonGeneralGray },
  smallPrint: { fontSize: 12, lineHeight: 20, color: CColor.CommonDarkGray },
  link: { color: CColor.CommonBlue },
});
