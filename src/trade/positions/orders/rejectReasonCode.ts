/** Reasons that have a text of their own. */
export const REJECT_REASON_CODES: ReadonlySet<string> = new Set([
  'perjanjian_kontrak',
  'kontrak_belum_aktif',
  'saldo',
  'reduce_only',
  'order_aktif_penuh',
  'risk_limit',
  'batas_posisi',
  'pair_tidak_bisa_ditrade',
  'min_notional',
  'min_qty',
  'jumlah',
  'harga',
  'leverage',
  'mode_posisi',
  'pair_tidak_ada',
  'akun_unified',
  'margin_mode',
  'harga_trigger',
  'akun_level',
  'tidak_tersimpan',
]);

const OTHER = 'lainnya';

/** Whether a reason has no text of its own. Then the exchange's words are shown too. */
export const isOtherReason = (code: string): boolean => code === OTHER;

export const rejectReasonCode = (code: string | null | undefined): string =>
  code && REJECT_REASON_CODES.has(code) ? code : OTHER;
