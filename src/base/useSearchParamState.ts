import { goTo, useSearchParam } from './address';

/**
 * Setting of a screen that is kept in the page's address, and left out there while it has its default value. Several
 * can be set at once, since each change starts from the address that the previous one has left.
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
