import { useState } from 'react';

import { withSafeWrapper } from '#/components/pages/withSafeWrapper/withSafeWrapper';
import { isAnalyticsEnabled } from '#/platform/buildKind';
import { useOptionalTimeout } from '#/utils/useTimeout';

type PageModule = typeof import('./MetrikaPage');

/** The first screen is drawn and answers by then, and the page can't hold it up. Goals wait in their queue. */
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

/** Keeps the app in touch with the web analytics, in builds that tell them anything. */
export const YandexMetrikaAdapter = withSafeWrapper(Adapter);
