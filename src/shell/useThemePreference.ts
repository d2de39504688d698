/*
 * Feeds one ThemeKeeper from two sides: the theme context reports the mode in use here, and the
 * preferences query the theme that the service has. The keeper answers through two callbacks, one
 * that saves and one that sets the mode.
 */
import { useEffect, useState } from 'react';
import { preferencesQuery, savePreferencesMutation } from '#core/data/profile';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useThemeContext } from '#ui/useThemeContext';
import { ThemeKeeper } from './ThemeKeeper';

/** Takes the theme from the user's preferences, and saves a change made here in them. */
export function useThemePreference(): void {
  const { mode, isChosenHere, setMode } = useThemeContext();
  const preference = useServiceQuery(preferencesQuery()).data?.theme;
  const { runAsync } = useServiceMutation(savePreferencesMutation);
  // Kept in state, so one keeper lasts across renders, with the first render's callbacks.
  const [keeper] = useState(() => new ThemeKeeper(mode, { save: (theme) => runAsync({ theme }), adopt: setMode }));
  useEffect(() => keeper.userSees(mode, isChosenHere), [keeper, mode, isChosenHere]);
  useEffect(() => preference && keeper.serviceHas(preference), [keeper, preference]);
}
