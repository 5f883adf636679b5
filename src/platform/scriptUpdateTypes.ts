/** What the update service reports: the version of a newer script, or an error. */
export type ScriptUpdateEvent =
  | { type: 'available'; version: string }
  | { type: 'error'; message: string };

export type ScriptUpdateListener = (event: ScriptUpdateEvent) => void;
