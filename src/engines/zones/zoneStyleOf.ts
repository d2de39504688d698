export interface ZoneStyle {
  /** The band's opacity, as two digits that follow its colour. */
  readonly fillHex: string;
  readonly lineWidth: number;
  readonly isDashed: boolean;
}

const WAITING: ZoneStyle = { fillHex: '1A', lineWidth: 1, isDashed: true };
const LIVE: ZoneStyle = { fillHex: '2A', lineWidth: 1.5, isDashed: false };
const HIT: ZoneStyle = { fillHex: '3A', lineWidth: 2, isDashed: false };

/** Null for those that are over and no longer painted. */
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

/** How a zone of this status looks, or null when it is not painted. */
export function zoneStyleOf(status: string | null | undefined): ZoneStyle | null {
  const style = ZONE_STATUS_STYLES.get((status ?? '').toLowerCase());
  return style === undefined ? WAITING : style;
}
