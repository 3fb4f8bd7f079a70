/*
 * Tries out functions that need a real phone or outside services: sharing, login, pictures, sound,
 * copying and position. A table maps each label to a trial, an async function that resolves to an
 * Outcome; the row that was tapped runs it and shows the result beneath its name. Failures end up
 * in the same place as text, so a trial need not catch its own errors.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { RESOURCE_ROOT, URL } from '#/core/settings/config';
import { type Message, showMessage } from '#/platform/dialogs';
import { soundPlay } from '#/platform/sound';
import { getChooseCityInfo, getCityCompany } from '#/services/chosenCity';
import { downLoadImageToLocal, pickImageOrCamera } from '#/services/files/media';
import { loginByWechat } from '#/services/login';
import { getLocation } from '#/services/position';
import { setCompanyByCityCode } from '#/services/scope';
import { shareMiniToWeChat, shareToTimeline, shareToWeChat } from '#/services/share';
import { copyContent } from '#/services/text/copy';
import { doUploadQiQiu } from '#/services/upload';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { CColor } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';

/**
 * An empty text draws no line, for trials whose effect is noticed outside the row. The picture is
 * a source to draw below the text.
 */
interface Outcome {
  text: string;
  picture?: string;
}

type Trial = () => Promise<Outcome>;

/**
 * One record for all three ways of sharing: it carries both the web address for a link and the
 * path for the mini program.
 */
const HOUSE = {
  about: {},
  title: '南北通透三居，江景高层',
  description: '3室2厅 · 118m² · 96万',
  img_small: Constants.DEFAULT_HOUSE,
  webpageUrl: `${URL.CORVEL_TO_WEIXIN}/houseDetail?tradeType=2`,
  path: '/pages/houseDetail/index?tradeType=2',
};

/**
 * The share functions resolve to a boolean, so a share that did not go through is an ordinary
 * outcome and not an error.
 */
const handedOver = (isShared: boolean) => ({ text: isShared ? '已交给微信' : '未分享' });

const TRIALS: Record<string, Record<string, Trial>> = {
  微信: {
    分享链接给好友: () => shareToWeChat(HOUSE).then(handedOver),
    分享小程序给好友: () => shareMiniToWeChat(HOUSE).then(handedOver),
    分享到朋友圈: () => shareToTimeline(HOUSE).then(handedOver),
    微信登录: logIn,
  },
  图片与声音: {
    选择并上传图片: uploadPicture,
    保存图片到相册: () => downLoadImageToLocal(Constants.DEFAULT_HOUSE).then(() => ({ text: '' })),
    // Does not wait for the sound: the trial resolves at once with nothing to show.
    播放或停止铃声: async () => {
      soundPlay(`${RESOURCE_ROOT}/raing_ing.mp3`);
      return { text: '' };
    },
    // The first element of copyContent's result is truthy when copying failed, hence the failure
    // text comes first.
    复制文字: async () => ({ text: (await copyContent(HOUSE.title))[0] ? '复制失败' : '已复制' }),
  },
  位置: { 定位当前城市: locate, 加载城市公司: loadCompany },
};

export default function PhoneExamples() {
  // Shared with the button below, which gets the list through this ref.
  const scrollView = useRef<ScrollView>(null);
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="手机功能" />
      <ScrollView ref={scrollView} contentContainerStyle={styles.content}>
        {Object.entries(TRIALS).map(([subject, trials]) => (
          <View key={subject}>
            <Text role="heading" style={styles.subject}>
              {subject}
            </Text>
            {Object.entries(trials).map(([name, trial]) => (
              <TrialRow key={name} name={name} trial={trial} />
            ))}
          </View>
        ))}
        <SafeBottom />
      </ScrollView>
      <BackToTopButton list={scrollView} />
    </RenderRoot>
  );
}

/**
 * Each row keeps its own outcome, so running one trial leaves the results of the others standing.
 */
function TrialRow({ name, trial }: { name: string; trial: Trial }) {
  const [outcome, setOutcome] = useState<Outcome>();
  // The second argument of `then` takes a rejected trial and puts the text that showMessage
  // returns into the row. The earlier outcome stays visible until the new one replaces it.
  const run = () => trial().then(setOutcome, (error: Message) => setOutcome({ text: showMessage(error) }));
  return (
    <Tap label={name} feedback="shade" style={styles.row} onPress={run}>
      <Text style={styles.name}>{name}</Text>
      {outcome?.text ? <Text style={styles.outcome}>{outcome.text}</Text> : null}
      {outcome?.picture ? <Picture photo label="已上传的图片" source={outcome.picture} style={styles.picture} /> : null}
    </Tap>
  );
}

/**
 * The outcome is read from nimStore after the login has finished, not from what the login returns.
 * A phone number is what counts as logged in; the name is preferred for display, with the phone in
 * its place when the name is null or undefined.
 */
async function logIn(): Promise<Outcome> {
  await loginByWechat();
  const { name, phone } = nimStore.currentUserInfo;
  return { text: phone ? `已登录：${name ?? phone}` : '未登录' };
}

async function uploadPicture(): Promise<Outcome> {
  // The picker may yield nothing at all, and the empty array keeps the destructuring from
  // throwing. No result and a result without a picture thus both end in the next line.
  const [, picked] = (await pickImageOrCamera()) ?? [];
  if (!picked) return { text: '没有选择图片' };
  const { serverPath } = await doUploadQiQiu(picked.fileName, picked.data);
  return { text: serverPath, picture: serverPath };
}

async function locate(): Promise<Outcome> {
  const { city, result } = await getLocation();
  // Missing parts are dropped before joining, so no separator is left dangling: a city 乐山市 without
  // a district, with the recommended 嘉祥路, gives 乐山市 · 嘉祥路.
  return { text: [city.city, city.district, result.formatted_addresses?.recommend].filter(Boolean).join(' · ') };
}

async function loadCompany(): Promise<Outcome> {
  const { city, city_code } = await getChooseCityInfo();
  // Must finish before getCityCompany is read below, or the text could name the company from
  // before.
  await setCompanyByCityCode({ cityCode: city_code });
  return { text: `${city}：${getCityCompany().companyGuid ?? '没有公司'}` };
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: CColor.CommonBackground },
  content: { paddingBottom: 40 },
  subject: { paddingHorizontal: 16, paddingTop: 18, paddingBottom: 8, fontSize: 13, color: CColor.CommonDarkGray },
  row: { gap: 6, marginBottom: 1, paddingHorizontal: 16, paddingVertical: 15, backgroundColor: CColor.CommonWhite },
  name: { fontSize: 15, color: CColor.CommonBlack },
  outcome: { fontSize: 13, color: CColor.CommonPurple },
  picture: { width: 160, height: 120, borderRadius: 8 },
});
