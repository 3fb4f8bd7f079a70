/*
 * Lets a customer change an existing house card by filling in the demand form again as one
 * scrolling page. The route's parameters go into an `EditHouseCardModel`, whose `demand` is shared
 * by the four form parts, so that they all edit one record. Pressing the form's button hands over
 * to the model's `doSubmit`. The only state kept here is whether the title block has scrolled
 * away, which decides if the header shows a title.
 */
import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { DemandFormOne } from '#/home/demand/steps/DemandFormOne';
import { DemandFormThree } from '#/home/demand/steps/DemandFormThree';
import { DemandFormTwo } from '#/home/demand/steps/DemandFormTwo';
import { OtherWishes } from '#/home/demand/steps/OtherWishes';
import { MARGIN } from '#/home/demand/steps/Question';
import { ScrollingForm } from '#/ui/form/page/ScrollingForm';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { EditHouseCardModel } from './EditHouseCard.model';

/**
 * Header, status bar, form ground and title block share this colour, so that they read as one
 * surface without a seam.
 */
const BLUE = CColor.CommonBlue;
/** Scrolled so far, the title block is gone and the header takes over. */
const TITLE_OFFSET = 118;

export default function EditHouseCardScreen(params: RouteParams['editHouseCard']) {
  const editor = useModel((visit) => new EditHouseCardModel(visit, params));
  // Shared by the form, which fills it, and the button that scrolls back to the top.
  const page = useRef<ScrollView>(null);
  // Set on each scroll report: at an offset of 118 the header is still blank, at 119 it reads 找房卡.
  const [showTopSearch, setShowTopSearch] = useState(false);
  const { demand } = editor;

  // The form is a function child, so its parts are only built when `WhenLoaded` calls it for the
  // options.
  return (
    <RenderRoot topColor={BLUE}>
      <PageHeader noSplit title={showTopSearch ? '找房卡' : ''} backgroundColor={BLUE} statusBarBgColor={BLUE} />
      <WhenLoaded record={demand.options} none={null}>
        {() => (
          <ScrollingForm
            ref={page}
            button={editor.buttonText}
            ground={BLUE}
            onPress={() => editor.doSubmit()}
            onScroll={(offset) => setShowTopSearch(offset > TITLE_OFFSET)}
          >
            <View style={styles.titleBlock}>
              <Text role="heading" style={styles.title}>
                更新您的找二手房要求
              </Text>
              <Text style={[styles.title, styles.subtitle]}>让我们更好的为您服务</Text>
            </View>
            <DemandFormOne demand={demand} />
            <DemandFormTwo demand={demand} fromIm />
            <DemandFormThree demand={demand} fromIm />
            <OtherWishes demand={demand} />
          </ScrollingForm>
        )}
      </WhenLoaded>
      <BackToTopButton list={page} />
    </RenderRoot>
  );
}

const styles = StyleSheet.create({
  titleBlock: {
    gap: 6,
    marginBottom: 12,
    paddingHorizontal: MARGIN,
    paddingTop: 6,
    paddingBottom: 28,
    backgroundColor: BLUE,
  },
  title: { fontSize: 22, lineHeight: 30, fontWeight: 'bold', color: CColor.CommonWhite },
  subtitle: { fontSize: 20 },
});
