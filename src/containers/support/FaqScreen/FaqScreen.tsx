import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { Container } from '#/components/pages/Container/Container';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { ListItem, OrderedList } from '#/components/text/Lists/Lists';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { OnboardingClearStepsButton } from '#/containers/app/Onboarding/OnboardingClearStepsButton';

import { AutoInvestBlock } from './AutoInvestBlock';
import { ProfileFaqList } from './ProfileFaqList';

/** A short guide for new investors, and the answers to frequent questions. */
export const FaqScreen = () => (
  <BlankPage header={<PageHeader title="F.A.Q." allowBackNavigation />}>
    <Container>
      <Block noDelimiter title="Добро пожаловать">
        <TextParagraph>Чтобы приступить к инвестированию выполните следующие шаги:</TextParagraph>
        <OrderedList>
          <ListItem>
            Пройдите идентификацию, присоединитесь к правилам работы платформы и определите статус
            инвестора.
          </ListItem>
          <ListItem>Пополните инвестиционный счет.</ListItem>
          <ListItem>
            Определите формат инвестирования: стандартный или автоматический. Вы сможете их
            совмещать.
          </ListItem>
        </OrderedList>
        <ButtonsList vertical wide>
          <OnboardingClearStepsButton />
        </ButtonsList>
      </Block>
      <AutoInvestBlock>
        <OrderedList>
          <ListItem>Включите автоинвестирование.</ListItem>
          <ListItem>
            Ваш портфель будет стремиться к максимальному распределению, снижая риск. Инвестиционный
            портфель, независимо от суммы будет состоять минимум из 10-и займов разным компаниям. По
            мере выплаты долга, денежные средства будут автоматически реинвестироваться в новые
            компании, усиливая диверсификацию портфеля вплоть до 200 займов в портфеле.
          </ListItem>
        </OrderedList>
      </AutoInvestBlock>
      <Block noDelimiter title="Стандартное инвестирование">
        <OrderedList>
          <ListItem>
            Проведите самостоятельный анализ отобранных нами компаний на основе скоринговой оценки
            Толваро и открытой информации.
          </ListItem>
          <ListItem>Выберите компанию для инвестирования.</ListItem>
        </OrderedList>
        <ButtonsList vertical wide>
          <Button text="Выбрать компанию" to="market" />
        </ButtonsList>
      </Block>
      <ProfileFaqList />
    </Container>
  </BlankPage>
);
