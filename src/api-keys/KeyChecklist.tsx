/*
 * Lists which permissions a new key should have, which it should not, and a hint about the IP
 * whitelist that leads to the guide through `onGuide`.
 */
import { Check, Info, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';

/** Checklist for the exchange's own settings of a new key. */
export function KeyChecklist({ onGuide }: { readonly onGuide: () => void }) {
  const t = useTranslate();
  // The translated text decides which of its words become this button. The explicit type matters
  // because the checklist stands in a dialog that submits: a button without a type would submit a
  // surrounding form.
  const guide = (run: ReactNode) => (
    <button type="button" className="guide" onClick={onGuide}>
      {run}
    </button>
  );
  return (
    <div className="key-checklist">
      <p className="lab">{t('connectKey.checklistTitle')}</p>
      <ul>
        <li className="up">
          <Icon of={Check} size="s" />
          <span>{t('connectKey.checklistRead')}</span>
        </li>
        <li className="up">
          <Icon of={Check} size="s" />
          <span>{t('connectKey.checklistTrade')}</span>
        </li>
        <li className="dn">
          <Icon of={X} size="s" />
          <span>
            <RichText text="connectKey.checklistWithdraw" tags={{ b: (run) => <b>{run}</b> }} />
          </span>
        </li>
        <li>
          <Icon of={Info} size="s" />
          <span>
            <RichText text="connectKey.checklistIpWhitelist" tags={{ guide }} />
          </span>
        </li>
      </ul>
    </div>
  );
}
