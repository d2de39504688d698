import type { Preferences } from '#records/profile';

export type Language = Preferences['language'];

/** What the service says to people, in each of their languages: `{ id: 'Saldo kosong.', en: 'The wallet is empty.' }`. */
export type Words = Readonly<Record<Language, string>>;
