/*
 * Lists the user's tags that contain the search text and marks the attached ones. Pressing a tag
 * toggles it and leaves the picker open, while submitting the form acts on the search text: it
 * toggles the tag of that name, or asks the parent to create it. The picker keeps only the search
 * text as state; which tags are attached and whether a creation is running come from the parent.
 */
import { useState } from 'react';
import { journalTagsQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { SearchField } from '#ui/SearchField';
import { isSameTag } from './isSameTag';

const MOST_LETTERS = 40;

interface TagPickerProps {
  readonly attached: readonly string[];
  readonly onToggle: (name: string) => void;
  readonly onCreate: (name: string) => void;
  readonly isCreating: boolean;
  readonly onClose: () => void;
}

/** Finds one of the user's tags, or creates a new one from the search text. */
export function TagPicker({ attached, onToggle, onCreate, isCreating, onClose }: TagPickerProps) {
  const t = useTranslate();
  const { data } = useServiceQuery(journalTagsQuery());
  const [search, setSearch] = useState('');
  // Trimmed, so a search of spaces counts as empty: it lists all tags, offers no creation and
  // submits nothing.
  const wanted = search.trim();
  const tags = data?.tags ?? [];
  // Needs the whole name, whereas the list below accepts a part of it. With a tag 'Scalp', typing
  // 'sca' lists it but still offers to create 'sca'; typing 'scalp' finds it and hides that
  // button.
  const known = tags.find(({ name }) => isSameTag(name, wanted));

  // Submitting the name of an attached tag detaches it, since onToggle works both ways. The picker
  // closes at once for a known tag, but for a new one it leaves closing to the parent. The
  // isCreating check keeps a second Enter from sending the same creation again.
  function submit(): void {
    if (known) {
      onToggle(known.name);
      onClose();
    } else if (wanted && !isCreating) onCreate(wanted);
  }

  return (
    <Form className="tag-picker" onSubmit={submit}>
      <SearchField
        label={t('journal.review.tagSearchPlaceholder')}
        maxLength={MOST_LETTERS}
        value={search}
        onChange={({ target }) => setSearch(target.value)}
      />
      <ul className="scroll">
        {tags
          .filter(({ name }) => name.toLowerCase().includes(wanted.toLowerCase()))
          .map(({ id, name }) => {
            // Compared without case, because the trade may hold the tag in another spelling than
            // the user's list.
            const isAttached = attached.some((tag) => isSameTag(tag, name));
            return (
              <li key={id}>
                <button type="button" aria-pressed={isAttached} onClick={() => onToggle(name)}>
                  {isAttached && '✓ '}
                  {name}
                </button>
              </li>
            );
          })}
      </ul>
      {wanted && !known && (
        <Button type="submit" size="sm" busy={isCreating}>
          {t('journal.review.createTag', { name: wanted })}
        </Button>
      )}
      <p className="hint">{t('journal.review.escClose')}</p>
    </Form>
  );
}
