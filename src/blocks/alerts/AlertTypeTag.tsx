/*
 * Draws an alert's type as a coloured tag with a translated label in capitals.
 */
import type { CSSProperties } from 'react';
import { ALERT_TYPE_COLORS, alertTypeKey } from '#core/format/dashboardAlerts';
import { useTranslate } from '#i18n/useTranslate';
import type { AlertType } from '#records/alerts';
import './alertTypeTag.css';

export function AlertTypeTag({ type }: { readonly type: AlertType }) {
  const t = useTranslate();
  // A type without colours leaves both values undefined, so no inline colour is set.
  const { background, color } = ALERT_TYPE_COLORS[type] ?? {};
  // `CSSProperties` has no custom properties, so `--type` is added to the type.
  const style: CSSProperties & Record<'--type', string | undefined> = { background, '--type': color };
  return (
    <span className="tag alert-type" style={style}>
      {t(alertTypeKey(type)).toUpperCase()}
    </span>
  );
}
