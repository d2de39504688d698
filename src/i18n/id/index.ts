/*
 * Gathers the Indonesian text modules into one dictionary at load time.
 */
import { joinNamespaces } from '#i18n/joinNamespaces';

/**
 * The glob is eager, so modules are loaded at once and not as promises. Excluding index.ts keeps
 * this module from importing itself. A new text file below this folder is picked up without a
 * change here. The patterns must stay literals, because the bundler expands them at build time.
 */
export const ID_DICTIONARY = joinNamespaces(import.meta.glob(['./**/*.ts', '!./index.ts'], { eager: true }));
