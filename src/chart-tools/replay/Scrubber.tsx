import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { formatMoment } from '#core/format/ages';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Slider } from '#ui/Slider';
import { frameCoalescer } from './frameCoalescer';

interface ScrubberProps {
  /** The bar under the slider's thumb during a drag, otherwise null. */
  readonly held: number | null;
  readonly onHold: (bar: number | null) => void;
}

export function Scrubber({ held, onHold }: ScrubberProps) {
  const t = useTranslate();
  const cursor = useStore(replayStore, (state) => state.cursor);
  const total = useStore(replayStore, (state) => state.total);
  const bar = held ?? cursor;
  const time = useStore(replayStore, ({ history }) => history?.candles[bar]?.time);
  const [moves] = useState(() => frameCoalescer(replayStore.getState().setCursor));
  useEffect(() => moves.batalkan, [moves]);
  // Screen readers move the slider without a key or pointer to release, so the drag ends when the cursor has arrived.
  useEffect(() => {
    if (held === cursor) onHold(null);
  }, [held, cursor, onHold]);
  const release = () => {
    moves.lepas();
    onHold(null);
  };
  return (
    <Slider
      label={t('replayCtl.geserWaktu')}
      min={0}
      max={Math.max(0, total - 1)}
      value={bar}
      valueText={time === undefined ? undefined : formatMoment(new Date(time * 1000).toISOString())}
      onChange={(next) => {
        onHold(next);
        moves.dorong(next);
      }}
      onPointerUp={release}
      onPointerCancel={release}
      onKeyUp={release}
      onBlur={release}
    />
  );
}
