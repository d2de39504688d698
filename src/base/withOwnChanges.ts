/**
 * The stored fields, with those over them that have just changed in this tab. For settings that all tabs share: another
 * tab may have stored others since this one has read them.
 */
export const withOwnChanges = <Fields extends object>(stored: Fields, now: Fields, before: Fields): Fields => {
  const last = new Map<string, unknown>(Object.entries(before));
  return {
    ...stored,
    ...Object.fromEntries(Object.entries(now).filter(([field, value]) => value !== last.get(field))),
  };
};
