/*
 * Turns a number of bytes into a short text, changing unit at 1024 and 1024².
 */
import { formatDecimals } from '#core/format/decimals';

const KILO = 1024;

/** "512B", "1.5KB", "2.00MB" */
export function formatBytes(bytes: number): string {
  if (bytes < KILO) return `${Math.round(bytes)}B`;
  // 1536 / 1024 = 1.5, hence "1.5KB"; exactly 1024 bytes already land here.
  if (bytes < KILO ** 2) return `${formatDecimals(bytes / KILO, 1)}KB`;
  return `${formatDecimals(bytes / KILO ** 2)}MB`;
}
