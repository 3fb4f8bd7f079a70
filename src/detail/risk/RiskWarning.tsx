/*
 * Shows the risk disclaimer as one scrolling page: a picture at the top, the title over it, then a
 * card with the introduction and the numbered sections. All the wording comes from the disclaimer
 * object, so the text can change without touching the layout. The scroll view and the button that
 * returns to the top share one ref.
 */
import { Fragment, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';
import { disclaimer } from './disclaimer';

export default function RiskWarning() {
  // The button gets the ref itself and not its content, because the scroll view is not mounted yet
  // during the first render.
  const page = useRef<ScrollView>(null);
  return (
    <RenderRoot style={styles.page} topColor={CColor.CommonWhite}>
      <PageHeader title="" />
      <ScrollView ref={page}>
        <Picture source={`${IMAGE_OTHER_URL}/warning_bg.png`} fit="cover" style={styles.backdrop} />
        <Text role="heading" style={styles.title}>
          {disclaimer.title}
        </Text>
        <View style={styles.card}>
          <Text style={styles.paragraph}>{disclaimer.intro}</Text>
          <Text style={[styles.paragraph, CStyle.weightFont]}>{disclaimer.introWeight}</Text>
          <Text style={styles.secondTitle}>{disclaimer.secondTitle}</Text>
          {disclaimer.content.map(({ title, paragraphs }) => (
            <Fragment key={title}>
              <Text style={styles.sectionTitle}>{title}</Text>
              {paragraphs.map(({ type, content }) => (
                <Text key={content} style={[styles.paragraph, type === 'weight' && CStyle.weightFont]}>
                  {content}
                </Text>
              ))}
            </Fragment>
          ))}
        </View>
        <SafeBottom />
      </ScrollView>
      <BackToTopButton list={page} />
    </RenderRoot>
  );
}

/**
 * The backdrop is taken out of the flow, so the title starts at its own margin of 56 from the top
 * and lies over the picture, which is 200 high. It has to stay the first child of the scroll view,
 * or it would be painted over the text. Being inside the scroll view, it moves away with the
 * content.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonBackground },
  backdrop: { position: 'absolute', top: 0, width: '100%', height: 200 },
  title: { ...CStyle.weightFont, marginTop: 56, marginBottom: 36, marginHorizontal: 30, fontSize: 25 },
  card: { gap: 10, margin: 15, padding: 16, borderRadius: 5, backgroundColor: CColor.CommonWhite },
  secondTitle: { ...CStyle.weightFont, marginTop: 16, fontSize: 20 },
  sectionTitle: { ...CStyle.weightFont, marginTop: 10, fontSize: 16 },
  paragraph: { fontSize: 14, lineHeight: 24, color: CColor.CommonGeneralGray },
});
