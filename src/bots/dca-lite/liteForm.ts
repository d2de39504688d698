/*
 * Joins the facts, the planning and the fixing of choices for the lite bot into one form
 * definition, with the matching type for its actions.
 */
import type { Act, PlanOf } from '#bots/builder/usePlan';
import {
  type DcaLiteChoices,
  type DcaLiteFacts,
  type DcaLitePlan,
  dcaLitePlan,
  fixLite,
} from '#engines/bots/dcaLitePlan';
import { useLiteFacts } from './useLiteFacts';

export const LITE_FORM: PlanOf<DcaLiteChoices, DcaLiteFacts, DcaLitePlan> = {
  useFacts: useLiteFacts,
  plan: dcaLitePlan,
  fix: fixLite,
};

export type LiteAct = Act<DcaLiteChoices, DcaLitePlan>;
