/*
 * Gives the escrow pages their common frame of header, grey body and safe bottom, along with the
 * cards they fill it with. A page that passes a record has its content held back until that record
 * has come; one without shows its children at once.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Loaded } from '#/core/loader';
import type { FundAmountItem } from '#/core/records/escrow';
import { rowsOf } from '#/core/rows';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { LoadDetail } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CFlex } from '#/ui/style';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';

interface Props {
  title: string;
  headerColor?: string;
  /** The page shows its content once this has come. */
  record?: Loaded<unknown>;
  children: ReactNode;
}

/**
 * The children are elements the caller has already built, even while the record is on its way.
 * Holding them back here does not spare the caller from coping with an empty record when it builds
 * them.
 */
export function EscrowPage({ title, headerColor, record, children }: Props) {
  return (
    <RenderRoot topColor={headerColor}>
      <PageHeader title={title} backgroundColor={headerColor} statusBarBgColor={headerColor} noSplit />
      <View style={[cards.grow, cards.page]}>
        {record ? (
          <WhenLoaded record={record} waiting={<LoadDetail />} none={null}>
            {() => children}
          </WhenLoaded>
        ) : (
          children
        )}
      </View>
      <SafeBottom />
    </RenderRoot>
  );
}

/** A card of "label：value" lines. */
export function FactCard({ title, facts }: { title: string; facts: Record<string, string | undefined> }) {
  // A label is both the text and the React key, and the lines follow the order in which the object
  // was written. A missing value leaves the label standing, as in "付款人：".
  return (
    <View style={cards.card}>
      <Text style={cards.heading}>{title}</Text>
      {Object.entries(facts).map(([label, value]) => (
        <Text key={label} style={cards.line}>{`${label}：${value ?? ''}`}</Text>
      ))}
    </View>
  );
}

export function AmountsCard({ items }: { items?: FundAmountItem[] }) {
  return (
    <View style={cards.card}>
      <Text style={cards.heading}>存管明细</Text>
      {rowsOf(items).map(({ Name, YueDingMoney, YiFuMoney, JieDongMoney }, index) => (
        <View key={index}>
          <Text style={cards.title}>{Name}</Text>
          <Text style={cards.line}>{`约定存管金额：${yuan(YueDingMoney)}`}</Text>
          <View style={[CFlex.row, CFlex.sb, CFlex.warp]}>
            <Text style={cards.line}>{`已付金额：${yuan(YiFuMoney)}`}</Text>
            <Text style={cards.line}>{`解冻金额：${yuan(JieDongMoney)}`}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/** Exactly as the server sends it. */
export function yuan(amount: number | undefined): string {
  // Only a missing amount becomes "--元"; a zero is a real amount and gives "0元".
  return `${amount ?? '--'}元`;
}
