import { Search } from 'lucide-react';
import { type ComponentProps, startTransition, useOptimistic } from 'react';
import { classes } from './classes';
import { Icon } from './Icon';

interface SearchFieldProps extends Omit<ComponentProps<'input'>, 'type' | 'placeholder'> {
  /** What is searched or filtered: its name and its placeholder. */
  readonly label: string;
  /**
   * Instead of `onChange`, for a long list below: a letter is painted at once, and the list follows when it is drawn.
   * Not where Enter takes a row of the list, which may still be the old one then.
   */
  readonly onSearch?: (typed: string) => void;
}

/** Phones would correct the name of a pair into a word. */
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
          startTransition(() => {
            show(typed);
            onSearch(typed);
          });
        }}
      />
    </label>
  );
}
