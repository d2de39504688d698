import type { ConfirmSpec } from '#blocks/confirm-danger/ConfirmSpec';
import { translate } from '#i18n/catalogue';

/** The question before bots may open positions again. */
export const buildResumeConfirm = (): ConfirmSpec => ({
  title: translate('jedaBanner.confirmTitle'),
  consequences: [translate('jedaBanner.confirmBody')],
  confirmLabel: translate('jedaBanner.confirmYes'),
});
