/** What the update service tells; the version is that of the newer script. */
export type ScriptUpdateEvent =
  | { type: 'available'; version: string }
  | { type: 'error'; message: string };

export type ScriptUpdateListener = (event: ScriptUpdateEvent) => void;
