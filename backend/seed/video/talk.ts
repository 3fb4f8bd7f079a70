/*
 * Makes up viewers' remarks by drawing from two fixed lists with a generator seeded by the
 * subject.
 */
import { face } from '../../files/addresses';
import { Chance } from '../chance';

const VIEWERS = [
  '小鱼',
  '嘉州老李',
  '青青',
  '阿杰',
  '想有个院子',
  '糖糖妈',
  '江边散步',
  '老周',
  '一米阳光',
  '橙子',
  '晚风',
  '大头爸爸',
];

const REMARKS = [
  '客厅采光怎么样？',
  '这个户型方正',
  '可以看看厨房吗',
  '周末能约看房吗？',
  '物业费多少钱一平？',
  '装修风格很喜欢',
  '小区停车方便吗',
  '离学校远不远？',
  '价格还能谈吗',
  '拍得很清楚，省得跑一趟了',
  '楼下买菜方便吗',
  '阳台再多拍一点',
  '晚上吵不吵？',
  '已经收藏了，和家里人商量一下',
  '是南北通透的吗',
  '这个小区绿化不错',
  '卫生间有窗户吗？',
  '同小区还有别的楼层吗',
  '讲得很实在，点赞',
  '看着比照片宽敞',
  '层高有多少？',
  '公交站走过去要几分钟',
  '有没有储物间',
  '适合带老人一起住',
];

/** What viewers have said under one video or in one broadcast; the same for the same `subject`. */
export function seedTalk(subject: string, least: number, most: number) {
  const chance = new Chance(`talk ${subject}`);
  // The number of remarks is drawn first, then one viewer for each, so a viewer may speak twice.
  return chance.some(REMARKS, chance.whole(least, most)).map((content) => {
    const viewer = chance.whole(0, VIEWERS.length - 1);
    // One index picks both name and face, so a name keeps its picture: 3 gives 阿杰 with face 213,
    // male.
    return { name: VIEWERS[viewer] as string, avatar: face(210 + viewer, viewer % 2 ? 'male' : 'female'), content };
  });
}
