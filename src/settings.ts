import { rawSettings } from './platform/rawSettings';
import { readSettings } from './settingsSchema';

/** The build's settings, read once; a missing or malformed one stops the start. */
export const settings = readSettings(rawSettings());
