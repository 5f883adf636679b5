import type { RawSettings } from '../settingsSchema';

/**
 * The server that hands out the page writes the settings into it, so that one web build serves any of them.
 * The platform answers on the page's own origin.
 */
export function rawSettings(): RawSettings {
  const text = document.getElementById('settings')?.textContent;
  return { ...JSON.parse(text || '{}'), PLATFORM_ADDRESS: window.location.origin };
}
