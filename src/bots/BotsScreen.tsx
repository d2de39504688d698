/*
 * Picks one of the bot views by the `bview` parameter of the address and gives each the callbacks
 * that lead to the next. The opened bots and the drafts for a copy are held here, because the view
 * that sets them is replaced by the one that reads them. A view whose bot or draft is missing
 * falls back to the list or lab it belongs to. Opening a bot or a copy from a list stores the
 * scroll position, and going back restores it. Effects around the switch load likely next screens
 * early and move the focus to the new heading.
 */
import { Fragment, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { afterPainting } from '#base/afterPainting';
import { paintFirst } from '#base/paintFirst';
import { useSearchParamState } from '#base/useSearchParamState';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';
import { gridCloneOf } from '#engines/bots/gridCloneOf';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import type { BotsView } from './BotsView';
import { DcaBotList } from './dca/DcaBotList';
import { focusHeading } from './focusHeading';
import { GridBotList } from './grid/GridBotList';
import { HaltedBotList } from './halted/HaltedBotList';
import { BotsHub } from './hub/BotsHub';
import { useOpenedBot } from './useOpenedBot';

/**
 * Created once, outside the component: a lazy component made during a render would be a new type
 * each time, and React would discard its state. `NEXT` uses the `load` of these same objects.
 */
const BotDetail = lazyScreen(() => import('./detail/BotDetail'));
const BotLab = lazyScreen(() => import('./lab/BotLab'));
const DcaBuilder = lazyScreen(() => import('./dca-builder/DcaBuilder'));
const DcaBuilderHost = lazyScreen(() => import('./dca-builder/DcaBuilderHost'));
const DcaLiteBuilder = lazyScreen(() => import('./dca-builder/DcaLiteBuilder'));
const GridBuilder = lazyScreen(() => import('./grid-builder/GridBuilder'));

/** Screens that users usually open next from a view. Their code is loaded while the view is shown. */
const NEXT = new Map([
  ['earn-grid', [GridBuilder, BotDetail]],
  ['earn-dca', [DcaBuilderHost, BotDetail]],
  ['earn-lab', [DcaBuilder]],
]);

/** Scrolls to `top` once the page is long enough. The lower part of a long list is rendered a moment later. */
function scrollBackTo(top: number, tries = 30): void {
  requestAnimationFrame(() => {
    window.scrollTo(0, top);
    // The browser limits a scroll to the page's present height, so falling short means that rows
    // are still missing. With `top` at 2400 and a page that reaches 1500, it tries again in the
    // next frame. It gives up after 31 scrolls, in case the list has become shorter for good. The
    // tolerance of 1 allows for fractional positions.
    if (window.scrollY < top - 1 && tries > 0) scrollBackTo(top, tries - 1);
  });
}

/**
 * Shows the view that the address names. The bot that a view is about is not in the address: after a reload the list
 * is shown instead.
 */
export default function BotsScreen({ onNav }: TabScreenProps) {
  const [view, setView] = useSearchParamState('bview', 'hub', true);
  const grid = useOpenedBot(useServiceQuery(gridBotsQuery()).data?.items);
  const dca = useOpenedBot(useServiceQuery(dcaBotsQuery()).data?.items);
  const [gridDraft, setGridDraft] = useState<GridBot | null>(null);
  const [dcaDraft, setDcaDraft] = useState<DcaBot | null>(null);

  // What `afterPainting` returns is also the effect's cleanup. Views without an entry in `NEXT`
  // load nothing.
  useEffect(
    () =>
      afterPainting(() => {
        for (const part of NEXT.get(view) ?? []) part.load();
      }),
    [view],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each view
  useLayoutEffect(paintFirst, [view]);
  // Keeps the view of the first render, as the setter is never taken.
  const [firstView] = useState(view);
  const [hasMoved, setHasMoved] = useState(false);
  // Set while rendering, so React renders again before it runs effects, and the focus effect sees
  // true at the very first change. It stays true, so a return to the first view moves the focus as
  // well; comparing with `firstView` alone would miss that. `!hasMoved` prevents an endless loop.
  if (view !== firstView && !hasMoved) setHasMoved(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each view except the first
  useEffect(() => (hasMoved ? focusHeading() : undefined), [view]);

  const open = (next: BotsView) => {
    setView(next);
    window.scrollTo(0, 0);
  };
  // Returns a handler instead of opening at once, which lets the views below pass `to('hub')` as a
  // prop.
  const to = (next: BotsView) => () => open(next);
  /** Scroll position of the list when a bot was opened from it. */
  const leftAt = useRef(0);
  const openFromList = (next: BotsView) => {
    // Must come before `open`, which scrolls to the top and would leave 0 to remember.
    leftAt.current = window.scrollY;
    open(next);
  };
  // Doesn't use `open`, since that would scroll to the top. The position survives a detour from a
  // bot to its editor, because those steps use `to`, which leaves `leftAt` alone.
  const backTo = (list: BotsView) => () => {
    setView(list);
    scrollBackTo(leftAt.current);
  };

  // Also the fallback of the grid views that need a bot or a draft.
  const gridBots = () => (
    <GridBotList
      onOpenBot={(bot) => {
        // The bot has to be set along with the view: the detail view without a bot shows the list
        // again.
        grid.open(bot);
        openFromList('earn-grid-detail');
      }}
      onClone={(bot) => {
        setGridDraft(gridCloneOf(bot));
        openFromList('earn-grid-clone');
      }}
      onNew={to('earn-grid-new')}
      onBack={to('hub')}
      onNav={onNav}
    />
  );
  const dcaBots = () => (
    <DcaBotList
      onOpenBot={(bot) => {
        dca.open(bot);
        openFromList('earn-dca-detail');
      }}
      onNew={to('earn-dca-new')}
      onBack={to('hub')}
      onNav={onNav}
    />
  );
  const lab = () => (
    <BotLab
      onBack={to('hub')}
      onNewPaper={to('earn-dca-paper-new')}
      onUseSettings={(draft) => {
        // The draft goes with the view, as 'earn-dca-acuan' shows the lab while there is none.
        setDcaDraft(draft);
        open('earn-dca-acuan');
      }}
    />
  );

  // Functions, so that only the chosen view creates its elements. The type demands an entry for
  // each `BotsView`, and `isKnown` uses the same keys to test names from the address.
  const views: Readonly<Record<BotsView, () => ReactNode>> = {
    hub: () => <BotsHub onOpen={open} />,
    'earn-rem': () => <HaltedBotList onBack={to('hub')} />,

    'earn-grid': gridBots,
    'earn-grid-new': () => <GridBuilder onClose={to('earn-grid')} />,
    'earn-grid-clone': () =>
      gridDraft ? <GridBuilder cloneFrom={gridDraft} onClose={backTo('earn-grid')} /> : gridBots(),
    'earn-grid-detail': () =>
      grid.bot ? (
        <BotDetail
          bot={grid.bot}
          isGone={grid.isGone}
          onBack={backTo('earn-grid')}
          onEdit={to('earn-grid-edit')}
          onNav={onNav}
        />
      ) : (
        gridBots()
      ),
    'earn-grid-edit': () =>
      grid.bot ? <GridBuilder initialBot={grid.bot} onClose={to('earn-grid-detail')} /> : gridBots(),

    'earn-dca': dcaBots,
    'earn-dca-new': () => <DcaBuilderHost onClose={to('earn-dca')} />,
    'earn-dca-detail': () =>
      dca.bot ? (
        <BotDetail
          bot={dca.bot}
          isGone={dca.isGone}
          onBack={backTo('earn-dca')}
          onEdit={to('earn-dca-edit')}
          onNav={onNav}
        />
      ) : (
        dcaBots()
      ),
    'earn-dca-edit'() {
      if (!dca.bot) return dcaBots();
      const Builder = dca.bot.builderKind === 'lite' ? DcaLiteBuilder : DcaBuilder;
      // The key gives another bot a fresh builder, so values entered for one can't carry over to
      // the next.
      return <Builder key={dca.bot.id} initialBot={dca.bot} onClose={to('earn-dca-detail')} />;
    },

    'earn-lab': lab,
    'earn-dca-paper-new': () => <DcaBuilder paperMode onClose={to('earn-lab')} />,
    'earn-dca-acuan': () =>
      dcaDraft ? <DcaBuilder cloneFrom={dcaDraft} onClose={to('earn-lab')} onDeployed={to('earn-dca')} /> : lab(),
  };
  // The address may contain any text. `Object.hasOwn` ignores inherited names: with `in`,
  // "toString" would count as a view. Unknown names get the button back to the hub.
  const isKnown = (name: string): name is BotsView => Object.hasOwn(views, name);
  // Two views can share a component. The key gives each its own state.
  return <Fragment key={view}>{isKnown(view) ? views[view]() : <NoSuchView onBack={to('hub')} />}</Fragment>;
}

function NoSuchView({ onBack }: { readonly onBack: () => void }) {
  const t = useTranslate();
  // The button shows just an arrow, so this text serves as both its accessible name and its
  // tooltip.
  const name = t('botsScreen.backToHub');
  return (
    <Button look="quiet" aria-label={name} title={name} onClick={onBack}>
      ←
    </Button>
  );
}
