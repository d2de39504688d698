import type { DcaBot } from './DcaBot';
import type { GridBot } from './GridBot';

/** A bot that trades with real money. Its `kind` tells which one it is. */
export type Bot = GridBot | DcaBot;
