import type { RawSettings } from '#/settingsSchema';

/**
 * The server that hands out the page writes the settings into it, so that one web build serves any of them.
 * The sandbox answers on the page's own origin, for the platform and for the outside services.
 */
export function rawSettings(): RawSettings {
  const text = document.getElementById('settings')?.textContent;
  const { origin, protocol, host, search } = window.location;
  const isReporting = new URLSearchParams(search).has('reports');
  return {
    ...JSON.parse(text || '{}'),
    PLATFORM_ADDRESS: origin,
    SUGGESTIONS_ADDRESS: origin,
    ANALYTICS_SCRIPT_ADDRESS: `${origin}/analytics/tag.js`,
    ANALYTICS_IMAGE_ADDRESS: `${origin}/analytics/pixel.gif`,
    // Only when asked for with "?reports": the page is at its quickest without. Any key opens the sandbox.
    CRASH_REPORTS_DSN: isReporting ? `${protocol}//${'0'.repeat(32)}@${host}/10` : '',
  };
}
