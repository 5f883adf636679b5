import type { ImageSourcePropType } from 'react-native';

type Slide = { title: string; pictures: Record<'light' | 'dark', ImageSourcePropType> };

export const SLIDES: readonly Slide[] = [
  {
    title: 'Платформа находится под регулированием Центробанка',
    pictures: {
      light: require('#/img/promo/login-slide-1.png') as number,
      dark: require('#/img/promo/login-slide-1-dark.png') as number,
    },
  },
  {
    title: 'Не так рискованно как инвестиции в акции',
    pictures: {
      light: require('#/img/promo/login-slide-2.png') as number,
      dark: require('#/img/promo/login-slide-2-dark.png') as number,
    },
  },
  {
    title: 'Получайте доходность выше облигаций',
    pictures: {
      light: require('#/img/promo/login-slide-3.png') as number,
      dark: require('#/img/promo/login-slide-3-dark.png') as number,
    },
  },
  {
    title: 'Оставляйте банковскую прибыль себе',
    pictures: {
      light: require('#/img/promo/login-slide-4.png') as number,
      dark: require('#/img/promo/login-slide-4-dark.png') as number,
    },
  },
];
