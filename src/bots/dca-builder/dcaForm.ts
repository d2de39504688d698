/*
 * Ties the DCA engine to the shared builder: `useFacts` supplies the facts, `plan` derives the
 * plan, and `fix` is `fixDca`.
 */
import type { Act, PlanOf } from '#bots/builder/usePlan';
import type { DcaChoices } from '#engines/bots/DcaChoices';
import type { DcaFacts } from '#engines/bots/DcaFacts';
import { type DcaPlan, dcaPlan, fixDca } from '#engines/bots/dcaPlan';
import { useDcaFacts } from './useDcaFacts';

export const DCA_FORM: PlanOf<DcaChoices, DcaFacts, DcaPlan> = { useFacts: useDcaFacts, plan: dcaPlan, fix: fixDca };

export type DcaAct = Act<DcaChoices, DcaPlan>;
