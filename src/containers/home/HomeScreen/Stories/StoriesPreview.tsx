import { ScrollView, View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { storiesHandler } from '#/state/stories';

import { StoriesPreviewItem } from './StoriesPreviewItem';
import { styleBuilder } from './styles';

const options = {
  selectors: { stories: storiesHandler.selector },
  fetch: { storiesHandler },
} satisfies ConnectOptions;

function Preview({ stories, load }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  if (stories && stories.length > 0) {
    return (
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.tiles}
      >
        {stories.map((story) => (
          <StoriesPreviewItem key={story.id} {...story} />
        ))}
      </ScrollView>
    );
  }
  if (load.state === 'new' || load.state === 'loading') {
    return (
      <View style={[styles.row, styles.row__loading]}>
        <ThemedActivityIndicator size="large" />
      </View>
    );
  }
  return null;
}

/** The row of stories in the home screen's header. */
export const StoriesPreview = connectFunctionalComponent(Preview, options);
