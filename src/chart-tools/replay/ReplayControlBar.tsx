/*
 * Draws the row of replay controls and connects them to the replay store. Stepping, playing, speed
 * and leaving act on the store directly, while jumping to the latest bar and reloading are left to
 * the parent. Playback itself runs in `usePlayback`, which works only while this bar is mounted.
 * The scrubber and the place display share one held position, which lives here.
 */
import { ArrowRightToLine, Pause, Play, RotateCw, StepBack, StepForward, X } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { localeTag } from '#core/format/localeTag';
import { practiceStore } from '#core/stores/practiceStore';
import { REPLAY_SPEEDS, replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { takeLostFocus } from '#ui/keepFocusNear';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import { Tag } from '#ui/Tag';
import { DateJump } from './DateJump';
import { ReplayPlace } from './ReplayPlace';
import { Scrubber } from './Scrubber';
import { usePlayback } from './usePlayback';
import './replayControlBar.css';

/**
 * Built once, since the speeds are constant. The wide segments and the narrow select use the same
 * list.
 */
const SPEEDS = REPLAY_SPEEDS.map((speed) => ({ value: speed, label: `${speed}×` }));

interface ReplayControlBarProps {
  readonly timeZone: string;
  /** Exchange whose candles the chart would show without the replay. */
  readonly exchange: string;
  /** Number of bars at which the history was cut, null if it is complete. */
  readonly cappedAt: number | null;
  readonly onJumpToLatest: () => void;
  /** Loads the history of the chart's own exchange. */
  readonly onReload: () => void;
}

/** Position of the replay, and all controls that move it. */
export function ReplayControlBar(props: ReplayControlBarProps) {
  // `cappedAt` appears twice: a cut at 12,400 bars reads 12 in the tag, in thousands, and in full
  // in its tooltip.
  const { timeZone, exchange, cappedAt, onJumpToLatest, onReload } = props;
  const t = useTranslate();
  // Each selector picks a single value, so this component isn't drawn again by these subscriptions
  // for every change in the store.
  const playing = useStore(replayStore, (state) => state.playing);
  const speed = useStore(replayStore, (state) => state.speed);
  const history = useStore(replayStore, (state) => state.history);
  // Both ends are compared as booleans, so a moving cursor matters here only when it reaches or
  // leaves an end. With 100 bars, the last cursor is 99. An empty replay counts as both first and
  // last, which disables both step buttons.
  const isFirst = useStore(replayStore, ({ cursor }) => cursor <= 0);
  const isLast = useStore(replayStore, ({ cursor, total }) => cursor >= total - 1);
  // The last bar alone doesn't lock the play button; practice trading must also have recorded
  // commands. `useStore` stands before `&&` because a hook has to run on every render, whatever
  // `isLast` is.
  const isOver = useStore(practiceStore, ({ commands }) => commands.length > 0) && isLast;
  // These are actions, so they are read without subscribing. Values that change, such as
  // `playing`, need a selector as above, or the bar would show old ones.
  const { togglePlay, step, setSpeed, exit } = replayStore.getState();
  // The scrubber sets this and the place display reads it. As they are siblings, the state has to
  // be in their parent; null means that nothing is held.
  const [held, setHeld] = useState<number | null>(null);
  usePlayback();
  // Focus is offered to the play button, which is present from the first render, so keyboard users
  // can go on from there.
  const play = useRef<HTMLButtonElement>(null);
  // The button that has started the replay is gone.
  useEffect(() => takeLostFocus(play.current), []);

  // Both names are put in capitals before they are compared, so "bybit" and "BYBIT" count as the
  // same exchange and no reload button appears for it.
  const source = history?.exchange.toUpperCase() ?? '';
  const other = exchange.toUpperCase();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out as a row everywhere
    <div className="replay-controls" role="group" aria-label={t('replayCtl.kontrol')}>
      <IconButton icon={StepBack} label={t('replayCtl.mundur1')} disabled={isFirst} onClick={() => step(-1)} />
      <IconButton
        ref={play}
        icon={playing ? Pause : Play}
        label={t(playing ? 'replayCtl.jeda' : 'replayCtl.putar')}
        tooltip={isOver ? t('replayCtl.sudahHabis') : undefined}
        disabled={isOver}
        onClick={togglePlay}
      />
      <IconButton icon={StepForward} label={t('replayCtl.maju1')} disabled={isLast} onClick={() => step(1)} />
      <span className="where-wide">
        <Segmented label={t('replayCtl.kecepatan')} segments={SPEEDS} value={speed} onChange={setSpeed} />
      </span>
      <span className="where-narrow">
        <Select aria-label={t('replayCtl.kecepatan')} choices={SPEEDS} value={speed} onChange={setSpeed} />
      </span>
      <Scrubber held={held} onHold={setHeld} />
      <DateJump>{(open) => <ReplayPlace timeZone={timeZone} held={held} onPress={open} />}</DateJump>
      <IconButton icon={ArrowRightToLine} label={t('replayCtl.keTerakhir')} onClick={onJumpToLatest} />
      {source && (
        <span className="source where-wide" title={t('replayCtl.sumberData')}>
          {t('replayCtl.histori', { exchange: source })}
          {other && other !== source && (
            <Button
              look="quiet"
              size="sm"
              icon={RotateCw}
              title={t('replayCtl.muatUlang', { exchange: other })}
              onClick={onReload}
            >
              {other}
            </Button>
          )}
        </span>
      )}
      {cappedAt !== null && (
        <span className="cap" title={t('replayCtl.batasHint', { bar: cappedAt.toLocaleString(localeTag()) })}>
          <Tag tone="warn">{t('replayCtl.batas', { ribu: Math.round(cappedAt / 1000) })}</Tag>
        </span>
      )}
      <IconButton icon={X} label={t('replayCtl.keluar')} onClick={exit} />
    </div>
  );
}
