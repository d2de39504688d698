import { useEffect, useRef } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { PutAt } from '#charting/places';
import type { ChartOrderPreview } from '#core/stores/chartOrderPreviewStore';
import { type OrderPanelSummary, orderPanelBridgeStore, panelOf } from '#core/stores/orderPanelBridgeStore';
import type { ChartSpace } from '#engines/ChartSpace';
import { useTranslate } from '#i18n/useTranslate';
import { type PreviewPrice, previewPrices } from './previewLines';
import './previewButtons.css';

/**
 * Optional lines of an order, with the panel's action that removes their price. `isSet` is checked first: a line goes a
 * moment later than its price, and the action would then set a new one.
 */
const BUTTONS = [
  { kind: 'entry', action: 'type', line: 'Entry', isSet: ({ type }: OrderPanelSummary) => type === 'Limit' },
  { kind: 'sl', action: 'sl', line: 'SL', isSet: ({ sl }: OrderPanelSummary) => sl !== null },
  { kind: 'tp', action: 'tp', line: 'TP', isSet: ({ tp }: OrderPanelSummary) => tp !== null },
] as const;

interface PreviewButtonsProps {
  readonly preview: ChartOrderPreview;
  /** The line that is being dragged, which has no button meanwhile. */
  readonly held: PreviewPrice | null;
  /** Returns the name of a line on this chart. */
  readonly nameOf: (line: string) => string;
}

/** A button at the end of each line that the order can do without. */
export function PreviewButtons({ preview, held, nameOf }: PreviewButtonsProps) {
  const prices = previewPrices(preview);
  return (
    <PutAt place="stage">
      {BUTTONS.map(({ kind, line, ...button }) => {
        const price = prices[kind];
        return (
          price !== null &&
          price > 0 &&
          kind !== held && <RemoveButton key={kind} pair={preview.pair} price={price} line={nameOf(line)} {...button} />
        );
      })}
    </PutAt>
  );
}

interface RemoveButtonProps extends Omit<(typeof BUTTONS)[number], 'kind' | 'line'> {
  readonly line: string;
  readonly pair: string;
  readonly price: number;
}

function RemoveButton({ pair, price, action, line, isSet }: RemoveButtonProps) {
  const t = useTranslate();
  const { host } = useChartScene();
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    function place(space: ChartSpace): void {
      if (!button.current) return;
      const y = Math.round(space.y(price));
      const { style } = button.current;
      style.visibility = y >= 0 && y <= space.height ? 'visible' : 'hidden';
      // The name at the end of the line has a monospaced font.
      style.translate = `calc(${space.width}px - ${line.length}ch) ${y}px`;
    }
    if (host.space) place(host.space);
    return host.onRedraw(place);
  }, [host, price, line]);
  const name = t('chartCard.hapusGarisPreview', { line });
  function takeAway(): void {
    const panel = panelOf(pair)(orderPanelBridgeStore.getState());
    if (panel?.summary && isSet(panel.summary)) panel.actions?.[action]();
  }
  return (
    <button ref={button} type="button" className="pv-garis-x" title={name} aria-label={name} onClick={takeAway}>
      ×
    </button>
  );
}
