import type { Unread } from './operation';
import type { IsoTime, Numeric, Percent } from './units';

export interface ReferralSummary {
  readonly code: string;
  readonly program_on: boolean;
  readonly komisi_pct: Percent;
  /** Months in which a purchase earns commission. 0: the first purchase only; negative: for life. */
  readonly komisi_durasi_bulan: number;
  readonly diskon_referee_pct: Percent;
  readonly jumlah_diajak: number;
  readonly saldo_pending_usd: Numeric;
  readonly saldo_final_usd: Numeric;
  readonly masa_tahan_hari: number;
  readonly sudah_teratribusi: boolean;
  readonly payout_min_usd: Numeric;
  readonly payout_sla_hari: number;
  readonly tujuan_ada: boolean;
  readonly kartu_dashboard_on: boolean;
  readonly saldo_potong_on?: boolean;
}

export interface ReferralLedgerEntry {
  readonly id: string;
  readonly amount_usd: Numeric;
  readonly status: string;
  readonly created_at: IsoTime;
}

export interface ReferralPayout {
  readonly id: string;
  readonly amount_usd: Numeric;
  readonly status: string;
  readonly requested_at: IsoTime;
  readonly sla_due_at: IsoTime | null;
  readonly paid_at: IsoTime | null;
}

/** Fields of each kind of payout destination. */
interface PayoutFields {
  readonly kripto: 'jaringan' | 'alamat';
  readonly bank: 'bank' | 'nomor' | 'atas_nama';
  readonly ewallet: 'provider' | 'nomor';
}

export type PayoutKind = keyof PayoutFields;

export interface PayoutTarget {
  readonly jenis: PayoutKind;
  readonly detail: { readonly [Field in PayoutFields[PayoutKind]]?: string };
}

export interface PayoutDestination {
  /** Null, like `detail`, while no destination is set. */
  readonly jenis: PayoutKind | null;
  readonly detail: PayoutTarget['detail'] | null;
  /** End of the waiting time after a change of destination. No payout is made before. */
  readonly cooling_until: IsoTime | null;
}

export interface ReferralOperations {
  'GET /referral/me': { answer: ReferralSummary };
  'POST /referral/claim': { answer: Unread; body: { readonly code: string } };
  'GET /referral/ledger': { answer: readonly ReferralLedgerEntry[] };
  'GET /referral/destination': { answer: PayoutDestination };
  'PUT /referral/destination': { answer: Unread; body: PayoutTarget };
  'POST /referral/payout': { answer: Unread };
  'GET /referral/payouts': { answer: readonly ReferralPayout[] };
}
