import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cancellationTerms } from './cancellationTerms';

export default function CancelAgreementScreen() {
  const [sections] = useState(() => cancellationTerms(nimStore.companyConfig.firstName ?? ''));
  return (
    <RenderRoot>
      <PageHeader title="注销协议" />
      <ScrollView contentContainerStyle={styles.page}>
        {sections.map(({ text, items }) => (
          <View key={text} style={styles.section}>
            <Text style={styles.text}>{text}</Text>
            {items?.map((item, index) => (
              <Text key={item} style={[styles.text, styles.item]}>{`（${index + 1}）${item}`}</Text>
            ))}
          </View>
        ))}
        <SafeBottom />
      </ScrollView>
    </RenderRoot>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20, padding: 20 },
  section: { gap: 6 },
  text: { fontSize: 15, lineHeight: 25, color: CColor.CommonBlack },
  item: { paddingLeft: 12, color: CColor.CommonGeneralGray },
});
