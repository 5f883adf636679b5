import { keepAmountsIn } from './amounts';

it.each([
  ['не более 600 000 ₽ в год', 'не более 600~000~₽ в год'],
  ['от 1 004 624,87 ₽ под 21,5 %', 'от 1~004~624,87~₽ под 21,5~%'],
  ['от 2,5 млн ₽', 'от 2,5~млн~₽'],
  ['с 13.12.2026 до 12.01.2027 15 раз', 'с 13.12.2026 до 12.01.2027 15 раз'],
  [
    ['за каждые ', '5 000 ₽', ' и'],
    ['за каждые ', '5~000~₽', ' и'],
  ],
])('%j can be split over lines only outside of its amounts', (text, kept) => {
  const marked = JSON.stringify(keepAmountsIn(text)).replaceAll('\u00a0', '~');
  expect(JSON.parse(marked)).toEqual(kept);
});
