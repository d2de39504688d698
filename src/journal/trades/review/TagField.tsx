/*
 * Shows the tags attached to a trade as chips that remove themselves when pressed, next to a
 * popover for adding more. The field holds no list of its own: each change is worked out from
 * value and handed to onChange as a new array, and the parent passes the result back in. A tag can
 * arrive in two ways, through toggle for one that exists already, or through the answer of the
 * creation mutation for a new one.
 */
import { useEffect, useEffectEvent } from 'react';
import { createJournalTagMutation } from '#core/data/journal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import { offControl } from '#ui/offControl';
import { Popover } from '#ui/overlays/Popover';
import { isSameTag } from './isSameTag';
import { Labelled } from './Labelled';
import { TagPicker } from './TagPicker';

/**
 * Checked in toggle and in attachCreated, and shown in the counter. It only stops additions, so a
 * longer list stays as it is and can still be shortened.
 */
const MOST_TAGS = 10;

interface TagFieldProps {
  readonly value: readonly string[];
  readonly onChange: (tags: readonly string[]) => void;
  readonly disabled: boolean;
}

/** Tags of a trade, in the trader's own words. */
export function TagField({ value, onChange, disabled }: TagFieldProps) {
  const t = useTranslate();
  const creation = useServiceMutation(createJournalTagMutation);
  const isFull = value.length >= MOST_TAGS;
  // Ignores case, so it drops every spelling of the name, and returns a new array without touching
  // value.
  const without = (name: string) => value.filter((tag) => !isSameTag(tag, name));

  // A shorter list means the tag was attached. With ['Scalp'], toggling 'scalp' leaves 0 of 1
  // tags, so it is removed; toggling 'news' leaves 1 of 1, so it is added. Removal is tried first
  // and therefore also works when the list is full.
  function toggle(name: string): void {
    const others = without(name);
    if (others.length < value.length) onChange(others);
    else if (!isFull) onChange([...value, name]);
  }

  // Reads the value and isFull of the latest render, so tags changed while the creation was
  // running are not lost. Taking the name out first keeps a tag attached in another spelling from
  // appearing twice.
  const attachCreated = useEffectEvent((name: string) => {
    if (!isFull) onChange([...without(name), name]);
  });
  const created = creation.answer;
  // Depends on the answer alone. If it also ran on changes of value, a created tag would come back
  // as soon as it was removed.
  useEffect(() => {
    if (created) attachCreated(created.name);
  }, [created]);

  const label = t('journal.review.tags');
  return (
    <Labelled label={label} end={`${value.length}/${MOST_TAGS}`}>
      <fieldset className="chips toggle-chips tag-field" aria-label={label} disabled={disabled}>
        {value.map((tag) => (
          <button
            key={tag}
            type="button"
            className="chip kept"
            title={t('journal.review.removeTagTip')}
            onClick={() => onChange(without(tag))}
          >
            {tag} ×
          </button>
        ))}
        <Popover
          title={t('journal.review.addTagTip')}
          trigger={
            <button
              type="button"
              className="chip"
              {...offControl({
                disabled: isFull,
                title: t(isFull ? 'journal.review.maxTagsTip' : 'journal.review.addTagTip'),
              })}
            >
              {t('journal.review.addTag')}
            </button>
          }
        >
          {(close) => (
            <TagPicker
              attached={value}
              onToggle={toggle}
              onCreate={(name) => creation.run({ name }, { onSuccess: close })}
              isCreating={creation.pending}
              onClose={close}
            />
          )}
        </Popover>
      </fieldset>
    </Labelled>
  );
}
