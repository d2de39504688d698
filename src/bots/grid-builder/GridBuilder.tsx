import { usePlan } from '#bots/builder/usePlan';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import type { GridBot } from '#engines/bots/GridBot';
import { clonedGrid, editedGrid, type GridChoices, NEW_GRID } from '#engines/bots/gridChoices';
import { CreateView } from './CreateView';
import { EditView } from './EditView';
import { GRID_FORM } from './gridBuilderForm';
import './gridBuilder.css';

export interface GridBuilderProps {
  /** Bot to edit. Without it a new bot is built. */
  readonly initialBot?: GridBot;
  /** Bot whose settings a new bot starts with. */
  readonly cloneFrom?: GridBot;
  readonly onClose: () => void;
}

function firstChoices({ initialBot, cloneFrom }: GridBuilderProps): GridChoices {
  if (initialBot) return editedGrid(initialBot);
  return cloneFrom ? clonedGrid(cloneFrom) : NEW_GRID;
}

/** Builder for grid bots. `initialBot` and `cloneFrom` are read once, so polling never changes the form. */
export default function GridBuilder(props: GridBuilderProps) {
  const { initialBot, cloneFrom, onClose } = props;
  const { plan, act } = usePlan(GRID_FORM, () => firstChoices(props));
  const market = `${exchangeDisplayName(plan.exchange)} Perp`;
  const shared = { plan, act, market, onClose };
  return initialBot ? (
    <EditView {...shared} bot={initialBot} />
  ) : (
    <CreateView {...shared} clonedFrom={cloneFrom?.pair} />
  );
}
