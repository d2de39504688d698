/*
 * Extends the core mutation that resets journal capital with the texts of its confirmation,
 * keeping the rest of it as it is.
 */
import { resetJournalCapitalMutation } from '#core/data/journal';
import { translate } from '#i18n/catalogue';
import { capitalAmount } from './capitalTexts';

export const resetCapitalMutation: typeof resetJournalCapitalMutation = {
  ...resetJournalCapitalMutation,
  // Without a known equity the field list stays empty, so no amount is claimed.
  asks: ({ name, equity }) => ({
    title: translate('journal.capital.resetTitle', { ex: name }),
    fields: equity === undefined ? [] : [{ k: translate('journal.capital.resetFieldModal'), v: capitalAmount(equity) }],
    consequences: [translate('journal.capital.resetConseq')],
    confirmLabel: translate('journal.capital.resetConfirm'),
  }),
};
