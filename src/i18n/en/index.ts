/*
 * Gathers the English texts of several areas into one dictionary.
 */
import { aksiBersama } from './aksiBersama';
import { aksiUang } from './aksiUang';
import { common } from './common';
import { galatKode } from './galatKode';
import { ui } from './ui';

/**
 * Shorthand properties make the import names the top-level keys, so renaming an import also
 * changes the path under which its texts are found.
 */
export const EN_DICTIONARY = { aksiBersama, aksiUang, common, galatKode, ui };
