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
 * The panel's action that takes a price away, and what the chart calls its line. Lines go a moment later than their
 * price: then the same action would bring another one.
 */
const BUTTONS = [
  { kind: 'entry', action: 'jenis', line: 'Entry', isSet: ({ jenis }: OrderPanelSummary) => jenis === 'Limit' },
  { kind: 'sl', action: 'sl', line: 'SL', isSet: ({ sl }: OrderPanelSummary) => sl !== null },
  { kind: 'tp', action: 'tp', line: 'TP', isSet: ({ tp }: OrderPanelSummary) => tp !== null },
] as const;

interface PreviewButtonsProps {
  readonly preview: ChartOrderPreview;
  /** Its line is being dragged away from its button. */
  readonly held: PreviewPrice | null;
  /** How a line is called here. */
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
      // The line's name stands at its end, in letters of one width.
      style.translate = `calc(${space.width}px - ${line.length}ch) ${y}px`;
    }
    if (host.space) place(host.space);
    return host.onRedraw(place);
  }, [host, price, line]);
  const name = t('chartCard.hapusGarisPreview', { line });
  function takeAway(): void {
    const panel = panelOf(pair)(orderPanelBridgeStore.getState());
    if (panel?.ringkas && isSet(panel.ringkas)) panel.aksi?.[action]();
  }
  return (
    <button ref={button} type="button" className="pv-garis-x" title={name} aria-label={name} onClick={takeAway}>
      ×
    </button>
  );
}
