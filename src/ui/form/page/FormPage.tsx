/*
 * Lays out a form screen: the header stays in place on top, the optional heading and the fields
 * scroll between it and the keyboard, and the bottom safe area closes the frame. The logo is a
 * separate element that the frame does not draw itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { getCompanyConfig } from '#/core/settings/editions';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';

interface Props {
  header: ReactNode;
  /** The large title above the fields. */
  heading?: string;
  children: ReactNode;
}

/** The frame of the account's forms. It scrolls above the keyboard, which a tap on the background hides. */
export function FormPage({ header, heading, children }: Props) {
  return (
    <RenderRoot>
      {header}
      <AboveKeyboard>
        <FieldScrollView contentContainerStyle={styles.content}>
          {heading ? (
            <Text role="heading" style={styles.heading}>
              {heading}
            </Text>
          ) : null}
          {children}
        </FieldScrollView>
      </AboveKeyboard>
      <SafeBottom />
    </RenderRoot>
  );
}

/**
 * Reads the company config at each render and not once at import. The app name serves as the
 * picture's label.
 */
export function EditionLogo() {
  const { bgLogo, appName } = getCompanyConfig();
  return <Picture source={bgLogo} label={appName} style={styles.logo} />;
}

/**
 * `flexGrow: 1` lets short content fill the height of the scroll area, while longer content still
 * grows past it and scrolls.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: 28, paddingVertical: 12 },
  heading: { marginTop: 16, marginBottom: 28, fontSize: 26, fontWeight: 'bold', color: CColor.CommonBlack },
  logo: { alignSelf: 'center', width: 72, height: 72, marginTop: 4, marginBottom: 24 },
});
