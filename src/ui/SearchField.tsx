import { Search } from 'lucide-react';
import type { ComponentProps } from 'react';
import { classes } from './classes';
import { Icon } from './Icon';

interface SearchFieldProps extends Omit<ComponentProps<'input'>, 'type' | 'placeholder'> {
  /** What is searched or filtered: its name and its placeholder. */
  readonly label: string;
}

/** Phones would correct the name of a pair into a word. */
export function SearchField({ label, className, ...input }: SearchFieldProps) {
  return (
    <label className={classes('input', input.disabled && 'off', className)}>
      <Icon of={Search} size="s" />
      <input autoCorrect="off" spellCheck={false} {...input} type="search" aria-label={label} placeholder={label} />
    </label>
  );
}
