import type { RawSettings } from '#/settingsSchema';

/**
 * The server that delivers the page writes the settings into it, so that one web build works with every server. All
 * addresses are the page's own, because the sandbox there also plays the outside services.
 */
export function rawSettings(): RawSettings {
  const text = document.getElementById('settings')?.textContent;
  const { origin, protocol, host, search } = window.location;
  const isReporting = new URLSearchParams(search).has('reports');
  return {
    ...JSON.parse(text || '{}'),
    PLATFORM_ADDRESS: origin,
    JIVO_ADDRESS: origin,
    SUGGESTIONS_ADDRESS: origin,
    ANALYTICS_SCRIPT_ADDRESS: `${origin}/analytics/tag.js`,
    ANALYTICS_IMAGE_ADDRESS: `${origin}/analytics/pixel.gif`,
    // Crash reports are sent only with "?reports" in the page's address, since the page is faster without them. The
    // sandbox accepts any key.
    CRASH_REPORTS_DSN: isReporting ? `${protocol}//${'0'.repeat(32)}@${host}/10` : '',
  };
}
