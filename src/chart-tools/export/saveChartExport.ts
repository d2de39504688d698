/*
 * Fetches the account's chart records, merges them with this session's drawings into CSV text, and
 * hands the result to the phone as a base64 data URL.
 */
import { bytesToBase64 } from '#base/dataUrl';
import { readAllSessionDrawings } from '#chart-tools/drawings/sessionDrawings';
import { getChartExport } from '#core/api/chart';
import { saveChartFile } from '#core/phone/saveChartFile';
import { buildChartExportCsv } from './buildChartExportCsv';

/** Saves everything about the user's charts in one file, named after the shown pair. */
export async function saveChartExport(token: string, symbol: string): Promise<void> {
  const answer = await getChartExport(token, 'zones,positions,trades,indicators');
  // Encoded to UTF-8 first, since the base64 step works on bytes and not on text.
  const csv = new TextEncoder().encode(buildChartExportCsv(answer, readAllSessionDrawings()));
  // The day in the name is the UTC one, which can differ from the user's own near midnight.
  await saveChartFile({
    name: `chart_export_${symbol}_${new Date().toISOString().slice(0, 10)}.csv`,
    dataUrl: `data:text/csv;base64,${bytesToBase64(csv)}`,
  });
}
