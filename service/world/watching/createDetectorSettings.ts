/*
 * Keeps one user's detector preset and the list of hidden detectors in memory, and returns the
 * functions that read and change both. A change first runs through `readChoice`, then replaces the
 * stored value, and only then is told, so a listener that reads the settings in response gets the
 * new ones.
 */
import type { DetectorPreset, DetectorVisibility } from '#records/zones';
import { readChoice } from '#service/readText';

const PRESETS = ['conservative', 'balanced', 'aggressive', 'permissive'] as const;
const CONFIRM_MODES = ['flag', 'suppress'] as const;
const LEVEL_PRESETS = ['simple', 'detailed'] as const;
const DETECTORS = ['sd_zone', 'sr_classic'] as const;

interface SettingsEvent {
  readonly type: 'detector_preset_changed' | 'detector_visibility_changed';
}

/** A user's settings for the detectors of zones and levels. */
export function createDetectorSettings(tell: (event: SettingsEvent) => void) {
  let preset: Required<DetectorPreset> = {
    sd_zone: 'balanced',
    sd_zone_tv_confirm: false,
    sd_zone_tv_confirm_mode: 'flag',
    tv_rating_enabled: true,
    sr_classic_enabled: false,
    sr_classic_preset: 'simple',
  };
  // Names what is hidden instead of what is shown, so with the empty list at the start each
  // detector is visible.
  let hidden: readonly string[] = [];

  return {
    preset: () => preset,
    changePreset(changes: DetectorPreset): DetectorPreset {
      // A field missing from `changes` keeps its value, but one given as undefined replaces it,
      // which turns a flag off.
      const wanted = { ...preset, ...changes };
      // The new preset is complete before it is assigned, so an error in one choice leaves the old
      // one whole.
      preset = {
        sd_zone: readChoice('sd_zone', wanted.sd_zone, PRESETS),
        sd_zone_tv_confirm: wanted.sd_zone_tv_confirm === true,
        sd_zone_tv_confirm_mode: readChoice('sd_zone_tv_confirm_mode', wanted.sd_zone_tv_confirm_mode, CONFIRM_MODES),
        tv_rating_enabled: wanted.tv_rating_enabled === true,
        sr_classic_enabled: wanted.sr_classic_enabled === true,
        sr_classic_preset: readChoice('sr_classic_preset', wanted.sr_classic_preset, LEVEL_PRESETS),
      };
      tell({ type: 'detector_preset_changed' });
      return preset;
    },

    isVisible: (detector: string): boolean => !hidden.includes(detector),
    visibility: (): readonly DetectorVisibility[] =>
      DETECTORS.map((detector_id) => ({ detector_id, visible: !hidden.includes(detector_id) })),
    changeVisibility({ detector_id, visible }: DetectorVisibility): DetectorVisibility {
      const detector = readChoice('detector_id', detector_id, DETECTORS);
      // Taking the detector out first keeps it in the list at most once, however often it is
      // hidden.
      const others = hidden.filter((each) => each !== detector);
      hidden = visible === true ? others : [...others, detector];
      tell({ type: 'detector_visibility_changed' });
      return { detector_id: detector, visible: visible === true };
    },
  };
}
