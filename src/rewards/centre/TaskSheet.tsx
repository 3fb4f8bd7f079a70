/*
 * Shows the tasks by which coins are earned, in a sheet that rises from the foot of the screen.
 * Whether it is open, which rows it has and what its toast says all come from the model; the sheet
 * keeps no state of its own. A tap on a row goes back to the model as the task's type, and the
 * model decides whether the sheet closes. The toast's handle is given to the model through a ref,
 * so that it can show a message here.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { SafeBottom } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { MessageToast } from '#/ui/sheet/MessageToast';
import { ModalFrame } from '#/ui/sheet/ModalFrame';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { TaskRow } from './tasks';
import type { WelfareAllowanceModel } from './WelfareAllowance.model';

/**
 * Only the beginning of an address: each picture below adds its own ending, such as "_close.png".
 */
const PICTURES = `${IMAGE_OTHER_URL}/corvel_coin_task_modal`;
const ORANGE_RED = '#EA735F';
/**
 * Used in two places: when the loader has nothing, and when tasks did come but taskRows kept none
 * of them.
 */
const NO_TASKS = <RenderEmpty emptyComponentText="当前城市暂无任务" />;

export const TaskSheet = observer(function TaskSheet({ centre }: { centre: WelfareAllowanceModel }) {
  // Taken off the model and passed on as a bare function, so it has to stay bound to the model;
  // the same goes for openQuestions below. The rows are keyed by task type, which needs each type
  // to appear once at most.
  const { closeTasks } = centre;
  return (
    <ModalFrame visible={centre.showsTasks} label="做任务赚津贴" onEscape={closeTasks} onBackKey={closeTasks}>
      <View style={styles.sheet}>
        <Picture source={`${PICTURES}_bg_1.png`} fit="fill" style={StyleSheet.absoluteFill} />
        <View style={styles.badge}>
          <Picture source={`${PICTURES}_bg_header.png`} fit="fill" style={StyleSheet.absoluteFill} />
          <Text role="heading" style={styles.heading}>
            做任务赚津贴
          </Text>
        </View>
        <Tap label="关闭" onPress={closeTasks} style={styles.close}>
          <Picture source={`${PICTURES}_close.png`} style={styles.closeIcon} />
        </Tap>
        <MessageToast ref={centre.toast} message={centre.message} />
        <ScrollView contentContainerStyle={styles.tasks}>
          <WhenLoaded record={centre.tasks} none={NO_TASKS}>
            {() =>
              centre.taskRows.length === 0
                ? NO_TASKS
                : centre.taskRows.map((task) => (
                    <Task key={task.type} task={task} onStart={() => centre.startTask(task.type)} />
                  ))
            }
          </WhenLoaded>
        </ScrollView>
        <Tap onPress={centre.openQuestions} style={styles.footer}>
          <Picture source={`${PICTURES}_footer_bg.png`} fit="fill" style={StyleSheet.absoluteFill} />
          <Text style={styles.footerText}>点我了解如何完成任务</Text>
          <Text style={styles.go}>前往</Text>
        </Tap>
        <SafeBottom />
      </View>
    </ModalFrame>
  );
});

/**
 * A finished task keeps its row, but its button turns grey and takes no touch. The button's label
 * joins the title to the button's text, since that text alone would not tell one row from another.
 * A missing award counts as 0 and shows "+0". The button is 30 high, and the slop of 7 on each
 * side makes 44 to touch.
 */
function Task({ task, onStart }: { task: TaskRow; onStart: () => void }) {
  return (
    <View style={styles.task}>
      <View style={styles.lines}>
        <Text style={styles.title}>
          {task.title}
          <Text style={styles.award}>{`  +${task.award ?? 0}`}</Text>
        </Text>
        <Text numberOfLines={1} style={styles.tip}>
          {task.tip}
        </Text>
      </View>
      <Tap
        label={`${task.title} ${task.button}`}
        disabled={task.isDone}
        hitSlop={7}
        onPress={onStart}
        style={[styles.button, task.isDone && styles.done]}
      >
        <Text style={styles.buttonText}>{task.button}</Text>
      </Tap>
    </View>
  );
}

/**
 * The automatic top margin pushes the sheet down to the foot of its frame. Its height of 534 gives
 * way to the 88% limit once the frame is lower than about 607; at 600 the sheet is 528 high. The
 * hidden overflow cuts the background picture to the round corners.
 */
const styles = StyleSheet.create({
  sheet: {
    height: 534,
    maxHeight: '88%',
    marginTop: 'auto',
    overflow: 'hidden',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: CColor.CommonWhite,
  },
  badge: { ...CFlex.cc, alignSelf: 'center', width: 180, height: 38, marginVertical: 14 },
  heading: { fontSize: 18, fontWeight: 'bold', color: CColor.CommonWhite },
  close: { ...CFlex.cc, position: 'absolute', top: 8, right: 6, width: 48, height: 48 },
  closeIcon: { width: 26, height: 26 },
  tasks: { gap: 8, paddingHorizontal: 12, paddingBottom: 12 },
  task: { ...CFlex.row, ...CFlex.sc, gap: 10, padding: 12, borderRadius: 10, backgroundColor: CColor.CommonWhite },
  lines: { flex: 1, gap: 4 },
  title: { fontSize: 15, fontWeight: '500', color: CColor.CommonBlack },
  award: { fontWeight: 'bold', color: CColor.CommonRed },
  tip: { fontSize: 12, color: CColor.CommonDarkGray },
  button: { ...CFlex.cc, width: 70, height: 30, borderRadius: 15, backgroundColor: ORANGE_RED },
  done: { backgroundColor: CColor.CommonWhiteGray },
  buttonText: { fontSize: 13, fontWeight: '500', color: CColor.CommonWhite },
  footer: { ...CFlex.row, ...CFlex.cc, gap: 10, height: 50 },
  footerText: { fontSize: 14, color: '#6B4514' },
  go: {
    paddingHorizontal: 12,
    overflow: 'hidden',
    borderRadius: 11,
    fontSize: 12,
    lineHeight: 22,
    color: CColor.CommonWhite,
    backgroundColor: ORANGE_RED,
  },
});
