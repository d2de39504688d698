/*
 * Renders the entry page for bots: sums over both kinds in the header, the margin panel, and one
 * tile for each area that leads to its view through `onOpen`. Two queries supply the grid and DCA
 * bots, `useBotResults` supplies a result for each, and `hubTotals` reduces these to the figures
 * shown. The sums need both answers, whereas the grid and DCA tiles each wait for their own list
 * alone. The tile for halted bots appears only while their count is above 0.
 */
import { FlaskConical, Grid3x3, Layers, ShieldAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import type { BotsView } from '#bots/BotsView';
import { haltedBotsQuery } from '#core/data/botControl';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useBotResults } from '#core/data/bots/useBotResults';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { type Drawing, Icon } from '#ui/Icon';
import { Note } from '#ui/Note';
import { PressableTile } from '#ui/PressableTile';
import { Stat } from '#ui/Stat';
import { Tag } from '#ui/Tag';
import { hubTotals } from './hubTotals';
import { MarginPanel } from './MarginPanel';
import './botsHub.css';

export interface BotsHubProps {
  /**
   * Gets 'earn-grid', 'earn-dca', 'earn-lab' or 'earn-rem', depending on the tile.
   */
  readonly onOpen: (view: BotsView) => void;
}

/** Profit or loss. 0 is green too: a new bot has lost nothing. */
const Result = ({ of: amount, decimals }: { readonly of: number; readonly decimals: number }) => (
  <Figure className={amount >= 0 ? 'up' : 'dn'} text={formatSignedUsd(amount, decimals)} />
);

