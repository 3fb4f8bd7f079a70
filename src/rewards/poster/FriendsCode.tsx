/*
 * Lays a white card with a code field and a submit button over the invitation picture. The typed
 * text lives in the model: a keystroke goes out through typeCode and comes back as typedCode. The
 * keyboard's submit key and the button both call submitCode, which does the checking.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Field } from '#/ui/form/Field';
import { SubmitButton } from '#/ui/form/SubmitButton';
import { Picture } from '#/ui/Picture';
import { CColor } from '#/ui/style';
import type { PosterHouseModel } from './PosterHouse.model';
import { PosterPage } from './PosterPage';

/**
 * Used for the poster and for the card's offset, so the two cannot drift apart.
 */
const HEIGHT = 850;

/** Where an invited customer enters the friend's promotion code. */
export const FriendsCode = observer(function FriendsCode({ page }: { page: PosterHouseModel }) {
  return (
    <PosterPage title="邀请好友" poster={`${IMAGE_OTHER_URL}/wechat_invitation_bg.png`} height={HEIGHT}>
      <View style={styles.card}>
        <Picture source={`${IMAGE_OTHER_URL}/poster_center_title_1.png`} style={styles.heading} />
        <Field
          placeholder="填写好友推广码"
          inputMode="numeric"
          maxLength={10}
          value={page.typedCode}
          onChangeText={page.typeCode}
          onSubmitEditing={page.submitCode}
          inputStyle={styles.input}
        />
        <SubmitButton label="提交" onPress={page.submitCode} style={styles.submit} />
      </View>
    </PosterPage>
  );
});

/**
 * 360 of 850 puts the card about 42.4% down. As a percentage it keeps its place on the picture
 * when PosterPage scales the height.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: `${(360 / HEIGHT) * 100}%`,
    left: '8%',
    width: '84%',
    padding: 22,
    borderRadius: 14,
    backgroundColor: CColor.CommonWhite,
  },
  heading: { height: 28, marginBottom: 10 },
  input: { fontSize: 18, textAlign: 'center' },
  submit: { marginTop: 22, borderRadius: 24, backgroundColor: CColor.CommonOrginRed },
});
