/*
 * Shows the installed version, and above it the latest one as soon as the store has it.
 */
import { Container } from '#/components/pages/Container/Container';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { appVersionHandler, getCurrentAppVersionRaw } from '#/state/app_version';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

/**
 * The same handler appears twice: `fetch` has its data loaded, `selectors` reads them.
 */
const options = {
  selectors: { info: appVersionHandler.selector },
  fetch: { appVersionHandler },
} satisfies ConnectOptions;

function Versions({ info }: BoundProps<typeof options>) {
  // While `info` or its latest version is missing, the installed version stands alone.
  return (
    <Container>
      {info?.latest && <TextParagraph noMargin>Последняя версия: {info.latest}</TextParagraph>}
      <TextParagraph noMargin>Текущая версия: {getCurrentAppVersionRaw()}</TextParagraph>
    </Container>
  );
}

/** The latest version of the app, and the installed one. */
export const AppVersions = connectFunctionalComponent(Versions, options);
