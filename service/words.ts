import type { Preferences } from '#records/profile';

export type Language = Preferences['language'];

/** A text for users, in each language: `{ id: 'Saldo kosong.', en: 'The wallet is empty.' }`. */
export type Words = Readonly<Record<Language, string>>;
