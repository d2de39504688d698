/*
 * Edits the terms for one zone and shows whether they can be deployed. It keeps no state of its
 * own: each field reports a full new set of terms through `onChange` and is redrawn from the
 * props. Two checks run side by side on each render. `rewardText` judges the targets, and
 * `usePlannedZone` works out the order or a reason to refuse it. The deploy button needs both to
 * agree, and it passes on the leverage of the planned order.
 */
import { WaitingRemarks } from '#blocks/orders/WaitingRemarks';
import { useOrderTerms } from '#core/data/trading/useOrderTerms';
import { usePlannedZone } from '#core/data/trading/usePlannedZone';
import { useTranslate } from '#i18n/useTranslate';
import { type TimeframeCode, toDirection } from '#records/units';
import { Button } from '#ui/Button';
import { FieldFrame } from '#ui/FieldFrame';
import { NumberField } from '#ui/NumberField';
import { Segmented } from '#ui/Segmented';
import { type DeployTerms, rewardText, targetsOf } from './deployTerms';
import type { FeedZone } from './feedZones';

/**
 * Shortcuts beside the number field. One looks pressed only if the ratio equals it exactly, so
 * typing 2 marks 1:2 and typing 2.5 marks none.
 */
const RATIOS = [1.5, 2, 3, 5];

interface DeployEditorProps {
  readonly zone: FeedZone;
  /**
   * Held by the parent, which must pass the changed terms back for a field to move.
   */
  readonly terms: DeployTerms;
  readonly onChange: (terms: DeployTerms) => void;
  readonly isDeploying: boolean;
  /**
   * Gets the leverage of the planned order; there is no field for it here.
   */
  readonly onDeploy: (leverage: number) => void;
}

/** Timeframes in which a zone of the feed can be traded. */
const DEPLOY_TF_OPTIONS: readonly { readonly value: TimeframeCode; readonly label: string }[] = [
  { value: '5', label: '5m' },
  { value: '15', label: '15m' },
  { value: '60', label: '1H' },
  { value: '240', label: '4H' },
  { value: 'D', label: '1D' },
];

/** Fields for the terms on which a zone is traded. */
export function DeployEditor({ zone, terms, onChange, isDeploying, onDeploy }: DeployEditorProps) {
  const t = useTranslate();
  // The fixed mode edits `ratio` and the split mode `targets`, and each keeps its values while the
  // other is on display. Removing TP3 flips only `hasThird`, so its number is back when it is
  // added again.
  const { tf, waitsForWick, mode, ratio, targets, hasThird } = terms;
  // Null if a target in use is not a number from 1 to 10, or if a later one is below an earlier
  // one. Split targets of 2 and 3 give "1:2+1:3", whereas 3 and 2 give null, which shows the error
  // and disables the button.
  const reward = rewardText(terms);
  const { symbol: pair, zone_low: low, zone_high: high } = zone;
  const direction = toDirection(zone.direction);
  const orders = useOrderTerms();
  const band = { low, high };
  // Any refusal disables the button and becomes its title. The summary then shows "…" instead of
  // the leverage.
  const { order, refusal } = usePlannedZone({ pair, direction, band }, orders, low);
  // Merges into the terms of this render. Two calls in the same handler would both start from the
  // old terms and the second would undo the first, so fields that change together belong in one
  // call.
  const change = (part: Partial<DeployTerms>) => onChange({ ...terms, ...part });
  // Found for each default, because `normalizeZoneTf` returns only the five codes listed above.
  const tfLabel = DEPLOY_TF_OPTIONS.find(({ value }) => value === tf)?.label;
  return (
    <div className="deploy-editor">
      <FieldFrame label={t('autoDetect.tfMainLabel')}>
        {(control) => (
          <Segmented {...control} segments={DEPLOY_TF_OPTIONS} value={tf} onChange={(next) => change({ tf: next })} />
        )}
      </FieldFrame>
      <FieldFrame label={t('autoDetect.entryWaitWick')}>
        {(control) => (
          <Segmented
            {...control}
            segments={[
              { value: 'yes', label: t('autoDetect.yes') },
              { value: 'no', label: t('autoDetect.no') },
            ]}
            value={waitsForWick ? 'yes' : 'no'}
            onChange={(answer) => change({ waitsForWick: answer === 'yes' })}
          />
        )}
      </FieldFrame>
      <FieldFrame label={t('autoDetect.rrModeLabel')}>
        {(control) => (
          <Segmented
            {...control}
            segments={[
              { value: 'fixed', label: 'Fixed' },
              { value: 'split', label: 'Split' },
            ]}
            value={mode}
            onChange={(next) => change({ mode: next })}
          />
        )}
      </FieldFrame>
      {mode === 'fixed' ? (
        <div className="rewards">
          <NumberField
            label={t('autoDetect.rrRatioLabel')}
            keepsUnclear
            off="1–10"
            step={0.1}
            unit="× 1"
            value={ratio}
            onChange={(next) => change({ ratio: next })}
          />
          {RATIOS.map((value) => (
            <Button key={value} size="sm" aria-pressed={ratio === value} onClick={() => change({ ratio: value })}>
              1:{value}
            </Button>
          ))}
        </div>
      ) : (
        <fieldset className="rewards">
          <legend className="lab">{t('autoDetect.splitRatioLabel')}</legend>
          {targetsOf(terms).map((target, index) => (
            <NumberField
              // biome-ignore lint/suspicious/noArrayIndexKey: targets are identified by their position
              key={index}
              label={`TP${index + 1} 1:`}
              keepsUnclear
              off="1–10"
              step={0.1}
              value={target}
              onChange={(next) => change({ targets: targets.with(index, next) })}
            />
          ))}
          <Button size="sm" onClick={() => change({ hasThird: !hasThird })}>
            {hasThird ? '− TP3' : '+ TP3'}
          </Button>
        </fieldset>
      )}
      <WaitingRemarks
        reason={refusal}
        order={order}
        pair={pair}
        exchange={orders.exchange}
        direction={direction}
        opensIn={waitsForWick ? null : band}
      />
      <p className="ready">
        {reward ? (
          <span className="n mu">
            {tfLabel} · {waitsForWick ? 'wick' : 'no-wick'} · {mode} · {reward} · {refusal ? '…' : order.leverage}×
          </span>
        ) : (
          <span className="dn">{t('autoDetect.rrInvalid')}</span>
        )}
        <Button
          look="primary"
          busy={isDeploying}
          disabled={!reward || refusal !== null}
          title={refusal ? t(refusal.key, refusal.values) : undefined}
          onClick={() => onDeploy(order.leverage)}
        >
          {t('autoDetect.deployNow')}
        </Button>
      </p>
    </div>
  );
}
