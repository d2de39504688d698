import { memo } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { heatChangeColor, isBrightChange } from '#core/format/heatmap';
import { formatChangeBadge } from '#core/format/percents';
import { MISSING } from '#core/format/writeNumber';
import { classes } from '#ui/classes';
import type { Tile } from './heatmapTiles';

/** Content that a tile has room for. Each includes those before it. */
type Room = 'nothing' | 'name' | 'change' | 'icon';

export function roomOf({ w, h }: Tile, zoom: number): Room {
  const size = w * h * zoom ** 2;
  if (size > 140) return 'icon';
  if (size > 60) return 'change';
  return size > 24 ? 'name' : 'nothing';
}

const NAME_HEIGHTS = { icon: 0.38, change: 0.5, name: 0.6 };
const LETTER_WIDTH = 0.62;
const TEXT_WIDTH = 0.92;

/** CSS length for texts and icons of a tile. Width and height are in percent of the map, `most` is in px. */
const sizeWithin = (width: number, height: number, most: number) =>
  `min(${width.toFixed(3)}cqw, ${height.toFixed(3)}cqh, ${most}px)`;

interface HeatmapTileProps {
  readonly tile: Tile;
  readonly room: Room;
  readonly isChosen: boolean;
  /** Whether the Tab key enters the map here. Arrow keys lead on. */
  readonly isEntry: boolean;
}

/** Tile of a coin. Renders again only when its figures or its room change. */
export const HeatmapTile = memo(function HeatmapTile({ tile, room, isChosen, isEntry }: HeatmapTileProps) {
  const { base, change, x, y, w, h } = tile;
  const { text } = formatChangeBadge(change);
  const name = `${base} ${text === MISSING ? '' : text}`.trim();
  const hasIcon = room === 'icon';
  const textWidth = (letters: number) => (w * TEXT_WIDTH) / (letters * LETTER_WIDTH);
  return (
    <button
      type="button"
      className={classes('tile', isBrightChange(change) && 'bright', isChosen && 'on')}
      style={{ left: `${x}%`, top: `${y}%`, width: `${w}%`, height: `${h}%`, background: heatChangeColor(change) }}
      aria-label={name}
      title={room === 'nothing' ? name : undefined}
      tabIndex={isEntry ? 0 : -1}
      data-coin={base}
    >
      {hasIcon && (
        <CoinIcon symbol={base} alt="" style={{ width: sizeWithin(w * 0.3, h * 0.34, 38), height: 'auto' }} />
      )}
      {room !== 'nothing' && (
        <b style={{ fontSize: sizeWithin(textWidth(Math.max(2, base.length)), h * NAME_HEIGHTS[room], 28) }}>{base}</b>
      )}
      {(hasIcon || room === 'change') && (
        <span style={{ fontSize: sizeWithin(textWidth(7), h * (hasIcon ? 0.22 : 0.28), 16) }}>{text}</span>
      )}
    </button>
  );
});
