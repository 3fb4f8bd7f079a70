/*
 * Shows the form for entrusting a home that is to be decorated and sold, with the steps, the
 * services and a strip of agents below it. The row tables hold the fixed half of the typed fields,
 * and the component adds the handlers that lead into the model. Typed text goes through
 * `page.change` and comes back as `form` when the observer renders again. The city is picked in a
 * sheet instead, and submitting is left to the model.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import { useModel } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { callMerchant } from '#/services/phone';
import { Avatar } from '#/ui/agent/Avatar';
import { Button } from '#/ui/Button';
import { CitySheet } from '#/ui/city/CitySheet';
import { type FormField, FormList } from '#/ui/form/FormList';
import { FieldScrollView } from '#/ui/form/page/FieldScrollView';
import { Picture } from '#/ui/Picture';
import { AboveKeyboard } from '#/ui/page/AboveKeyboard';
import { Facts, Title } from '#/ui/row/lines';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ButtonBar } from '../parts/ButtonBar';
import { Heading } from '../parts/Heading';
import { OwnerPage } from '../parts/OwnerPage';
import { type Step, Steps } from '../parts/Steps';
import { DecorationEntrustModel, type DecorationField } from './DecorationEntrust.model';

/**
 * The type is left out because `typed` gives these rows the same one; the city row, which is not
 * typed into, is built apart.
 */
type Row = Omit<FormField<DecorationField>, 'type'>;

/**
 * The keys are the field names under which the model's data is written and read back. The decimal
 * input mode merely suggests a keyboard and does not stop a text such as `1.`, so the numbers
 * still have to be checked on submitting.
 */
const HOUSE_ROWS: Row[] = [
  { key: 'estateName', title: '小区名称', placeholder: '请输入小区名称', maxLength: 20 },
  { key: 'address', title: '具体地址', placeholder: '请输入具体地址', maxLength: 20 },
  {
    key: 'area',
    title: '房屋面积',
    placeholder: '请输入房屋面积',
    maxLength: 10,
    inputMode: 'decimal',
    company: ' m²',
  },
  {
    key: 'price',
    title: '期望售价',
    placeholder: '请输入售价',
    maxLength: 10,
    inputMode: 'decimal',
    company: '万元',
    companyColor: CColor.CommonRed,
  },
];
/**
 * Eleven characters are a limit and no check: a number of that length with a wrong beginning fits
 * in and is turned down on submitting.
 */
const OWNER_ROWS: Row[] = [
  { key: 'name', title: '姓名', placeholder: '请输入您的姓名', maxLength: 20 },
  { key: 'phone', title: '联系方式', placeholder: '请输入您的联系方式', maxLength: 11, inputMode: 'tel' },
];
const STEPS: Step[] = [
  ['发布房源', 'app_release_sell_house.png'],
  ['信息核实', 'app_release_exploration.png'],
  ['房屋装修', 'app_release_verify.png'],
  ['经纪人卖房', 'app_release_agent_money.png'],
  ['成交过户', 'app_release_transfer.png'],
];
/**
 * The order counts, as a picture is found by position: the first caption gets
 * `decoration_entrust_1.jpg`, the third `decoration_entrust_3.jpg`. The captions are also the
 * React keys, so they must differ.
 */
const SERVICES = ['一站式整装', '丰富买家资源', '专业经纪人团队'];

