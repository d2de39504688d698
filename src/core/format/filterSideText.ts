import { translateCode } from '#i18n/catalogue';

/** Text for the side that a filter of a DCA bot checks. Sides that this client does not know show their code. */
export const filterSideText = (filter: string, choice: string): string =>
  translateCode(`dcaBuilder.side_${filter}_${choice}`, choice);
