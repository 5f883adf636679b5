import { Image, useWindowDimensions, View } from 'react-native';

import type { NewsDetails } from '#/api/homeNews';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { openHref } from '#/components/text/Link/openHref';
import { Text } from '#/components/text/Text/Text';
import { openAddress } from '#/platform/openAddress';
import { useRouteOpener, type ScreenProps } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { newsHandler, singleNewsHandler } from '#/state/news';

import { NewsDate, NewsItem } from './NewsItem';
import { newsStyleBuilder } from './styles';
import { getNewsTitle } from './texts';

type Screen = ScreenProps<'news'>;

const options = {
  selectors: { allNews: newsHandler.selector },
  collections: {
    news: setupCollection(singleNewsHandler, ({ route }: Screen) => route.params.newsId),
  },
} satisfies ConnectOptions;

function News({ route, allNews, news, load }: Screen & BoundProps<typeof options>) {
  const styles = newsStyleBuilder.use();
  const { width } = useWindowDimensions();
  const listed = allNews?.find(({ post_id }) => post_id === route.params.newsId);
  const picture = useImageSource(news?.preview_url, listed?.preview_url);
  const title = getNewsTitle(news) || getNewsTitle(listed) || 'Загрузка...';
  return (
    <BlankPage white header={<PageHeader title={title} allowBackNavigation />}>
      {picture !== undefined && <Image source={picture} style={[styles.picture, { width }]} />}
      <Loaded load={load}>{news && <Article news={news} />}</Loaded>
    </BlankPage>
  );
}

function Article({ news }: { news: NewsDetails }) {
  const styles = newsStyleBuilder.use();
  const open = useRouteOpener();
  const { content = '', featured_button_text: caption, featured_button_url: address = '' } = news;
  const { recommendations = [] } = news;
  return (
    <>
      <Block>
        <NewsDate news={news} />
        <Text style={styles.title}>{getNewsTitle(news)}</Text>
        <HtmlMarkup html={content} textStyle={styles.text} />
        {Boolean(caption) && (
          <Button
            text={caption}
            style={styles.button}
            // The platform writes links to its own pages as paths, which no phone could open.
            onClick={() =>
              address.startsWith('/') ? openHref(address, open) : openAddress(address)
            }
          />
        )}
      </Block>
      {recommendations.length > 0 && (
        <View>
          <Text style={[styles.title, styles.heading]} accessibilityRole="header">
            Читайте также
          </Text>
          {recommendations.map((item) => (
            <NewsItem key={item.post_id} item={item} />
          ))}
        </View>
      )}
    </>
  );
}

/** An article of the platform's news, and further ones to read. */
export const NewsScreen = connectFunctionalComponent(News, options);
