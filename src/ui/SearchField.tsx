import { Search } from 'lucide-react';
import { type ComponentProps, startTransition, useOptimistic } from 'react';
import { afterPainting } from '#base/afterPainting';
import { classes } from './classes';
import { Icon } from './Icon';

interface SearchFieldProps extends Omit<ComponentProps<'input'>, 'type' | 'placeholder'> {
  /** Says what is searched. Serves as name and placeholder of the field. */
  readonly label: string;
  /**
   * Replaces `onChange` where a long list depends on the search: typed letters appear at once, and the list follows in
   * a transition. Don't use it where Enter chooses a row, since the old list may still be shown then.
   */
  readonly onSearch?: (typed: string) => void;
}

/** Automatic correction is off, because phones would turn the name of a pair into a word. */
export function SearchField({ label, className, onSearch, value, onChange, ...input }: SearchFieldProps) {
  const [shown, show] = useOptimistic(value);
  return (
    <label className={classes('input', input.disabled && 'off', className)}>
      <Icon of={Search} size="s" />
      <input
        autoCorrect="off"
        spellCheck={false}
        {...input}
        type="search"
        aria-label={label}
        placeholder={label}
        value={shown}
        onChange={(event) => {
          onChange?.(event);
          const { value: typed } = event.target;
          if (!onSearch) return;
          startTransition(async () => {
            show(typed);
            await new Promise<void>(afterPainting);
            startTransition(() => onSearch(typed));
          });
        }}
      />
    </label>
  );
}
