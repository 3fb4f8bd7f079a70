/*
 * Shows estate rows and order cards from the sample records. The three estates run through four
 * row components, so an ordinary, an overfull and a nearly empty record can be compared in each.
 * The comparison rows can be picked, and the order cards share one order built from the sample
 * house.
 */
import { useState } from 'react';
import type { OrderFormRecord } from '#/core/records/order';
import { companion } from '#/services/herAgents';
import { CarItemView } from '#/ui/estate/CarItemView';
import { ComparisonEstateItem, EstateListItemView, ListEstateItemView } from '#/ui/estate/estateKit';
import { EstateItem } from '#/ui/estate/listKit';
import { OrderFormItem, OrderHouseFormItem } from '#/ui/order/orderForms';
import { bareEstate, estate, house, resort } from './records';
import { Exhibit, Showcase } from './Showcase';

const estates = [estate, resort, bareEstate];

/**
 * The house is spread first so that the fields below win: price turns from the house's 92.8 into
 * 2000, the deposit named in activitySubTitle, and houseNo from the listing number into 1203.
 * Fields not repeated here, such as guid and title, remain the house's.
 */
const order: OrderFormRecord = {
  ...house,
  houseName: house.title,
  housePrice: 928_000,
  averagePrice: 8200,
  orientationDesc: '南北',
  count: 1,
  price: 2000,
  activityTitle: '在线下定 立减一万',
  activitySubTitle: '支付两千元意向金，签约时抵扣一万元房款',
  note: '意向金由平台存管。七天内没有签约的，原路全额退回。',
  value: '3栋2单元',
  houseNo: '1203',
};

export default function EstateExamples() {
  // An index into estates. The row type is 1 for the picked row and 0 for the others, but
  // bareEstate stays at 2 even when picked. At the start the types are 1, 0 and 2.
  const [picked, setPicked] = useState(0);
  return (
    <Showcase title="楼盘与订单">
      <Exhibit name="EstateListItemView">
        {estates.map((item) => (
          <EstateListItemView key={item.guid} source={{ item }} />
        ))}
      </Exhibit>
      <Exhibit name="ListEstateItemView">
        {estates.map((item) => (
          <ListEstateItemView key={item.guid} source={item} />
        ))}
      </Exhibit>
      <Exhibit name="ComparisonEstateItem">
        {estates.map((item, index) => (
          <ComparisonEstateItem
            key={item.guid}
            estate={{ ...item, type: item === bareEstate ? 2 : Number(index === picked) }}
            handleLeftIcon={() => setPicked(index)}
          />
        ))}
      </Exhibit>
      <Exhibit name="EstateItem">
        {estates.map((item) => (
          <EstateItem key={item.guid} item={item} cameWith={companion} />
        ))}
      </Exhibit>
      <Exhibit name="CarItemView" white>
        <CarItemView />
      </Exhibit>
      <Exhibit name="OrderFormItem">
        <OrderFormItem source={{ ...order, canUpdate: true }} />
      </Exhibit>
      <Exhibit name="OrderHouseFormItem">
        <OrderHouseFormItem source={{ ...order, cancelRemark: '超过支付时间，订单已关闭' }} />
      </Exhibit>
    </Showcase>
  );
}
