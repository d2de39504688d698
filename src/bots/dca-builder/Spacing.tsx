/*
 * Shows how far apart the averaging orders lie and how large they are, folded as four texts or
 * open as four sliders. Both views take their texts from `spacingTexts`, while `dial` builds the
 * range of each slider and keeps its handle inside. The two distances can be measured in percent
 * or in ATR, and the chosen mode decides which setting the slider reads and writes. Changes leave
 * through `act`; the only local state is whether the section is open.
 */
import { ChevronDown } from 'lucide-react';
import { memo, type ReactNode, useState } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import type { SpacingMode } from '#engines/bots/DcaChoices';
import { setFigures, setFirstMode, setSoRatio, setStepMode } from '#engines/bots/dcaActs';
import type { DcaSpacingPlan } from '#engines/bots/dcaPlan';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { classes } from '#ui/classes';
import { DialedField } from '#ui/DialedField';
import { Icon } from '#ui/Icon';
import { KeyValue } from '#ui/KeyValue';
import { Segmented } from '#ui/Segmented';
import type { DcaAct } from './dcaForm';

interface SpacingProps {
  readonly spacing: DcaSpacingPlan;
  /** Margin of each buy. */
  readonly amount: number;
  readonly direction: Direction;
  readonly act: DcaAct;
}

const short = (figure: number) => formatDecimals(figure, 1);
const times = (figure: number) => `×${figure}`;

/** Range of a slider. For a value outside of it, the slider stands at its end; the setting itself stays. */
const dial = (value: number, min: number, max: number, step: number, endText: (end: number) => string) => ({
  value: Math.min(max, Math.max(min, value)),
  min,
  max,
  step,
  ends: [endText(min), endText(max)] as const,
});

/** Texts for the four figures of the ladder. */
function spacingTexts({ spacing, amount }: Pick<SpacingProps, 'spacing' | 'amount'>) {
  // Figures that aren't set fall back to the same defaults as the sliders in `SpacingFields`: 1.5
  // and 0.5 for ATR, 0.5%, and ×1. Change them in both places, or the text and the slider would
  // disagree.
  const { soSizeUsd, soDevInitialMode, soDevStepMode, soAtrInitialMult, soAtrStepMult } = spacing;
  // Without a size of their own, averaging orders take the margin of a normal buy, which gives a
  // ratio of 1.
  const size = soSizeUsd ?? amount;
  // With an amount of 20 and a size of 30, the first text shows a ratio of 1.5 and $30. `amount ||
  // 1` avoids a division by zero while the amount is 0. The texts aren't clamped, so they show the
  // real setting even where the slider has reached its end.
  return {
    size: `×${short(size / (amount || 1))} · $${formatDecimals(size, 0)}`,
    volume: `×${short(spacing.volumeScale ?? 1)}`,
    first:
      soDevInitialMode === 'atr'
        ? `${short(soAtrInitialMult ?? 1.5)}× ATR`
        : `${short(Number(spacing.priceDeviationPct ?? 0.5))}%`,
    step: soDevStepMode === 'atr' ? `+${short(soAtrStepMult ?? 0.5)}× ATR` : `×${short(spacing.stepScale ?? 1)}`,
  };
}

interface ModeProps {
  /**
   * Translated name of the distance. It goes into the label of the switch, so that the two
   * switches can be told apart.
   */
  readonly name: string;
  readonly mode: SpacingMode;
  readonly onChange: (mode: SpacingMode) => void;
  readonly children: ReactNode;
}

/** Adds a choice between percent and ATR to the field of a distance. */
function WithMode({ name, mode, onChange, children }: ModeProps) {
  const t = useTranslate();
  return (
    <div className="with-mode">
      {children}
      <Segmented
        label={t('dcaBuilder.soSpacingModeAria', { name })}
        value={mode}
        segments={[
          { value: 'pct', label: '%' },
          { value: 'atr', label: 'ATR' },
        ]}
        onChange={onChange}
      />
    </div>
  );
}

