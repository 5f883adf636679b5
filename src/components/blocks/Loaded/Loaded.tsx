import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { Text } from '#/components/text/Text/Text';
import type { ScreenLoad } from '#/state/framework';
import { useAnnouncement } from '#/utils/useAnnouncement';

import { useFailureReport } from '../ToastList/useFailureReport';

import { styleBuilder } from './styles';

const FAILED = 'Не удалось загрузить данные';

/** Says that data couldn't be loaded, and lets the investor try again. */
export function LoadFailure({ text = FAILED, onRetry }: { text?: string; onRetry: () => void }) {
  const styles = styleBuilder.use();
  useAnnouncement(text);
  const view = useFailureReport({ removesLaterToasts: true });
  return (
    <View ref={view} style={styles.failure}>
      <Text style={styles.message} role="alert">
        {text}
      </Text>
      <Button outlined size="small" text="Повторить" onClick={onRetry} />
    </View>
  );
}

type LoadedProps = {
  load: Pick<ScreenLoad, 'state' | 'reload'>;
  /** Drawn in place of the spinner, for a screen whose content shouldn't jump when it arrives. */
  loader?: ReactNode;
  /** Why the platform refuses to give the data, if it has said so. */
  refusal?: string;
  children: ReactNode;
};

/**
 * Draws what a screen has loaded. Until then there is a spinner, and after a failure a message with "Повторить". The
 * content stays while its data are loaded again.
 */
export function Loaded({ load, loader, refusal, children }: LoadedProps) {
  if (load.state === 'failed') {
    return <LoadFailure text={refusal} onRetry={load.reload} />;
  }
  return load.state === 'loaded' ? children : (loader ?? <ContentLoader />);
}
