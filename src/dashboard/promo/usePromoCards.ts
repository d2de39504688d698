/*
 * Builds the list of cards for the slider from two queries: the service's promo cards and the
 * user's referral data. `ownCard` and `cardOf` turn both records into the same `ShownCard` shape,
 * with the user's own card first. A card is hidden if its id is in the service's closed list or in
 * the local `dismissed` state. After the first promo answer, dismissals kept on the device are
 * reported to the service.
 */
import { useEffect, useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { SELF_REFERRAL_CARD_ID } from '#core/api/promo';
import { dismissPromoCardMutation, promoCardsQuery } from '#core/data/promo';
import { referralQuery } from '#core/data/referral';
import { runMutation } from '#core/query/runMutation';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { loadLegacyDismissedPromos, markPromosMigrated } from '#core/stores/promoMemory';
import { currentLanguage, translate } from '#i18n/catalogue';
import { useLanguage } from '#i18n/useTranslate';
import type { PromoCard } from '#records/promo';
import type { ReferralSummary } from '#records/referral';

/** A card with its texts in the user's language. */
export interface ShownCard {
  readonly id: string;
  readonly kind: string;
  readonly eyebrow: string;
  readonly title: string;
  /** Label of the card's action. The user's own card has a description instead. */
  readonly line: string;
  /** Address that the card opens. Null for the user's own card, which is shared instead. */
  readonly target: string | null;
  readonly isDismissible: boolean;
  readonly image?: string | null;
  readonly backgroundImage?: string | null;
  readonly background: string;
  /** Large figure in place of a picture. */
  readonly percent?: number;
}

/**
 * A negative number means without end, 0 the first time only, and null gives an empty text, which
 * `referralTitle` takes as no duration to mention.
 */
function durationText(months: number | null): string {
  if (months === null) return '';
  if (months < 0) return translate('referralCard.durasiSelamanya');
  if (months === 0) return translate('referralCard.durasiPertama');
  return months === 1
    ? translate('referralCard.durasiSatuBulan')
    : translate('referralCard.durasiBulan', { n: months });
}

/**
 * Without a commission the title names neither percentage nor duration, even if `months` is set.
 */
function referralTitle(percent: number, months: number | null): string {
  if (percent <= 0) return translate('referralCard.judulPolos');
  const duration = durationText(months);
  return duration
    ? translate('referralCard.judulKomisiDurasi', { pct: percent, durasi: duration })
    : translate('referralCard.judulKomisi', { pct: percent });
}

/**
 * An unreadable percentage counts as 0. `percent` is then left out altogether, because `PromoCard`
 * would draw a 0 as "0%" instead of the gift icon.
 */
function ownCard({ komisi_pct, komisi_durasi_bulan }: ReferralSummary): ShownCard {
  const percent = numberOrNull(komisi_pct) ?? 0;
  return {
    id: SELF_REFERRAL_CARD_ID,
    kind: 'referral',
    eyebrow: translate('referralCard.label'),
    title: referralTitle(percent, numberOrNull(komisi_durasi_bulan)),
    line: translate('referralCard.subPolos'),
    target: null,
    isDismissible: false,
    background: 'sapuan',
    ...(percent > 0 && { percent }),
  };
}

function cardOf(card: PromoCard): ShownCard {
  const isEnglish = currentLanguage() === 'en';
  return {
    id: card.id,
    kind: card.kind,
    eyebrow: isEnglish ? card.eyebrow_en : card.eyebrow_id,
    title: isEnglish ? card.title_en : card.title_id,
    line: `${isEnglish ? card.cta_label_en : card.cta_label_id} →`,
    target: card.cta_target,
    isDismissible: card.dismissible,
    image: card.image_url,
    backgroundImage: card.background_image_url,
    background: card.background ?? 'tenang',
  };
}

/** Reports once which cards were dismissed before the service stored that. */
async function reportDismissed(known: ReadonlySet<string>): Promise<void> {
  // Ids that the service did not name in its answer are left out.
  const old = loadLegacyDismissedPromos().filter((id) => known.has(id));
  const answers = await Promise.allSettled(old.map((id) => runMutation(dismissPromoCardMutation, id)));
  // `every` is also true for an empty list, so having nothing to report completes the move too. A
  // single failure leaves it unmarked.
  if (answers.every(({ status }) => status === 'fulfilled')) markPromosMigrated();
}

/** The user's own invitation and the service's cards, without dismissed ones. */
export function usePromoCards() {
  // The texts come from plain functions that read the current language, so this call is what ties
  // the hook to a language change.
  useLanguage();
  const promo = useServiceQuery(promoCardsQuery()).data;
  const referral = useServiceQuery(referralQuery()).data;
  const { run } = useServiceMutation(dismissPromoCardMutation);
  // Hides a card at once, before the service lists it as closed.
  const [dismissed, setDismissed] = useState<readonly string[]>([]);

  const isThere = promo !== undefined;
  const { cards: offered = [], ditutup: closed = [] } = promo ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once, after the first answer
  useEffect(() => {
    if (promo) reportDismissed(new Set([SELF_REFERRAL_CARD_ID, ...offered.map(({ id }) => id), ...closed]));
  }, [isThere]);

  const gone = new Set([...dismissed, ...closed]);
  // The invitation needs both the service's switch and a code, since its link is made from the
  // code.
  const own = referral?.kartu_dashboard_on && referral.code ? [ownCard(referral)] : [];
  // Even the user's own card waits for the promo answer, so the row appears complete. It is not
  // checked against `gone`.
  const cards = promo ? [...own, ...offered.filter(({ id }) => !gone.has(id)).map(cardOf)] : [];
  const dismiss = (id: string) => {
    setDismissed([...dismissed, id]);
    run(id);
  };
  return { cards, referral, dismiss };
}
