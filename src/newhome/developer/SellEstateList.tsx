/*
 * Shows a city's estates as a paged list, under one button for the account card and one for the
 * form of a new listing. The model holds the paging, the account and whether the card shows; as an
 * observer the component draws again when what it reads there changes. Taps go back to the model's
 * methods, and the card closes when showAccount turns false.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { BlockButton } from '#/ui/detail/Block';
import { EstateListItemView } from '#/ui/estate/estateKit';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { PortalCard } from './parts';
import { SellEstateListModel } from './SellEstateList.model';

export default observer(function SellEstateList(params: RouteParams['sellEstateList']) {
  // Model methods such as openAccount and closeAccount are handed to the buttons without their
  // object, yet they use "this", so they must stay bound to the model.
  const page = useModel((visit) => new SellEstateListModel(visit, params));
  // The account is an empty object until one has been loaded. The mobile then reads as an empty
  // text, and the missing url leaves out both the address and its copy button, so page.copy gets
  // no empty address.
  const { applyMobile = '', url } = page.account;

  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="项目放盘" />
      <View style={styles.buttons}>
        <BlockButton text="查看账号" onPress={page.openAccount} style={styles.button} />
        <BlockButton text="我要放盘" onPress={() => push('putEstateForm')} style={styles.button} />
      </View>
      <PageList
        {...page.paging.listProps}
        renderItem={({ item }) => <EstateListItemView source={{ item, cityCode: params.cityCode ?? '' }} />}
        showFooterComponent={<PagingFooter paging={page.paging} />}
      />
      <PortalCard
        show={page.showAccount}
        label="开发商账号"
        button="我知道了"
        onPress={page.closeAccount}
        onClose={page.closeAccount}
      >
        <Text style={CStyle.label}>{`账号：${applyMobile}`}</Text>
        <Text style={CStyle.label}>地址：</Text>
        {!!url && (
          <>
            <Text selectable style={styles.address}>
              {url}
            </Text>
            <Tap hitSlop={12} onPress={() => page.copy(url)} style={styles.copy}>
              <Text style={styles.link}>点击复制</Text>
            </Tap>
          </>
        )}
      </PortalCard>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  buttons: { ...CFlex.row, ...CStyle.border_bottom, gap: 12, paddingHorizontal: 15, paddingVertical: 12 },
  button: { flex: 1, marginTop: 0 },
  address: { fontSize: 12, color: CColor.CommonGeneralGray },
  copy: { alignSelf: 'flex-start' },
  link: { fontSize: 14, color: CColor.CommonPurple },
});
