/*
 * Serves a fixed list of bilingual cards and remembers per user which ones were dismissed. The
 * list answer holds all cards plus the dismissed ids, so leaving those out is up to the client.
 * Both card actions first check the id against the list, but only a dismissal changes the user
 * record.
 */
import type { PromoCard } from '#records/promo';
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';

/**
 * The const assertion keeps the literal types 'fitur' and true, which would otherwise widen to
 * string and boolean.
 */
const FEATURE = { kind: 'fitur', dismissible: true } as const;

/**
 * Dismissals are stored by id, so a renamed card no longer matches the dismissals made under its
 * old id.
 */
const CARDS: readonly PromoCard[] = [
  {
    ...FEATURE,
    id: 'alerts',
    eyebrow_id: 'Alert',
    eyebrow_en: 'Alerts',
    title_id: 'Biar harga yang memanggilmu',
    title_en: 'Let the price call you',
    cta_label_id: 'Buat alert',
    cta_label_en: 'Set an alert',
    cta_target: '/?tab=Alerts',
  },
  {
    ...FEATURE,
    id: 'journal',
    eyebrow_id: 'Jurnal',
    eyebrow_en: 'Journal',
    title_id: 'Lihat setup mana yang menghasilkan',
    title_en: 'See which setups earn money',
    cta_label_id: 'Buka jurnal',
    cta_label_en: 'Open the journal',
    cta_target: '/?tab=Journal&jperiod=all-time',
    background: 'padat',
  },
  {
    ...FEATURE,
    id: 'practice',
    eyebrow_id: 'Latihan',
    eyebrow_en: 'Practice',
    title_id: 'Ulang chart lama, tanpa uang sungguhan',
    title_en: 'Replay past charts without real money',
    cta_label_id: 'Buka chart',
    cta_label_en: 'Open the chart',
    cta_target: '/?tab=Trade&panel=chart',
    background: 'sorot',
  },
];

function checkCard(id: string): void {
  if (!CARDS.some((card) => card.id === id))
    throw refuse(404, 'PROMO_NOT_FOUND', { id: 'Kartu ini tidak ada.', en: 'There is no such card.' });
}

/** Cards of the dashboard's slider. A dismissed card stays hidden on all devices of the user. */
export const promoRoutes = ({ people }: Access): Routes => ({
  'GET /promo/cards': ({ caller }) => ({ cards: CARDS, ditutup: people.get(caller.id).dismissedCards }),

  'POST /promo/cards/{id}/dismiss': ({ caller, path }) => {
    // Runs before the write, so an unknown id never enters a user's stored list.
    checkCard(path.id);
    // The set makes a repeated dismissal harmless: ['alerts'] plus 'alerts' stays ['alerts'],
    // while 'journal' is appended behind it.
    const dismissedCards = [...new Set([...people.get(caller.id).dismissedCards, path.id])];
    people.change(caller.id, { dismissedCards });
    return { id: path.id };
  },

  // Views and clicks of a card are accepted, but not counted.
  'POST /promo/cards/{id}/{action}': ({ path }) => {
    checkCard(path.id);
    return { id: path.id };
  },
});
