import { StyleSheet, View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { FileButton } from '#/components/widgets/FileButton/FileButton';
import { docsHandler } from '#/state/docs';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const styles = StyleSheet.create({ files: { paddingTop: 10, paddingHorizontal: 15 } });

const options = {
  selectors: { docs: docsHandler.selector },
  fetch: { docsHandler },
} satisfies ConnectOptions;

function Documents({ docs, load }: BoundProps<typeof options>) {
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  return (
    <BlankPage
      white
      header={<PageHeader title="Документы" allowBackNavigation />}
      loading={refreshing}
      onRefresh={onRefresh}
    >
      <Loaded load={load}>
        <View style={styles.files}>
          {docs?.map(({ title, url }) => (
            <FileButton key={`${url}__${title}`} title={title} url={url} />
          ))}
          {!docs?.length && <TextParagraph align="center">Нет данных</TextParagraph>}
        </View>
      </Loaded>
    </BlankPage>
  );
}

/** The investor's documents. Each opens outside the app. */
export const DocumentsScreen = connectFunctionalComponent(Documents, options);
