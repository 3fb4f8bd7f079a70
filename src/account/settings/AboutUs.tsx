/*
 * Shows a page about the app: logo, name, slogan, description, version and build number. Apart
 * from the fixed slogan and the list of services, the content comes from the company settings, the
 * brand and the device, so no company name is written here. Nothing on the page can be changed or
 * pressed, apart from what the header offers. A missing version reads '--'.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { brand } from '#/platform/brand';
import { device } from '#/platform/device';
import { platformName } from '#/services/text/companyTexts';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CStyle } from '#/ui/style';
import { Text } from '#/ui/Text';

/**
 * Starts in mid-sentence because the description puts the company and brand names in front of it.
 */
const SERVICES =
  '为购房者、租房者提供房源信息搜索、浏览功能，为业主提供在线委托及在售房源管理功能，让您的房产交易更加便捷。';

export default function AboutUsScreen() {
  // platformName is passed uncalled, so React runs it on the first render and keeps that result
  // for later ones.
  const [companyName] = useState(platformName);
  return (
    <RenderRoot>
      <PageHeader title="关于我们" />
      <ScrollView contentContainerStyle={styles.page}>
        <Picture source={getCompanyConfig().bgLogo} style={styles.logo} />
        <Text style={styles.name}>{companyName}</Text>
        <Text style={styles.quiet}>真房源 如你所见</Text>
        <View style={styles.divider} />
        <Text style={styles.description}>{`${companyName}APP是${brand()}官方手机客户端，${SERVICES}`}</Text>
        <View style={styles.divider} />
        <Text style={styles.quiet}>{`版本号：${device.version() || '--'}`}</Text>
        <Text style={styles.quiet}>{`构建号：${URL.BUILD_VERSION}`}</Text>
      </ScrollView>
    </RenderRoot>
  );
}

/**
 * The logo's radius of 44 is half its side of 88, which makes it a circle.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 8, paddingHorizontal: 28, paddingVertical: 56 },
  logo: { width: 88, height: 88, marginBottom: 10, borderRadius: 44 },
  name: { ...CStyle.weightFont, fontSize: 22 },
  quiet: { fontSize: 14, color: CColor.CommonDarkGray },
  divider: { ...CStyle.split, alignSelf: 'stretch', marginVertical: 20 },
  description: { fontSize: 15, lineHeight: 26, color: CColor.CommonGeneralGray },
});