function SpacingFields({ spacing, amount, direction, act }: SpacingProps) {
  const t = useTranslate();
  const texts = spacingTexts({ spacing, amount });
  const { soDevInitialMode: firstMode, soDevStepMode: stepMode, atrPct } = spacing;
  const [first, step] = [t('dcaBuilder.soDeviationSlider'), t('dcaBuilder.soStepSlider')];
  // The mode picks the range, the note and the setting that is written together, so an ATR
  // multiple can't land in the percent figure. If the ATR isn't known, only the note changes; the
  // slider works as before.
  const firstField =
    firstMode === 'atr'
      ? {
          ...dial(spacing.soAtrInitialMult ?? 1.5, 0, 5, 0.1, (end) => `${end}×`),
          note:
            atrPct === null
              ? t('dcaBuilder.soAtrHintFallback')
              : t('dcaBuilder.soAtrHintInitial', { pct: short(Number(atrPct)) }),
          onChange: (soAtrInitialMult: number) => act(setFigures({ soAtrInitialMult })),
        }
      : {
          ...dial(Number(spacing.priceDeviationPct ?? 0.5), 0.5, 50, 0.5, (end) => `${end}%`),
          onChange: (priceDeviationPct: number) => act(setFigures({ priceDeviationPct })),
        };
  // The modes don't share a scale: ATR multiples run from 0 to 3, the factor of percent mode from
  // 1 to 2.5. That is why each has its own setting.
  const stepField =
    stepMode === 'atr'
      ? {
          ...dial(spacing.soAtrStepMult ?? 0.5, 0, 3, 0.1, (end) => `${end}×`),
          note: t('dcaBuilder.soAtrHintStep'),
          onChange: (soAtrStepMult: number) => act(setFigures({ soAtrStepMult })),
        }
      : {
          ...dial(spacing.stepScale ?? 1, 1, 2.5, 0.1, times),
          onChange: (stepScale: number) => act(setFigures({ stepScale })),
        };
  // The size slider works in multiples of the margin, not in dollars, and hands the ratio to
  // `setSoRatio`. With an amount of 20, a size of 50 stands at 2.5; a size of 100 would be 5, so
  // the slider stops at 3 while the text still shows 5.
  return (
    <div className="duo">
      <DialedField
        {...dial((spacing.soSizeUsd ?? amount) / (amount || 1), 0.5, 3, 0.1, times)}
        label={t('dcaBuilder.soSizeSlider')}
        help={t('dcaBuilder.soSizeInfo')}
        onChange={(ratio) => act(setSoRatio(ratio))}
      >
        {texts.size}
      </DialedField>
      <DialedField
        {...dial(spacing.volumeScale ?? 1, 1, 3, 0.1, times)}
        label={t('dcaBuilder.soMartingaleSlider')}
        help={t('dcaBuilder.soMartingaleInfo')}
        onChange={(volumeScale) => act(setFigures({ volumeScale }))}
      >
        {texts.volume}
      </DialedField>
      <WithMode name={first} mode={firstMode} onChange={(mode) => act(setFirstMode(mode))}>
        <DialedField {...firstField} label={first} help={t(forDirection('dcaBuilder.soDeviationInfo', { direction }))}>
          {texts.first}
        </DialedField>
      </WithMode>
      <WithMode name={step} mode={stepMode} onChange={(mode) => act(setStepMode(mode))}>
        <DialedField {...stepField} label={step} help={t('dcaBuilder.soStepInfo')}>
          {texts.step}
        </DialedField>
      </WithMode>
    </div>
  );
}

/** Distances and sizes of the averaging orders: four figures, which open into fields. */
export const Spacing = memo(function Spacing(props: SpacingProps) {
  const t = useTranslate();
  // Closed at first, and forgotten on unmount. Folding loses no edits, because the fields pass
  // each change to `act` at once.
  const [isOpen, setOpen] = useState(false);
  // Same function and same props as in the open fields, so a figure reads alike in both views.
  const texts = spacingTexts(props);
  return (
    <section className="part">
      <button type="button" className="fold row" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <span className="m">{t('dcaBuilder.lanjutanLabel')}</span>
        <span className="end f2">{t(isOpen ? 'dcaBuilder.lanjutanTutup' : 'dcaBuilder.lanjutanBuka')}</span>
        <Icon of={ChevronDown} size="s" className={classes('turn', isOpen && 'over')} />
      </button>
      {isOpen ? (
        <SpacingFields {...props} />
      ) : (
        <dl className="duo tight">
          <KeyValue label={t('dcaBuilder.soSizeSlider')}>{texts.size}</KeyValue>
          <KeyValue label={t('dcaBuilder.soMartingaleSlider')}>{texts.volume}</KeyValue>
          <KeyValue label={t('dcaBuilder.soDeviationSlider')}>{texts.first}</KeyValue>
          <KeyValue label={t('dcaBuilder.soStepSlider')}>{texts.step}</KeyValue>
        </dl>
      )}
    </section>
  );
});