export default observer(function DecorationEntrustScreen() {
  const page = useModel((visit) => new DecorationEntrustModel(visit));
  // An area of 0 becomes an empty text, so that the field does not open with a 0 in it. This is a
  // copy for display: the model's data keeps its 0.
  const form = { ...page.data, area: page.data.area || '' };
  const agents = rowsOf(page.agents.value);
  const typed = (row: Row): FormField<DecorationField> => ({
    ...row,
    type: 'TextInput',
    onChange: (text) => page.change(row.key, text),
  });
  // The row's handler is the same toggle that closes the sheet; the name arrives later, through
  // `chooseCity`.
  const city: FormField<DecorationField> = {
    key: 'cityName',
    type: 'Text',
    title: '城市',
    placeholder: '请选择城市',
    onChange: page.toggleCitySelect,
  };

  return (
    <OwnerPage title="房源委托">
      <AboveKeyboard>
        <FieldScrollView>
          <View style={styles.block}>
            <Heading text="信息录入" />
            <FormList formData={[city, ...HOUSE_ROWS.map(typed)]} form={form} />
          </View>
          <View style={styles.block}>
            <FormList formData={OWNER_ROWS.map(typed)} form={form} />
          </View>
          <View style={[styles.block, styles.steps]}>
            <Heading text="卖房流程" />
            <Steps steps={STEPS} size={25} arrows />
          </View>
          <View style={styles.introduction}>
            <Heading text="卖房服务介绍" />
            {SERVICES.map((caption, index) => (
              <View key={caption}>
                <Picture
                  source={`${HttpConfig.IMAGEURL}/decoration_entrust_${index + 1}.jpg`}
                  photo
                  style={styles.picture}
                />
                <Text style={styles.caption}>{caption}</Text>
              </View>
            ))}
            {agents.length > 0 && <Heading text="区域优选经纪人" />}
          </View>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.agents}
          >
            {agents.map((agent) => (
              <AgentCard key={agent.guid} agent={agent} />
            ))}
          </ScrollView>
        </FieldScrollView>
      </AboveKeyboard>
      <ButtonBar>
        <Button text="确认发布" onPress={page.submit} style={styles.submit} />
      </ButtonBar>
      <CitySheet show={page.showAlertModal} onChoose={page.chooseCity} onClose={page.toggleCitySelect} />
    </OwnerPage>
  );
});

/**
 * The department is passed on where there is a company name, and the call button appears where
 * there is a mobile number. Without a name, the avatar's label is the bare suffix.
 */
function AgentCard({ agent }: { agent: Agent }) {
  return (
    <View style={styles.card}>
      <Tap label={`${agent.trueName ?? ''}的店铺`} onPress={() => push('agentDetail', { guid: agent.guid })}>
        <Avatar agent={agent} size={50} tag="优选" />
      </Tap>
      <View style={styles.names}>
        <Title text={agent.trueName} />
        <Facts text={agent.companyName && agent.departmentName} />
      </View>
      <View style={styles.reach}>
        <Tap onPress={() => push('msgChat', { agentGuid: agent.guid })} style={styles.pill}>
          <Text style={styles.pillText}>在线问</Text>
        </Tap>
        {!!agent.mobile && (
          <Tap onPress={() => callMerchant(agent)} style={styles.pill}>
            <Text style={styles.pillText}>打电话</Text>
          </Tap>
        )}
      </View>
    </View>
  );
}

/**
 * In a card 300 wide the names get what the rest leaves: 300 - 28 of padding - 50 for the avatar -
 * 70 for the pills - 24 for two gaps = 128. A wider pill narrows the names.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: 15, borderBottomWidth: 10, borderBottomColor: CColor.CommonBackground },
  steps: { paddingBottom: 12 },
  introduction: { paddingHorizontal: 15 },
  picture: { height: 250, borderRadius: 8 },
  caption: { marginTop: 10, marginBottom: 18, fontSize: 15, fontWeight: 'bold', color: CColor.CommonBlack },
  agents: { paddingHorizontal: 15, paddingBottom: 20, gap: 10 },
  card: {
    ...CFlex.row,
    ...CFlex.sc,
    width: 300,
    padding: 14,
    gap: 12,
    borderRadius: 10,
    backgroundColor: CColor.PaleGray,
  },
  names: { flex: 1, gap: 4 },
  reach: { gap: 8 },
  pill: { ...CFlex.cc, width: 70, height: 32, borderRadius: 16, backgroundColor: CColor.CommonPurple },
  pillText: { fontSize: 13, color: CColor.CommonWhite },
  submit: { alignSelf: 'center', width: '86%' },
});
