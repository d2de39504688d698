/*
 * Builds the export as one text of several tables, each under a heading line of its own. Drawings
 * come first and are always present; the other sections appear only if they have content. Each
 * builder returns finished lines, which are joined at the very end.
 */
import { csvCell, jsonCell } from '#base/csvCell';
import { isObject } from '#base/jsonText';
import type { ChartExport } from '#records/chart';

const row = (cells: readonly unknown[]) => cells.map(csvCell).join(',');

/**
 * The whole record goes into the last cell as JSON, so a damaged one is kept too: null gives empty
 * type and id cells and "null" at the end.
 */
function drawingRow(symbol: string, drawing: unknown): string {
  const { type, id } = isObject(drawing) ? drawing : {};
  return `${row([symbol, type, id])},${jsonCell(drawing)}`;
}

/** A table of records. The first one decides which columns there are. */
function section(name: string, records: readonly object[]): readonly string[] {
  const [first] = records;
  // Without a record there are no columns to name, so the heading is left out as well.
  if (!first) return [];
  const columns = Object.keys(first);
  // Each row follows the first record's columns: after `pair` and `note`, a record with only a
  // note starts with an empty cell.
  const rows = records.map((record) => row(columns.map((column) => Reflect.get(record, column))));
  return [`# SECTION: ${name}`, row(columns), ...rows, ''];
}

/** One file with all drawings by symbol, and what the service has about the user's charts. */
export function buildChartExportCsv(
  { exported_at, zones, positions, closed_trades, indicator_config }: Partial<ChartExport>,
  drawings: ReadonlyMap<string, readonly unknown[]>,
): string {
  const hasIndicators = Object.keys(indicator_config ?? {}).length > 0;
  // The empty strings become blank lines between the sections, and the last one ends the file with
  // a line break.
  return [
    `# Chart Export — ${exported_at}`,
    '',
    '# SECTION: DRAWINGS',
    'symbol,type,id,data_json',
    ...[...drawings].flatMap(([symbol, list]) => list.map((drawing) => drawingRow(symbol, drawing))),
    '',
    ...section('ZONES', zones ?? []),
    ...section('OPEN_POSITIONS', positions ?? []),
    ...section('CLOSED_TRADES', closed_trades ?? []),
    ...(hasIndicators ? ['# SECTION: INDICATOR_CONFIG', `config_json,${jsonCell(indicator_config)}`, ''] : []),
  ].join('\n');
}
