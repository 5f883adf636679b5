import { Image, Pressable, useWindowDimensions, View } from 'react-native';

import type { NewsEntry } from '#/api/homeNews';
import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { Text } from '#/components/text/Text/Text';
import { useNavigate } from '#/routing/navigate';
import { formatDate } from '#/utils/format/dates';

import { newsStyleBuilder, PAGE_MARGIN } from './styles';
import { getNewsDate, getNewsTitle } from './texts';

/** The day of an article. Screen readers get it without slashes, which they would say. */
export function NewsDate({ news }: { news: Pick<NewsEntry, 'date'> }) {
  const styles = newsStyleBuilder.use();
  return (
    <Text style={styles.date} accessibilityLabel={formatDate(news.date, '')}>
      {getNewsDate(news)}
    </Text>
  );
}

/** An article to read next. */
export function NewsItem({ item }: { item: NewsEntry }) {
  const styles = newsStyleBuilder.use();
  const navigate = useNavigate();
  const width = useWindowDimensions().width - 2 * PAGE_MARGIN;
  const picture = useImageSource(item.preview_url);
  return (
    <Pressable
      style={({ pressed }) => pressed && styles.item__pressed}
      onPress={() => navigate('news', { newsId: item.post_id })}
      accessibilityRole="link"
    >
      <View style={styles.item}>
        {picture !== undefined && (
          <Image source={picture} style={[styles.item_picture, { width }]} />
        )}
        <NewsDate news={item} />
        <Text style={[styles.title, styles.title__link]}>{getNewsTitle(item)}</Text>
        <HtmlMarkup html={item.description ?? ''} textStyle={[styles.text, styles.text__muted]} />
      </View>
    </Pressable>
  );
}
