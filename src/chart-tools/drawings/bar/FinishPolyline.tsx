/*
 * Shows a button while a polyline is being drawn, which ends it through the desk.
 */
import { Check } from 'lucide-react';
import { useStore } from 'zustand';
import type { DrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

/** Ends a polyline on touch screens, which have no Enter key. */
export function FinishPolyline({ desk }: { readonly desk: DrawingDesk }) {
  const t = useTranslate();
  // Null means that no polyline is begun. A draft without points gives 0, which still shows the
  // button, only without a count, so the check below must be for null and not for any falsy value.
  const count = useStore(desk, ({ draft }) => (draft?.tool.key === 'polyline' ? draft.points.length : null));
  if (count === null) return null;
  return (
    <Button
      className="polyline-finish-btn"
      icon={Check}
      title={t('chartCard.polylineFinishTitle')}
      onClick={desk.finishPolyline}
    >
      {count > 0 ? t('chartCard.polylineFinishDonePoints', { count }) : t('chartCard.polylineFinishDone')}
    </Button>
  );
}
