/*
 * Serves the stories shown in the app and takes note of what investors do with them. Each route
 * about one story goes through getStory, so an unknown id ends as not found before anything is
 * noted. Messages about a slide share aboutSlide; views, actions and shares are only checked,
 * while a reaction is also stored.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { Content, notFound, ok, Refusal, route, type Call } from '../routing';
import { describeStory, listStories, noteReaction, noteSeen } from '../world/stories';

const PATH = '/invest/api/stories';
/**
 * The path is relative to this folder, so moving the file breaks the pictures.
 */
const PICTURES = join(__dirname, '../../src/img/promo');

/** Returns the story that a request is about. */
function getStory({ params, account }: Call<'/{id}', true>) {
  const story = describeStory(Number(params.id), account);
  if (!story) {
    throw notFound();
  }
  return story;
}

/** Answers a message about one slide, which must be one of the story's. */
const aboutSlide = (what: string, note?: (call: Call<'/{id}', true>) => void) =>
  route('POST', `${PATH}/{id}/${what}` as `${string}/{id}/x`, { private: true }, (call) => {
    if (!getStory(call).slides.some(({ slide_id }) => slide_id === call.body.slide_id)) {
      throw new Refusal(400, { slide_id: ['Такого слайда нет.'] });
    }
    // This runs after the slide is known to belong to the story, and it may still refuse by
    // throwing, as the reaction does.
    note?.(call);
    return ok(null);
  });

export const homeStoriesRoutes = [
  route('GET', PATH, { private: true }, ({ account }) => ok(listStories(account))),
  route('GET', `${PATH}/{id}`, { private: true }, (call) => ok(getStory(call))),
  route('POST', `${PATH}/{id}/seen`, { private: true }, (call) => {
    noteSeen(getStory(call).id, call.account);
    return ok(null);
  }),
  aboutSlide('view'),
  aboutSlide('action'),
  aboutSlide('share'),
  aboutSlide('add_reaction', ({ params, account, body }) => {
    if (body.reaction !== 'like' && body.reaction !== 'dislike') {
      throw new Refusal(400, { reaction: ['Недопустимое значение.'] });
    }
    noteReaction(Number(params.id), account, body.reaction);
  }),

  route('GET', '/invest/media/stories/{name}', {}, ({ params }) => {
    // Only 1 to 4, with or without -dark, get through to the file path: 2-dark.png reads
    // login-slide-2-dark.png.
    if (!/^[1-4](-dark)?\.png$/.test(params.name)) {
      throw notFound();
    }
    return new Content('image/png', readFileSync(join(PICTURES, `login-slide-${params.name}`)));
  }),
];
