import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { type Drawing, Icon } from '#ui/Icon';

interface PushRowProps {
  readonly title: string;
  readonly icon: Drawing;
  readonly label: string;
  readonly sub: string;
  readonly isOn: boolean;
  /** Reason why pushes don't arrive, or how to turn them off where no button can. */
  readonly note?: string | false;
  readonly children?: ReactNode;
}

/** State of push notifications on this device. */
export function PushRow({ title, icon, label, sub, isOn, note, children }: PushRowProps) {
  const t = useTranslate();
  return (
    <section className="push" aria-label={title}>
      <Icon of={icon} />
      <h3>{label}</h3>
      <p className="hint">{sub}</p>
      <div className="state">
        {isOn && note && <span className="hint">{note}</span>}
        <span className={isOn ? 'row up' : 'mu'} role="status">
          {isOn && <Icon of={Check} size="s" />}
          {isOn ? t('notif.pushOn') : note || t('notif.pushOff')}
        </span>
        {children}
      </div>
    </section>
  );
}
