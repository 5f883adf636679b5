import type { ScriptUpdateListener } from './scriptUpdateTypes';

// A page is as new as its last loading: there is nothing to update.

export const watchScriptUpdates = (_tell: ScriptUpdateListener) => () => {};

export const hasScriptUpdate = async () => false;

export const downloadScriptUpdate = async () => {};

export const reloadApp = async () => window.location.reload();
