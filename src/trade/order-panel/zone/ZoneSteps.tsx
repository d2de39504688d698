/*
 * Draws one step of the zone mode, chosen by `zonaStep` in the form: a typed band, the choice of a
 * pair, its scan, or the zones found on it. Steps move on by calling `change`, which updates the
 * form in the parent and renders this component again with the next step. Below the step stands
 * the outcome of the last installation, whichever step is open.
 */
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import type { InstallZone } from '#blocks/zones/useInstallZone';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { useTranslate } from '#i18n/useTranslate';
import type { PanelModeProps } from '#trade/order-panel/PanelMode';
import { Note } from '#ui/Note';
import { Switch } from '#ui/Switch';
import { DetectorPresets } from './DetectorPresets';
import { FoundZones } from './FoundZones';
import { PickPair } from './PickPair';
import { ScanPair } from './ScanPair';
import { TypedZone } from './TypedZone';
import type { ZoneFormProps } from './ZoneForm';

/**
 * What a step gets: the form with its `change`, the panel around it, and the installation they
 * share.
 */
export interface ZoneStepProps extends ZoneFormProps {
  readonly panel: PanelModeProps;
  /**
   * Created once in the parent, so its result or failure is still there when another step opens.
   */
  readonly installing: InstallZone;
}

/** The current step of the zone mode, and the result of the last zone. */
export function ZoneSteps(props: ZoneStepProps) {
  const { form, change, panel, installing } = props;
  const t = useTranslate();
  const { zonaStep, detectPair } = form;
  const { result, failure, isInstalling } = installing;

  // Switching detection off also clears the stored step draft. Otherwise `ZoneMode` could take up
  // that abandoned detection the next time it mounts. Typed bounds stay in the form, since the
  // change touches the step alone.
  function detectZones(isOn: boolean): void {
    if (!isOn) zonaStepDraftStore.getState().clear();
    change({ zonaStep: isOn ? 'detect' : 'add' });
  }
  // The steps 'pair' and 'zone' also need a `detectPair`; while it is null they draw nothing. A
  // result takes precedence over a failure, and a failure is hidden while a new attempt is
  // running.
  return (
    <div className="zone-mode">
      {(zonaStep === 'add' || zonaStep === 'detect') && (
        <>
          <DetectorPresets />
          <div className="zone-head">
            <b>
              {zonaStep === 'add' ? `${t('orderPanel.addZoneLabel')} · ${panel.pair.sym}` : 'Auto-detect · pick pair'}
            </b>
            <Switch checked={zonaStep === 'detect'} onChange={detectZones}>
              {t('orderPanel.autoDetectLabel')}
            </Switch>
          </div>
        </>
      )}
      {zonaStep === 'add' && <TypedZone {...props} />}
      {zonaStep === 'detect' && <PickPair change={change} />}
      {zonaStep === 'pair' && detectPair && <ScanPair {...props} detectPair={detectPair} />}
      {zonaStep === 'zone' && detectPair && <FoundZones {...props} detectPair={detectPair} />}
      {result ? (
        <Note tone="ok">
          <span className="vh">✓ </span>
          {result}
        </Note>
      ) : (
        !isInstalling && <RefusalNote error={failure} exchange={panel.desk.exchange} />
      )}
    </div>
  );
}
