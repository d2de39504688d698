import { type ReactNode, useId } from 'react';
import { classes } from './classes';
import type { ControlProps } from './FieldFrame';
import './radioTiles.css';

interface RadioTile<Value> {
  readonly value: Value;
  /** Texts, icons and figures. Together they name the option for screen readers. */
  readonly content: ReactNode;
}

const LOOKS = { tiles: '', rows: 'rows' } as const;

/** Either a name for screen readers only, or the props that `FieldFrame` passes on for a visible label. */
type Named = { readonly label: string } | ControlProps;

type RadioTilesProps<Value> = Named & {
  readonly tiles: readonly RadioTile<Value>[];
  /** Null while nothing is chosen yet. */
  readonly value: Value | null;
  readonly onChange: (value: Value) => void;
  /** Small tiles side by side, or rows from edge to edge. */
  readonly look?: keyof typeof LOOKS;
  readonly className?: string;
};

/** A choice between a few options that each need more than a word. For single words, use `Segmented`. */
export function RadioTiles<Value extends string>(props: RadioTilesProps<Value>) {
  const { tiles, value, onChange, look = 'tiles', className, ...named } = props;
  const name = useId();
  return (
    <div
      {...('label' in named ? { 'aria-label': named.label } : named)}
      className={classes('radio-tiles', LOOKS[look], className)}
      role="radiogroup"
    >
      {tiles.map((tile) => (
        <label key={tile.value} className={classes(tile.value === value && 'on')}>
          <input type="radio" name={name} checked={tile.value === value} onChange={() => onChange(tile.value)} />
          {tile.content}
        </label>
      ))}
    </div>
  );
}
