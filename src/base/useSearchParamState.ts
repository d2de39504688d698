import { goTo, useSearchParam } from './address';

/**
 * A setting of a screen that lives in the page's address, and is absent there while it has its usual value. Several can
 * be set in one go: each changes the address as the one before has left it.
 */
export function useSearchParamState(
  name: string,
  defaultValue: string,
  push = false,
): readonly [value: string, set: (value: string) => void] {
  const value = useSearchParam(name) ?? defaultValue;
  const set = (next: string) =>
    goTo({ change: { [name]: next === defaultValue ? null : next } }, push ? 'push' : 'replace');
  return [value, set];
}
