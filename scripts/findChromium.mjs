import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The shell comes first: a browser without windows opens pages several times as fast as one that only hides them. */
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/**
 * The machine's own Chromium: the one that the setting CHROMIUM names, or the first of these on PATH.
 * @param {readonly string[]} names
 */
export function findChromium(names = NAMES) {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}
