/*
 * Edits an ordered list of labelled criteria that the parent owns. Each edit builds a new array
 * and hands it to `onChange`; the row appears or changes once the parent passes that array back as
 * `value`. The only state kept here is the key of the row added last, which decides where the
 * focus goes.
 */
import { Plus, X } from 'lucide-react';
import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { Playbook } from '#records/journal';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';

const MOST = 20;

type Criteria = Playbook['criteria'];

interface CriteriaFieldsProps {
  readonly value: Criteria;
  readonly onChange: (criteria: Criteria) => void;
}

/** "c6" after c1, c2 and c5. Existing criteria keep their keys, because trades may be judged by them. */
function nextCriterionKey(criteria: Playbook['criteria']): string {
  // A key of another form counts as 0, so it cannot raise the next number.
  const numbers = criteria.map(({ key }) => Number(/^c(\d+)$/.exec(key)?.[1] ?? 0));
  // The extra 0 covers an empty list, which gives "c1"; without it the maximum would be -Infinity.
  return `c${Math.max(0, ...numbers) + 1}`;
}

/** Conditions that a trade of the playbook has to meet. */
export function CriteriaFields({ value, onChange }: CriteriaFieldsProps) {
  const t = useTranslate();
  // Null at first, so that rows already present do not take the focus when the form opens.
  const [added, setAdded] = useState<string | null>(null);

  function add(): void {
    // One key serves both calls below, so the input that mounts for the new row finds its own key
    // in `added` and takes the focus.
    const key = nextCriterionKey(value);
    setAdded(key);
    onChange([...value, { key, label: '' }]);
  }

  const label = t('journal.setups.criteriaLabel');
  return (
    <fieldset className="criteria" aria-label={label}>
      <div className="row lab">
        <span aria-hidden="true">{label}</span>
        <Button look="quiet" size="sm" icon={Plus} className="end" disabled={value.length >= MOST} onClick={add}>
          {t('journal.setups.addItem')}
        </Button>
      </div>
      {value.length === 0 && <p className="hint">{t('journal.setups.criteriaEmpty')}</p>}
      <ol>
        {value.map((criterion, index) => {
          // Numbers follow the position and close up after a removal, while the React key stays
          // with the criterion.
          const name = t('journal.setups.criterionPlaceholder', { num: index + 1 });
          return (
            <li key={criterion.key}>
              <label className="input">
                <input
                  aria-label={name}
                  placeholder={name}
                  maxLength={120}
                  // biome-ignore lint/a11y/noAutofocus: the user has just pressed "Add" to write this criterion
                  autoFocus={criterion.key === added}
                  value={criterion.label}
                  onKeyDown={(event) => {
                    // Enter would save the playbook and close its form.
                    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
                    // Comes after the check for composition, so an Enter that confirms text in an
                    // input method keeps its usual effect.
                    event.preventDefault();
                    const next = event.currentTarget.closest('li')?.nextElementSibling?.querySelector('input');
                    // On the last row Enter adds a criterion, but a blank label or a full list of
                    // 20 makes it do nothing.
                    if (next) next.focus();
                    else if (criterion.label.trim() && value.length < MOST) add();
                  }}
                  onChange={({ target }) =>
                    onChange(value.map((each) => (each === criterion ? { ...each, label: target.value } : each)))
                  }
                />
              </label>
              <IconButton
                icon={X}
                label={t('journal.setups.removeItem', { num: index + 1 })}
                onClick={() => onChange(value.filter((each) => each !== criterion))}
              />
            </li>
          );
        })}
      </ol>
    </fieldset>
  );
}
