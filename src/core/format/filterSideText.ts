import { translateCode } from '#i18n/catalogue';

/** Which side a filter of a DCA bot looks at, in words. One that is newer than this client is named by its code. */
export const filterSideText = (filter: string, choice: string): string =>
  translateCode(`dcaBuilder.side_${filter}_${choice}`, choice);
