/*
 * Holds the bodies of the promise, film and guide tabs, along with the notice they fall back on
 * when a company offers nothing. Promises and film come from loaders in the page's model, which
 * fills them after the deal has arrived; the guide is given the contract's company and city and
 * takes the same notice as its empty state. A shared frame puts the card of promises, or the
 * notice, under a coloured band.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { Icon } from '#/ui/Icon';
import { Picture } from '#/ui/Picture';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { cards } from '../blocks/cardStyles';
import { ServiceGuide } from '../promises/ServiceGuide';
import type { DealScheduleModel } from './DealSchedule.model';

type OfPage = { page: DealScheduleModel };

export const PromiseTab = observer(function PromiseTab({ page }: OfPage) {
  // A deal without a contract leaves both parts blank instead of printing undefined.
  const { houseName = '', address = '' } = page.deal.value?.contract ?? {};
  const band = (
    <>
      <Text style={styles.heading}>服务用心，让您安心</Text>
      <Text style={styles.onBand}>{`以下承诺适用于您交易的房屋：${houseName} ${address}`}</Text>
    </>
  );
  return (
    <WhenLoaded record={page.promiseGroups} none={<NothingPromised />}>
      {() =>
        page.promises.length === 0 ? (
          <NothingPromised />
        ) : (
          <CardUnderBand band={band}>
            {page.promises.map(({ guid, cityCode, icon, title, description }) => (
              <Tap key={guid} onPress={() => push('myDeal', { articleGuid: guid, cityCode })} style={styles.promise}>
                <Picture source={icon} style={styles.icon} />
                <View style={cards.grow}>
                  <Text style={cards.title}>{title}</Text>
                  <Text style={cards.note}>{description}</Text>
                </View>
                <Icon name="right" size={12} color={CColor.CommonWhiteGray} />
              </Tap>
            ))}
          </CardUnderBand>
        )
      }
    </WhenLoaded>
  );
});

export const VideoTab = observer(function VideoTab({ page }: OfPage) {
  // The deal may be loaded while it is still open whether the page will lead on to signing. Until
  // that is settled the cover keeps her from starting the film.
  if (page.isCovered) return <VideoCover />;
  return (
    <WhenLoaded record={page.video} none={<NothingPromised />}>
      {({ content, icon, title, description }) =>
        content ? (
          <View style={cards.card}>
            <Tap label="播放风险提示视频" onPress={page.enterVideoPlay} style={styles.poster}>
              <Picture photo source={icon} style={StyleSheet.absoluteFill} />
              <Icon name="play-circle" filled size={54} color={CColor.CommonWhite} />
            </Tap>
            <Text numberOfLines={1} style={cards.heading}>
              {title}
            </Text>
            <Text numberOfLines={2} style={cards.line}>
              {description}
            </Text>
          </View>
        ) : (
          <NothingPromised />
        )
      }
    </WhenLoaded>
  );
});

/**
 * Used both while the deal loads and while the film is undecided, so the picture stays the same
 * across the two waits.
 */
export function VideoCover() {
  return <Picture source={`${IMAGE_OTHER_URL}/contract_video_cover.png`} style={styles.cover} />;
}

export const GuideTab = observer(function GuideTab({ page }: OfPage) {
  // Both ids come from the contract, not from the deal's own fields, and are undefined without
  // one.
  const { companyGuid, cityCode } = page.deal.value?.contract ?? {};
  return <ServiceGuide companyGuid={companyGuid} cityCode={cityCode} empty={<NothingPromised />} />;
});

/**
 * An observer of its own, since the logo and name come from the company settings in the store and
 * not from the page.
 */
const NothingPromised = observer(function NothingPromised() {
  const { miniLogo, firstName = '' } = nimStore.companyConfig;
  const band = (
    <View style={cards.beside}>
      {!!miniLogo && <Picture source={miniLogo} style={styles.logo} />}
      <Text style={styles.heading}>{`${firstName}提示`}</Text>
    </View>
  );
  return (
    <CardUnderBand band={band}>
      <Text style={cards.line}>
        本站旨在为广大用户提供更丰富的信息，但由于在线签约信息由第三方中介企业提供，不同品牌中介企业支持服务保障范围不同，请以签约中介企业提供线上签约服务为准。
      </Text>
    </CardUnderBand>
  );
});

/**
 * The card comes after the band, so it is painted over the band's lower edge where the two
 * overlap.
 */
function CardUnderBand({ band, children }: { band: ReactNode; children: ReactNode }) {
  return (
    <ScrollView contentContainerStyle={cards.end}>
      <View style={styles.band}>{band}</View>
      <View style={cards.card}>{children}</View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  band: { gap: 8, marginBottom: -42, padding: 24, paddingBottom: 50, backgroundColor: CColor.CommonPurple },
  heading: { fontSize: 20, fontWeight: 'bold', color: CColor.CommonWhite },
  onBand: { fontSize: 13, lineHeight: 20, color: '#E4E4FF' },
  logo: { width: 28, height: 28, borderRadius: 6 },
  promise: { ...CFlex.row, ...CFlex.sc, gap: 12, paddingVertical: 6 },
  icon: { width: 40, height: 40 },
  cover: { width: '100%', aspectRatio: 375 / 210 },
  poster: { ...CFlex.cc, aspectRatio: 16 / 9, overflow: 'hidden', borderRadius: 8 },
});
