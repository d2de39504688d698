/*
 * Makes a price alert from a horizontal line or ray. The press hands the line's price and the
 * market's live price to alertFromLine, and the outcome is either sent to the service or shown as
 * an error.
 */
import { Bell } from 'lucide-react';
import { createAlertMutation } from '#core/data/alerts';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { toast } from '#core/stores/toastStore';
import type { HorizontalDrawing, HorizontalRayDrawing } from '#engines/drawings/Drawing';
import { useTranslate } from '#i18n/useTranslate';
import { ActionButton } from './ActionButton';
import { alertFromLine } from './alertFromLine';
import type { DrawnMarket } from './DrawnMarket';

interface AlertButtonProps {
  readonly line: HorizontalDrawing | HorizontalRayDrawing;
  readonly market: DrawnMarket;
}

export function AlertButton({ line, market }: AlertButtonProps) {
  const t = useTranslate();
  const { run, pending } = useServiceMutation(createAlertMutation);

  function create(): void {
    // A string is the text key of an error, and nothing is sent then. `price` comes after the
    // spread, so the line's price wins over one in `market`.
    const alert = alertFromLine({ ...market, price: line.price }, market.livePrice);
    if (typeof alert === 'string') toast.error(t(alert));
    else run(alert);
  }
  return <ActionButton icon={Bell} name="alert" busy={pending} onClick={create} />;
}
