/*
 * Builds the questions that are shown before all bots are paused, resumed or stopped in an
 * emergency. The first two are fixed texts, made at each call so that they use the current
 * language. The third looks up the open positions first, and must be awaited.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { listPositions } from '#core/api/trading';
import { fixed2 } from '#core/format/decimals';
import { MISSING } from '#core/format/writeNumber';
import { lookUp } from '#core/query/lookUp';
import { authStore } from '#core/session/authStore';
import type { Question } from '#core/stores/questionStore';
import { translate } from '#i18n/catalogue';
import { RichText } from '#i18n/RichText';
import { EMERGENCY_STOP_WORD } from '#records/botControl';
import type { Position } from '#records/trading';

/**
 * Renders the <b> tags inside a translated text.
 */
const bold = { b: (run: ReactNode) => <b className="m">{run}</b> };

export const pauseQuestion = (): Question => ({
  title: translate('dangerPanel.pauseModalTitle'),
  consequences: [translate('dangerPanel.pauseModalBody'), translate('botStatus.botsGoOn')],
  confirmLabel: translate('dangerPanel.pauseModalConfirmIdle'),
});

/** Asks before bots may open positions again. */
export const resumeQuestion = (): Question => ({
  title: translate('dangerPanel.resumeModalTitle'),
  consequences: [translate('dangerPanel.resumeModalBody'), translate('botStatus.missedWait')],
  confirmLabel: translate('dangerPanel.resumeModalConfirm'),
});

/**
 * The sign is dropped, so long and short positions add up instead of cancelling out: a quantity of
 * -0.5 at a price of 60000 counts as 30000. A product that is no number counts as 0, so it can't
 * spoil the sum.
 */
const exposureOf = ({ qty, mark_price }: Position) => Math.abs(numberOrNull(Number(qty) * Number(mark_price)) ?? 0);

/** Names what will be closed. If the service does not answer in time, only the known number of positions is shown. */
export async function emergencyStopQuestion(knownCount: number | undefined): Promise<Question> {
  const positions = await lookUp(listPositions(authStore.getState().accessToken, undefined, 'AUTO'));
  // Undefined means that the positions are unknown, while an empty list gives 0. The field below
  // depends on this difference: it shows the missing mark for the first and an amount for the
  // second.
  const exposure = positions?.reduce((sum, position) => sum + exposureOf(position), 0);
  // Reads like "BTCUSDT LONG, ETHUSDT SHORT". Without positions it is an empty string, which
  // leaves the whole field out, just as undefined does.
  const names = positions?.map(({ pair, direction }) => `${pair} ${direction.toUpperCase()}`).join(', ');
  return {
    title: translate('dangerPanel.emergencyModalTitle'),
    fields: [
      { k: translate('confirmDanger.fieldScope'), v: translate('confirmDanger.scopeAutoOnly') },
      { k: translate('confirmDanger.fieldOpenAuto'), v: String(positions?.length ?? knownCount ?? MISSING) },
      ...(names ? [{ k: translate('confirmDanger.fieldToClose'), v: names }] : []),
      {
        k: translate('confirmDanger.fieldExposure'),
        v: exposure === undefined ? MISSING : `$${fixed2(exposure)}`,
        tone: 'danger',
      },
    ],
    consequences: [
      translate('botStatus.emergencyItemPause'),
      translate('botStatus.emergencyItemCancel'),
      <RichText key="close" text="botStatus.emergencyItemClose" tags={bold} />,
      translate('botStatus.botsGoOn'),
      translate('botStatus.emergencyBannerWarn'),
    ],
    requireToken: EMERGENCY_STOP_WORD,
    confirmLabel: translate('dangerPanel.emergencyModalConfirmIdle'),
  };
}