/** Totals of all bots, and the ways to each kind. */
export function BotsHub({ onOpen }: BotsHubProps) {
  const t = useTranslate();
  const gridAnswer = useServiceQuery(gridBotsQuery());
  const dcaAnswer = useServiceQuery(dcaBotsQuery());
  // Without data the count is 0, so the tile for halted bots stays hidden while this query loads.
  // If it fails, no error is shown, because `hasFailed` looks at the two bot lists only.
  const halted = useServiceQuery(haltedBotsQuery()).data?.total ?? 0;
  // Empty lists stand in until the answers arrive, so that the hook and the sums below can run on
  // each render. An empty `grid` or `dca` therefore doesn't prove that there are no bots; check
  // `data` for that.
  const grid = gridAnswer.data?.items ?? [];
  const dca = dcaAnswer.data?.items ?? [];
  // `useBotResults` is a hook, so this call has to stay outside conditions. In the totals, a
  // terminated grid bot with a capital of 500 and a result of 20 adds nothing to `gridCapital`,
  // but 20 to `gridPnl`.
  const totals = hubTotals(grid, dca, useBotResults([...grid, ...dca]));
  const hasFailed = gridAnswer.isError || dcaAnswer.isError;
  // A sum with one kind missing would look like a real total that is too low, so both lists must
  // be there. After an error the sums are blank even if an answer still holds data, while the
  // tiles go on showing that data.
  const isKnown = gridAnswer.data !== undefined && dcaAnswer.data !== undefined && !hasFailed;
  // The figure passed in is built even when it isn't shown, so its code has to cope with empty
  // lists.
  const known = (figure: ReactNode) => (isKnown ? figure : <Figure text={null} />);

  // Called only when `gridAnswer.data` is there, so a count of 0 is a real one. The count takes in
  // terminated bots that are in the list; the capital next to it leaves them out.
  const deployed = () => (
    <>
      <span>
        <b className="n">{grid.length}</b> {t('botsHub.suffixBots', { count: grid.length })}
      </span>
      <span>
        <b>
          <Result of={totals.gridPnl} decimals={0} />
        </b>{' '}
        {t('botsHub.suffixTotal')}
      </span>
      <span>
        <b>
          <Figure text={formatUsd(totals.gridCapital, 0)} />
        </b>{' '}
        {t('botsHub.suffixDeployed')}
      </span>
    </>
  );

  function invested(): ReactNode {
    // The result is compared with 0 for inequality, because a loss counts too: a margin of 0 with
    // a result of -3.2 still shows both figures.
    if (totals.dcaMargin > 0 || totals.dcaPnl !== 0) {
      return (
        <>
          <span>
            <b>
              <Figure text={formatUsd(totals.dcaMargin, 0)} />
            </b>{' '}
            {t('botsHub.suffixInvested')}
          </span>
          <span>
            <b>
              <Result of={totals.dcaPnl} decimals={2} />
            </b>{' '}
            {t('botsHub.suffixTotal')}
          </span>
        </>
      );
    }
    // Reached with neither margin nor result. The text then tells bots that haven't bought yet
    // from having no bots at all.
    return t(dca.length > 0 ? 'botsHub.awaitingFirstBuy' : 'botsHub.noBots');
  }

  return (
    <div className={classes('plate bots-hub', totals.isOld && 'old')}>
      {hasFailed && (
        <Note tone="bad" role="alert">
          {t('botsHub.errorLoad')}
        </Note>
      )}
      <header>
        <div>
          <small>{t('botsHub.eyebrow')}</small>
          <h1>{t('botsHub.heroTitle')}</h1>
          <p>{t('botsHub.heroDesc')}</p>
        </div>
        <div className="sums">
          <Stat size="l" label={t('botsHub.statTotalDeployed')}>
            {known(<Figure text={formatUsd(totals.gridCapital + totals.dcaMargin, 0)} />)}
          </Stat>
          <Stat size="l" label={t('botsHub.statAggregatePnl')}>
            {known(<Result of={totals.gridPnl + totals.dcaPnl} decimals={2} />)}
          </Stat>
          <Stat size="l" label={t('botsHub.statActiveBots')}>
            {known(
              <span className="n">
                {totals.running} <span className="mu">/ {totals.alive}</span>
              </span>,
            )}
          </Stat>
          <Stat size="l" label={t('botsHub.statBestPerformer')}>
            {totals.best?.pair ?? <Figure text={null} />}
          </Stat>
        </div>
      </header>
      <MarginPanel />
      <Area icon={Grid3x3} name="grid" onOpen={() => onOpen('earn-grid')}>
        {gridAnswer.data ? deployed() : <Figure text={null} />}
      </Area>
      <Area icon={Layers} name="dca" onOpen={() => onOpen('earn-dca')}>
        {dcaAnswer.data ? (
          <>
            <span>
              <b className="n">{dca.length}</b> {t('botsHub.suffixBots', { count: dca.length })}
            </span>
            {invested()}
            <span>
              <b className="n">{dca.filter(({ status }) => status === 'running').length}</b> {t('botsHub.suffixActive')}
            </span>
          </>
        ) : (
          <Figure text={null} />
        )}
      </Area>
      <Area icon={FlaskConical} name="lab" onOpen={() => onOpen('earn-lab')}>
        {t('botsHub.labNote')}
      </Area>
      {halted > 0 && (
        <Area
          icon={ShieldAlert}
          name="rem"
          chip={<Tag tone="bear">{t('botsHub.remChip', { count: halted })}</Tag>}
          button={t('botsHub.remBtn')}
          onOpen={() => onOpen('earn-rem')}
        >
          {t('botsHub.remNote')}
        </Area>
      )}
    </div>
  );
}

interface AreaProps {
  readonly icon: Drawing;
  /** Start of its text keys. */
  readonly name: string;
  /**
   * Takes the place of the tag that reads `botsHub.<name>Chip`.
   */
  readonly chip?: ReactNode;
  /**
   * Text of the button; `botsHub.btnOpen` if left out.
   */
  readonly button?: string;
  readonly onOpen: () => void;
  /** Figures about its bots. */
  readonly children: ReactNode;
}

/**
 * Builds its text keys from `name`: 'grid' reads `botsHub.gridTitle`, `botsHub.gridDesc` and,
 * unless a chip is passed, `botsHub.gridChip`. A new area needs these keys in the catalogue, and
 * searching the code for a full key doesn't find its use here. The tile and its button share the
 * same `onOpen`.
 */
function Area({ icon, name, chip, button, onOpen, children }: AreaProps) {
  const t = useTranslate();
  const title = t(`botsHub.${name}Title`);
  return (
    <PressableTile className="area" label={title} onOpen={onOpen}>
      <Icon of={icon} size="l" />
      <div>
        <h2>
          {title} {chip ?? <Tag>{t(`botsHub.${name}Chip`)}</Tag>}
        </h2>
        <p>{t(`botsHub.${name}Desc`)}</p>
      </div>
      <div className="doing">{children}</div>
      <Button about={title} onClick={onOpen}>
        {button ?? t('botsHub.btnOpen')}
      </Button>
    </PressableTile>
  );
}
