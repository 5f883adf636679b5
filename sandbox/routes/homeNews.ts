/*
 * Serves news, single articles and a fixed list of videos without asking for an account. The
 * article's id arrives as text and is turned into a number before the search.
 */
import { notFound, ok, route } from '../routing';
import { findArticle, listNews } from '../world/news';

export const homeNewsRoutes = [
  route('GET', '/api/news/v1', {}, () => ok(listNews())),
  route('GET', '/api/news/{post_id}/v1', {}, ({ params }) => {
    const article = findArticle(Number(params.post_id));
    if (!article) {
      throw notFound();
    }
    return ok(article);
  }),
  route('GET', '/api/videos/v1', {}, () =>
    ok([
      {
        title: 'Как выбрать заем',
        image_preview_url: '/invest/media/companies/3.png',
        url: 'https://video.example/watch?v=1',
        date: '05.12.2026',
      },
    ]),
  ),
];
