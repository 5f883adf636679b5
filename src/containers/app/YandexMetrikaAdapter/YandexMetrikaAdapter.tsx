import { useState } from 'react';

import { withSafeWrapper } from '#/components/pages/withSafeWrapper/withSafeWrapper';
import { isAnalyticsEnabled } from '#/platform/buildKind';
import { useOptionalTimeout } from '#/utils/useTimeout';

type PageModule = typeof import('./MetrikaPage');

/**
 * Milliseconds before the analytics page is loaded, so that it doesn't slow down the first screen. Goals reached
 * earlier wait in a queue.
 */
const DELAY = 500;

function Adapter() {
  const [isDue, setDue] = useState(false);
  useOptionalTimeout(() => setDue(true), DELAY, isAnalyticsEnabled());
  if (!isDue) {
    return null;
  }
  const { MetrikaPage } = require('./MetrikaPage') as PageModule;
  return <MetrikaPage />;
}

/** Connects the app to the web analytics, in builds that have them. */
export const YandexMetrikaAdapter = withSafeWrapper(Adapter);
