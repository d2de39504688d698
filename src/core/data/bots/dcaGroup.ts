import { countDcaGroup, pauseDcaGroup, resumeDcaGroup } from '#core/api/dcaBots';
import { refusalText } from '#core/format/refusalText';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { translate } from '#i18n/catalogue';
import type { Direction } from '#records/units';
import { BOT_LISTS } from './botActs';

type GroupAct = 'pause' | 'resume';

/** Number of bots that a group action would affect, by exchange. Refetched together with the list of DCA bots. */
export const dcaGroupCountQuery = (direction: Direction, act: GroupAct) =>
  defineQuery({
    key: ['strategies', 'dca', 'group', direction, act],
    fetch: (token) => countDcaGroup(direction, act, token),
    staleTime: 10_000,
    poll: 15_000,
  });

interface DcaGroupAct {
  readonly act: GroupAct;
  readonly direction: Direction;
  /** Null for all exchanges. */
  readonly exchange: string | null;
}

/** Subject of `changeDcaGroupMutation`, for the dialog that shows its refusal. */
export const DCA_GROUP = 'dca group';

/**
 * Pauses all DCA bots of a direction, or resumes those that were paused this way. The answer has the outcome for each
 * bot.
 */
export const changeDcaGroupMutation = defineMutation({
  oneAtATime: (_: DcaGroupAct) => DCA_GROUP,
  wantsElse: areDifferent,
  request: (token, { act, direction, exchange }) =>
    act === 'pause' ? pauseDcaGroup(direction, exchange, token) : resumeDcaGroup(direction, exchange, token),
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: 'dcaList.reauth.manageBot',
  failure: (error) => refusalText(error, { fallback: translate('dcaList.group.errorAction') }),
});
