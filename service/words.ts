import type { Language } from '#records/profile';

/** A text for users, in each language: `{ id: 'Saldo kosong.', en: 'The wallet is empty.' }`. */
export type Words = Readonly<Record<Language, string>>;
