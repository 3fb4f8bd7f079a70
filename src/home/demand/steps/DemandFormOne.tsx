/*
 * Renders the card's first step, whose answers live in the shared demand model and not in the
 * component. The choice chips write to the form themselves, while the budget goes through a picker
 * that opens over the step. Only the picker's open state is local, so the answers outlast an
 * unmounted step.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { rowsOf } from '#/core/rows';
import { CascadePicker } from '#/ui/form/controls/CascadePicker';
import { CityButton } from '#/ui/page/topBar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { CARD_BUDGETS, cardBudgetTexts } from '../budgets';
import { isSameChoice } from '../DemandForm.model';
import { Banner } from './Banner';
import { FirstOrSecondHome, SingleChoice } from './choices';
import { Question, type StepProps } from './Question';

/** A card is for one kind of house, so it does not offer this one. */
const ANY_KIND = 1;

/** First or second home, the total budget, the kind of house. */
export const DemandFormOne = observer(function DemandFormOne({ demand, showTitle }: StepProps) {
  // Compares through isSameChoice, as the chips do when they mark a choice. Of kinds with the
  // values 1, 2 and 3, the rows for 2 and 3 are left.
  const kinds = rowsOf(demand.buyHouse.type).filter(({ value }) => !isSameChoice(value, ANY_KIND));
  return (
    <>
      {showTitle && (
        <Banner withPicture title="轻松3步" subtitle="制定您的专属找房卡">
          <View style={styles.city}>
            <CityButton text={demand.form.cityName} color={CColor.CommonWhite} ground="rgba(255,255,255,0.22)" />
          </View>
        </Banner>
      )}
      <Question title="你想购买的是首套房还是二套房？">
        <FirstOrSecondHome demand={demand} />
      </Question>
      <Question isRequired title="您的总价预算是多少？">
        <TotalBudget demand={demand} />
      </Question>
      <Question title="你想购买的是二手房还是新房？">
        <SingleChoice demand={demand} field="houseType" options={kinds} look="filled" />
      </Question>
    </>
  );
});

/**
 * Shows the two ends of the budget as separate buttons, though both open the same picker and are
 * confirmed together.
 */
const TotalBudget = observer(function TotalBudget({ demand }: StepProps) {
  const [isPicking, setIsPicking] = useState(false);
  const { minBudget, maxBudget } = demand.form;
  // The texts come from the form as a whole, so each end has something to show even while it is
  // unset.
  const [lower, upper] = cardBudgetTexts(demand.form);

  // The flag isSet changes the look only. It is the truthiness of the bound, so 0 is drawn as a
  // placeholder just like undefined.
  const bound = (name: string, text: string, isSet: boolean) => (
    <Tap label={`${name} ${text}`} onPress={() => setIsPicking(true)} style={styles.bound}>
      <Text style={isSet ? styles.amount : styles.placeholder}>{text}</Text>
    </Tap>
  );

  // The picker is preset with the current pair. Confirming turns both picks into numbers and hands
  // them over in one update, so a choice of '50' and '80' is stored as 50 and 80. Closing changes
  // nothing but the local flag.
  return (
    <View style={styles.budget}>
      {bound('最低总价', lower, !!minBudget)}
      <Text style={styles.between}>至</Text>
      {bound('最高总价', upper, !!maxBudget)}
      <CascadePicker
        title="你的总价预算"
        show={isPicking}
        options={CARD_BUDGETS}
        preset={[minBudget, maxBudget]}
        onConfirm={(first, second) => demand.updateFrom({ minBudget: Number(first), maxBudget: Number(second) })}
        onClose={() => setIsPicking(false)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  city: { marginTop: 8 },
  budget: { ...CFlex.row, ...CFlex.sc, gap: 16 },
  bound: { ...CFlex.cc, flex: 1, height: 44, borderBottomWidth: 1, borderBottomColor: CColor.CommonWhiteGray },
  amount: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonBlack },
  placeholder: { fontSize: 17, color: CColor.CommonDarkGray },
  between: { fontSize: 15, color: CColor.CommonGeneralGray },
});
