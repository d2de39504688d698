import { type FocusEvent, type KeyboardEvent, type MouseEvent, type PointerEvent, useRef } from 'react';
import { flushSync } from 'react-dom';
import { classes } from '#ui/classes';
import { HeatmapTile, roomOf } from './HeatmapTile';
import type { Tile } from './heatmapTiles';
import { bringIntoSight } from './mapView';
import { tileBeside } from './tileBeside';
import { useLaidOutZoom } from './useLaidOutZoom';
import type { useMapGestures } from './useMapGestures';

interface CoinMapProps extends ReturnType<typeof useMapGestures> {
  readonly label: string;
  readonly tiles: readonly Tile[];
  readonly chosen: Tile | undefined;
  readonly onChoose: (tile: Tile) => void;
  readonly onOpen: (tile: Tile) => void;
}

/** The treemap. Users read a coin by pointing at it, by a tap or with the arrow keys. */
export function CoinMap({ label, tiles, chosen, onChoose, onOpen, view, setView, gestures }: CoinMapProps) {
  const pointer = useRef('mouse');
  const entry = chosen ?? tiles[0];
  const { zoom, x, y } = view;
  const laidOut = useLaidOutZoom(zoom);
  const place = {
    width: `${laidOut * 100}%`,
    height: `${laidOut * 100}%`,
    // Whole pixels keep the texts sharp.
    transform: `translate(round(${x}cqw, 1px), round(${y}cqh, 1px)) scale(${zoom / laidOut})`,
  };
  const tileAt = ({ target }: { readonly target: EventTarget }) => {
    const coin = target instanceof Element && target.closest<HTMLElement>('[data-coin]')?.dataset.coin;
    return tiles.find(({ base }) => base === coin);
  };

  function point(event: PointerEvent): void {
    pointer.current = event.pointerType;
    const tile = tileAt(event);
    if (tile && event.pointerType === 'mouse') onChoose(tile);
  }

  function press(event: MouseEvent): void {
    const tile = tileAt(event);
    if (!tile) return;
    const isTap = event.detail > 0 && pointer.current !== 'mouse';
    // The first tap shows the coin's figures, the second one opens it.
    if (isTap && tile !== chosen) {
      flushSync(() => onChoose(tile));
      // On small screens the figures stand below the map.
      document.querySelector('.heatmap > .coin-figures')?.scrollIntoView({ block: 'nearest' });
    } else onOpen(tile);
  }

  function focus(event: FocusEvent): void {
    const tile = tileAt(event);
    // Ignores focus that comes from a press.
    if (!tile || !event.target.matches(':focus-visible')) return;
    onChoose(tile);
    setView((last) => bringIntoSight(last, tile));
  }

  function steer(event: KeyboardEvent<HTMLElement>): void {
    const from = tileAt(event);
    const to = from && tileBeside(tiles, from, event.key);
    if (!to) return;
    event.preventDefault();
    event.currentTarget.querySelector<HTMLElement>(`[data-coin="${CSS.escape(to.base)}"]`)?.focus();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
    <div {...gestures} role="group" className={classes('map', zoom > 1 && 'zoomed')} aria-label={label}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the tiles in it are buttons, and one handler serves them all */}
      <div className="layer" style={place} onPointerOver={point} onClick={press} onFocus={focus} onKeyDown={steer}>
        {tiles.map((tile) => (
          <HeatmapTile
            key={tile.base}
            tile={tile}
            room={roomOf(tile, laidOut)}
            isChosen={tile === chosen}
            isEntry={tile === entry}
          />
        ))}
      </div>
    </div>
  );
}
