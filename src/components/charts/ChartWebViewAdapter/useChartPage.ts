import { useEffect, useMemo, useState } from 'react';

import { log } from '#/log';
import { readShippedText } from '#/platform/shippedText';
import { useThemeContext } from '#/theme';

import { buildChartPageMarkup } from './markup';

/** What `scripts/chartPage.ts` has packed. All charts share it, so it is read once. */
let sharedParts: string | undefined;

let reading: Promise<string> | undefined;

async function readFile() {
  try {
    sharedParts = await readShippedText(require('../page/parts.html') as number);
    return sharedParts;
  } catch (error) {
    reading = undefined;
    throw error;
  }
}

const readParts = () => (reading ??= readFile());

// This module loads when a screen with a chart opens. The file is read while the screen still waits for its data. If
// that fails, the chart reads it again and tells of a second failure.
readParts().catch(() => {});

/** Returns the HTML of the chart page. There is none until its parts have been read. Only a new theme changes it. */
export function useChartPage() {
  const theme = useThemeContext();
  const [parts, setParts] = useState(sharedParts);
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => {
    if (!parts && !hasFailed) {
      readParts().then(setParts, (error: unknown) => {
        log.error('[ChartWebViewAdapter] the chart page could not be read', error);
        setFailed(true);
      });
    }
  }, [parts, hasFailed]);

  const html = useMemo(() => parts && buildChartPageMarkup(theme, parts), [theme, parts]);
  return { html, hasFailed, retry: () => setFailed(false) };
}
