import type { Unread } from './operation';

/** A card in the dashboard's slider. */
export interface PromoCard {
  readonly id: string;
  readonly kind: string;
  readonly eyebrow_id: string;
  readonly eyebrow_en: string;
  readonly title_id: string;
  readonly title_en: string;
  readonly cta_label_id: string;
  readonly cta_label_en: string;
  /** A path in the client or an external URL. */
  readonly cta_target: string;
  readonly image_url?: string | null;
  readonly background_image_url?: string | null;
  readonly background?: string | null;
  readonly dismissible: boolean;
}

export interface PromoOperations {
  'GET /promo/cards': { answer: { readonly cards: readonly PromoCard[]; readonly ditutup: readonly string[] } };
  'POST /promo/cards/{id}/dismiss': { answer: Unread };
  /** `action` is "seen" or "click". */
  'POST /promo/cards/{id}/{action}': { answer: Unread };
}
