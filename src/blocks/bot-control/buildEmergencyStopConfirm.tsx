/*
 * Builds the content of the confirmation dialog for an emergency stop. It first asks the service
 * for the open automatic positions, with a time limit, then derives their number, names and total
 * exposure from the one answer. Each of these has its own fallback, so the question can be asked
 * even when the list is not available.
 */
import { answerWithin } from '#base/answerWithin';
import { numberOrNull } from '#base/numberOrNull';
import type { ConfirmSpec } from '#blocks/confirm-danger/ConfirmSpec';
import { listPositions } from '#core/api/trading';
import { fixed2 } from '#core/format/decimals';
import { MISSING } from '#core/format/writeNumber';
import { authStore } from '#core/session/authStore';
import { translate } from '#i18n/catalogue';
import { RichText } from '#i18n/RichText';
import { EMERGENCY_STOP_WORD } from '#records/botControl';
import type { Position } from '#records/trading';

/** Whoever wants to stop everything must not be kept waiting by a list. */
const PATIENCE_MS = 3_000;

const bold = { b: (run: React.ReactNode) => <b className="m">{run}</b> };

/**
 * Null means that the positions are not known, which callers must keep apart from an empty list.
 * Without an access token no request is made.
 */
async function automaticPositions(): Promise<readonly Position[] | null> {
  const token = authStore.getState().accessToken;
  if (!token) return null;
  return answerWithin(PATIENCE_MS, listPositions(token, undefined, 'AUTO'));
}

/**
 * The absolute value keeps opposite signs from cancelling out in the sum: a `qty` of -0.5 at a
 * `mark_price` of 64000 counts as 32000. A product that `numberOrNull` turns into null counts as
 * 0, so one such position does not spoil the total.
 */
const exposureOf = ({ qty, mark_price }: Position) => Math.abs(numberOrNull(Number(qty) * Number(mark_price)) ?? 0);

/**
 * The question before an emergency stop, which names what will be closed. Without an answer of the service it tells the
 * number of positions that the screen knows.
 */
export async function buildEmergencyStopConfirm(knownCount?: number): Promise<ConfirmSpec> {
  const positions = await automaticPositions();
  // For an empty list this is 0 and is shown as an amount; for null it stays undefined and is
  // shown as `MISSING`. In the same way `knownCount` steps in only for null, never for a list of
  // length 0.
  const exposure = positions?.reduce((sum, position) => sum + exposureOf(position), 0);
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
      translate('botStatus.emergencyBannerWarn'),
    ],
    requireToken: EMERGENCY_STOP_WORD,
    confirmLabel: translate('dangerPanel.emergencyModalConfirmIdle'),
  };
}
