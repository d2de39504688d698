/*
 * Joins the loading of facts, the planning and the fixing of grid choices in one `PlanOf` object,
 * and names the type of `act` that goes with it.
 */
import type { Act, PlanOf } from '#bots/builder/usePlan';
import type { GridFacts } from '#engines/bots/GridFacts';
import { fixGrid } from '#engines/bots/gridActs';
import type { GridChoices } from '#engines/bots/gridChoices';
import { type GridPlan, gridPlan } from '#engines/bots/gridPlan';
import { useGridFacts } from './useGridFacts';

export const GRID_FORM: PlanOf<GridChoices, GridFacts, GridPlan> = {
  useFacts: useGridFacts,
  plan: gridPlan,
  fix: fixGrid,
};

export type GridAct = Act<GridChoices, GridPlan>;
