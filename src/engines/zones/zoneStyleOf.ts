export interface ZoneStyle {
  /** Opacity of the fill: two hexadecimal digits to append to the colour. */
  readonly fillHex: string;
  readonly lineWidth: number;
  readonly isDashed: boolean;
}

const WAITING: ZoneStyle = { fillHex: '1A', lineWidth: 1, isDashed: true };
const LIVE: ZoneStyle = { fillHex: '2A', lineWidth: 1.5, isDashed: false };
const HIT: ZoneStyle = { fillHex: '3A', lineWidth: 2, isDashed: false };

/** Null for zones that are over, which are not painted. */
const ZONE_STATUS_STYLES: ReadonlyMap<string, ZoneStyle | null> = new Map([
  ['pending', WAITING],
  ['scheduled', WAITING],
  ['active', LIVE],
  ['armed', LIVE],
  ['triggered', HIT],
  ['filled', HIT],
  ['expired', null],
  ['cancelled', null],
]);

/** Style of a zone with this status, or null if it is not painted. Unknown statuses look like waiting ones. */
export function zoneStyleOf(status: string | null | undefined): ZoneStyle | null {
  const style = ZONE_STATUS_STYLES.get((status ?? '').toLowerCase());
  return style === undefined ? WAITING : style;
}
