import { Asset } from 'expo-asset';
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { themedStub, useStub } from '#/components/text/imageSource/stub';
import { Link } from '#/components/text/Link/Link';
import { ListItem, OrderedList, UnorderedList } from '#/components/text/Lists/Lists';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { WizardTitle } from '#/components/text/WizardTitle/WizardTitle';
import { COLOR_BLACK } from '#/theme';

import { Line } from '../parts';

const styles = StyleSheet.create({
  parts: { gap: 24 },
  dark: { padding: 16, borderRadius: 8, backgroundColor: COLOR_BLACK },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  logo: { width: 64, height: 64, borderRadius: 8 },
  roundLogo: { width: 40, height: 40, borderRadius: 20 },
});

const LONG =
  'Платформа проверяет заёмщика до размещения займа: отчётность, судебные дела и кредитную историю собственников.';

function Paragraphs() {
  return (
    <View>
      <TextParagraph>{LONG}</TextParagraph>
      <TextParagraph type="success">Заявка принята</TextParagraph>
      <TextParagraph type="warning">Остался один день</TextParagraph>
      <TextParagraph type="danger">Платёж просрочен</TextParagraph>
      <TextParagraph type="muted" size="small">
        {LONG}
      </TextParagraph>
      <TextParagraph align="center">Посередине</TextParagraph>
      <TextParagraph align="right" noMargin>
        Справа, без поля
      </TextParagraph>
    </View>
  );
}

function Links() {
  const [heard, setHeard] = useState('пока ничего');
  return (
    <View>
      <TextParagraph>
        Продолжая, вы соглашаетесь с{' '}
        <Link inline href="/doc-view/rules">
          правилами платформы
        </Link>{' '}
        и подтверждаете, что прочли{' '}
        <Link inline onClick={() => setHeard('правила')}>
          условия
        </Link>
        .
      </TextParagraph>
      <Link onClick={() => setHeard('ссылка')} onLongPress={() => setHeard('долгое нажатие')}>
        Как пополнить счёт?
      </Link>
      <Line testID="link-heard">Нажато: {heard}</Line>
    </View>
  );
}

const STEPS = [
  'Сделайте снимок экрана с QR-кодом',
  'Зайдите в мобильное приложение своего банка и выберите оплату по QR-коду из галереи',
  'Подтвердите перевод',
];

function Steps({ white }: { white?: boolean }) {
  const items = STEPS.map((step) => (
    <ListItem key={step} white={white}>
      {step}
    </ListItem>
  ));
  return (
    <>
      <OrderedList white={white}>{items}</OrderedList>
      <UnorderedList white={white}>{items}</UnorderedList>
    </>
  );
}

const PICTURE = Asset.fromModule(themedStub.get('light')).uri;

const ARTICLE = `<div>
  <h1>Итоги месяца</h1>
  <p>В ноябре инвесторы выдали <b>1 240 займов</b> на 3,2 млрд ₽. Средняя ставка выросла до&nbsp;21,4&nbsp;%, а&nbsp;<a href="/invest/v3/news/57-novye-pravila/">новые правила</a> вступают в&nbsp;силу в&nbsp;январе.</p>
  <p><img src="${PICTURE}" width="240" height="60" alt="Знак платформы"></p>
  <h2>Что изменится с <em>1 января</em></h2>
  <ul>
    <li>Заявки принимаются круглосуточно, в&nbsp;том числе в&nbsp;выходные и праздничные дни</li>
    <li>Выплаты приходят <strong>в тот же день</strong>
      <ol><li>до 18:00 по Москве</li><li>кроме выходных</li></ol>
    </li>
  </ul>
  <h3>Вопросы</h3>
  <p>Пишите на <a href="mailto:help@platform.example">help@platform.example</a><br>или звоните.</p>
  <h4>Мелочи</h4>
  <h5>Обычный текст</h5>
</div>`;

const NOTICE =
  '<div>Уважаемый инвестор!<br>Завтра технические работы.<br><br>Команда платформы</div>';

function Logos() {
  const stub = useStub();
  const missing = useImageSource(null, stub);
  return (
    <View style={styles.row}>
      <Image source={stub} style={styles.logo} />
      <Image source={missing} style={styles.roundLogo} />
    </View>
  );
}

export function TextSection() {
  return (
    <View style={styles.parts}>
      <WizardTitle>Для прохождения идентификации, пожалуйста, загрузите паспорт.</WizardTitle>
      <Paragraphs />
      <Links />
      <View>
        <Steps />
      </View>
      <View style={styles.dark}>
        <TextParagraph white>Белым по тёмному</TextParagraph>
        <Steps white />
      </View>
      <HtmlMarkup html={ARTICLE} />
      <HtmlMarkup html={NOTICE} />
      <HtmlMarkup html="Ответ <b>без</b> обёртки и <a>ссылка без адреса</a>" />
      <Logos />
    </View>
  );
}
