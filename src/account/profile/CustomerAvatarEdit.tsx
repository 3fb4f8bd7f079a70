/*
 * Shows the current picture large, with one button that starts the upload. The picture is read
 * from the model, so the observer redraws it as soon as a new one is saved.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useModel } from '#/core/screen';
import { Avatar } from '#/ui/agent/Avatar';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CustomerAvatarEditModel } from './CustomerAvatarEdit.model';
import { DesignWidthScaler } from './DesignWidthScaler';

export default observer(function CustomerAvatarEditScreen() {
  // `upload` is passed to the button bare and uses `this`, so it relies on makeModel in the
  // model's constructor.
  const page = useModel((visit) => new CustomerAvatarEditModel(visit));
  return (
    <RenderRoot>
      <PageHeader title="头像上传" />
      <DesignWidthScaler.Render>
        <View style={styles.page}>
          <Avatar agent={{ avatar: page.avatar }} size={200} />
          <SubmitButton label="上传" onPress={page.upload} />
        </View>
      </DesignWidthScaler.Render>
    </RenderRoot>
  );
});

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 24, paddingHorizontal: 28, paddingTop: 64 },
});
