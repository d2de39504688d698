/*
 * Shows alerts and watched zones in one filtered table and lets the user switch, edit, delete and
 * create them. Both kinds are first turned into the common `Rule`, then filtered by the chips,
 * then drawn as rows. Actions coming back from a row are sent to the mutation of the right kind,
 * chosen by whether `alert` is null. The two dialogs are opened from here but rendered outside the
 * table.
 */
import { EditAlertDialog } from '#alerts/edit/EditAlertDialog';
import { NewAlertDialog } from '#alerts/edit/NewAlertDialog';
import { useWatched } from '#blocks/alerts/useWatched';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { deleteAlertMutation, toggleAlertMutation } from '#core/data/alerts';
import { deleteZoneWatchMutation, toggleZoneWatchMutation } from '#core/data/zoneWatches';
import { alertTypeLabel } from '#core/format/alertTexts';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import type { Alert, AlertType } from '#records/alerts';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { LongTableRows } from '#ui/LongTableRows';
import { PanelHead } from '#ui/PanelHead';
import { Table } from '#ui/Table';
import { useChipFilter } from '#ui/useChipFilter';
import { useRowDialog } from '#ui/useRowDialog';
import { RuleRow } from './RuleRow';
import { type Rule, ruleOfAlert, ruleOfWatch } from './rule';

/**
 * Order of the chips between "all" and the watched zones. Alerts of a type that isn't listed here
 * would be found under "all" only.
 */
const TYPES: readonly AlertType[] = ['price', 'zone', 'proximity', 'news'];

/**
 * Alerts and watched zones are rows of the same list, so an id has to be unique across both.
 * Defined outside the component, the function stays the same between renders.
 */
const keyOf = ({ id }: Rule) => id;

/** List of the user's alerts and watched zones. */
export function Rules({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  // While `isKnown` is false, the list below gets undefined instead of an array, so that rules not
  // known yet aren't taken for an empty list.
  const { alerts, watches, isKnown, notLoaded, request } = useWatched();
  // Alerts come first, then watched zones, each in the order in which they arrived.
  const rules = [...alerts.map(ruleOfAlert), ...watches.map(ruleOfWatch)];
  // `rules` stays whole and `shown` is the part that fits the chosen chip. The chips depend on
  // `rules.length`, so they stay when a filter leaves nothing and the user can choose another.
  const { shown, filter } = useChipFilter<Rule, AlertType | 'all' | 'pantau'>(rules, [
    { value: 'all', label: t('dash.botFilter.all'), fits: () => true },
    ...TYPES.map((type) => ({
      value: type,
      label: alertTypeLabel(type),
      // For a watched zone `alert` is null, so this compares undefined with the type and fails.
      // Watched zones fit only "all" and their own chip.
      fits: ({ alert }: Rule) => alert?.type === type,
    })),
    { value: 'pantau', label: t('alerts.zoneWatchType'), fits: ({ alert }) => alert === null },
  ]);
  const switchAlert = useServiceMutation(toggleAlertMutation);
  const switchWatch = useServiceMutation(toggleZoneWatchMutation);
  const deleteAlert = useServiceMutation(deleteAlertMutation);
  const deleteWatch = useServiceMutation(deleteZoneWatchMutation);
  // One flag for both kinds: while an alert is being switched, watched zones wait as well. The
  // flag for deleting works the same way.
  const isSwitching = switchAlert.pending || switchWatch.pending;
  const isDeleting = deleteAlert.pending || deleteWatch.pending;
  // Each dialog's key contains `opened.number`, so a new number mounts a fresh dialog without the
  // state of the last one. The prefixes "edit" and "new" keep the keys of these two siblings apart
  // when their numbers are equal.
  const editing = useRowDialog<Alert>();
  const creating = useRowDialog<null>();

  const turn = ({ id, alert }: Rule, enabled: boolean) => {
    // The switches are not disabled while they wait, so a second click has to be dropped here.
    if (isSwitching) return;
    if (alert) switchAlert.run({ alertId: id, enabled });
    else switchWatch.run({ watchId: id, enabled });
  };
  return (
    <>
      <PanelHead
        title={t('alerts.yourRulesTitle')}
        end={
          <Button look="primary" title={t('alerts.newRuleTitle')} onClick={() => creating.open(null)}>
            {t('alerts.newRuleButton')}
          </Button>
        }
      >
        {rules.length > 0 && <Chips label={t('alerts.filterTypeAria')} {...filter} />}
      </PanelHead>
      {filter.value === 'pantau' && <p className="list-line">{t('alerts.zoneWatchSubtitle')}</p>}
      <ListStates
        items={isKnown ? shown : undefined}
        request={request}
        loading={t('alerts.loadingAlerts')}
        failed={t('alerts.errorLoadAlerts')}
        outdated={notLoaded}
        empty={<EmptyState title={t('alerts.emptyRules')} />}
        expected={4}
      >
        {(items) => (
          <Table tall label={t('alerts.yourRulesTitle')}>
            <thead>
              <tr>
                <th className="what">{t('alerts.colRule')}</th>
                <th className="trigger">{t('alerts.colTrigger')}</th>
                <th className="pair">Pair</th>
                <th className="r fired">{t('alerts.colFired')}</th>
                <th className="does">
                  <span className="vh">{t('positionsCard.colActions')}</span>
                </th>
              </tr>
            </thead>
            <tbody>
              <LongTableRows items={items} keyOf={keyOf} rowHeight={44}>
                {(rule) => (
                  <RuleRow
                    rule={rule}
                    isSwitching={isSwitching}
                    isDeleting={isDeleting}
                    onSwitch={turn}
                    onEdit={editing.open}
                    onDelete={({ id, alert }) => (alert ? deleteAlert : deleteWatch).run(id)}
                    onChart={(symbol) => openPair({ symbol }, onNav)}
                  />
                )}
              </LongTableRows>
            </tbody>
          </Table>
        )}
      </ListStates>
      {editing.opened && (
        <EditAlertDialog
          key={`edit ${editing.opened.number}`}
          alert={editing.opened.about}
          open={editing.opened.isOpen}
          onClose={editing.close}
        />
      )}
      {creating.opened && (
        <NewAlertDialog key={`new ${creating.opened.number}`} open={creating.opened.isOpen} onClose={creating.close} />
      )}
    </>
  );
}
