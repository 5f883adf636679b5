import type { ScriptUpdateListener } from './scriptUpdateTypes';

// There is nothing to update in a browser: a page gets the newest script whenever it is loaded.

export const watchScriptUpdates = (_tell: ScriptUpdateListener) => () => {};

export const hasScriptUpdate = async () => false;

export const updateChannel = () => null;

export const downloadScriptUpdate = async () => {};

export const reloadApp = async () => window.location.reload();
