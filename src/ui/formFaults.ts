import { createContext } from 'react';

/** What the form round a field finds wrong with it, by the id of the control. */
export const FormFaults = createContext<ReadonlyMap<string, string>>(new Map());
