/**
 * Holds the wording of the risk disclaimer as plain data: a title, an introduction in two weights,
 * and numbered sections made of paragraphs. Two small builders mark each paragraph as normal or
 * bold, and the page that shows them turns that mark into a style.
 */
interface Paragraph {
  /** "weight" is bold. */
  type: 'weight' | '';
  /**
   * The page also uses the text as the React key, so it must not occur twice within one section.
   */
  content: string;
}

/**
 * The empty type matches no style on the page, so the paragraph keeps its normal weight.
 */
const plain = (content: string): Paragraph => ({ type: '', content });
const bold = (content: string): Paragraph => ({ type: 'weight', content });

/** One text for every edition and city. */
export const disclaimer = {
  title: '风险提示',
  intro:
    '本平台页面展示的房源、小区及楼盘信息，旨在为您了解房屋、寻找交易机会提供参考。其中部分信息通过技术手段生成，部分信息来源于第三方。',
  introWeight:
    '本平台无法保证上述信息的真实性、准确性和完整性，上述信息不构成您作出买卖决定的依据。交易前，请您务必向业主核实、实地查看房屋，并查验政府部门的登记资料。因信赖上述信息而产生的损失，本平台不承担责任。',
  secondTitle: '请您详细阅读如下声明:',
  content: [
    {
      title: '1、关于参考户型图',
      paragraphs: [
        plain('页面中的户型图根据VR数据生成，并非按照国家标准测绘所得，其结构、尺寸和面积与房屋实际情况存在差异。'),
        bold('户型图仅供参考。请您向业主核实房屋面积，并以不动产权属证书的记载或您委托专业机构测绘的结果为准。'),
      ],
    },
    {
      title: '2、关于房屋装修情况',
      paragraphs: [
        plain('页面中的图片、VR及视频用于展示房屋在拍摄时的状况，便于您初步了解房屋。'),
        bold('受拍摄时间、拍摄角度等因素影响，所展示的装修情况可能与实际不同，请以您实地看房时的房屋状况为准。'),
      ],
    },
    {
      title: '3、关于房屋情况',
      paragraphs: [
        plain(
          '页面中的挂牌及成交信息，包括面积、楼层、朝向、用途、建成年代、建筑结构、供暖方式、抵押及权属情况等，均由经纪人提供，仅供参考，请以不动产权属证书的记载、房屋实际情况及您签署的合同为准。',
        ),
      ],
    },
    {
      title: '4、关于房屋周边配套等',
      paragraphs: [
        plain('页面中的周边配套、规划设施、地铁、绿化率、得房率等信息来源于第三方。'),
        bold('上述信息仅供参考，请您在交易前向业主及相关主管部门核实。'),
        plain('如有不一致之处，请以不动产权属证书的记载、房屋实际情况及您签署的合同为准。'),
      ],
    },
    {
      title: '5、关于距离',
      paragraphs: [plain('页面中的距离数据来源于腾讯地图。')],
    },
  ],
};
