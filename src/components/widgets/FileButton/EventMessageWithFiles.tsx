import { Text } from '#/components/text/Text/Text';

import { FileButton } from './FileButton';
import { styleBuilder } from './styles';

export type AttachedFile = {
  url?: string | null;
  name?: string | null;
  /** Shown when there is no name. */
  title?: string | null;
};

export type EventMessageWithFilesProps = {
  message?: string | null;
  files?: readonly AttachedFile[] | null;
};

/** A message about a loan, with its files. They have no `View` around them, so that they also fit into a text. */
export function EventMessageWithFiles({ message, files }: EventMessageWithFilesProps) {
  const styles = styleBuilder.use();
  return (
    <>
      {Boolean(message) && <Text style={styles.message}>{`${message}\u00A0`}</Text>}
      {Boolean(files?.length) && (
        <Text style={[styles.message, styles.message__bold]}>{'Приложения: '}</Text>
      )}
      {files?.map(({ url, name, title }, index) => (
        <FileButton
          key={`${url}__${title || name}`}
          type="border"
          title={name || title || ''}
          url={url}
          style={index === 0 && styles.place__afterText}
        />
      ))}
    </>
  );
}
