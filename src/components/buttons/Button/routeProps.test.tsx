import { Link } from '#/components/text/Link/Link';
import { useNavigate, type RouteName } from '#/routing/navigate';

import { ActionButton } from '../ActionButton/ActionButton';

import { Button } from './Button';

const open = () => {};

function Mistakes({ route }: { route: RouteName }) {
  const navigate = useNavigate();
  return (
    <>
      {/* @ts-expect-error -- a misspelt property */}
      <Button text="Далее" onClik={open} />
      {/* @ts-expect-error -- a misspelt property beside a route */}
      <Button text="Далее" to="withdraw" outlnied />
      {/* @ts-expect-error -- the route needs a loan */}
      <Button text="Далее" to="company" tab_id="dom" />
      {/* @ts-expect-error -- a parameter of another route */}
      <Button text="Далее" to="market" loan_id={17} />
      {/* @ts-expect-error -- a parameter without a route */}
      <Button text="Далее" loan_id={17} />
      {/* @ts-expect-error -- some routes need parameters */}
      <Button text="Далее" to={route} />

      {/* @ts-expect-error -- a misspelt property */}
      <ActionButton text="Далее" onClik={open} />
      {/* @ts-expect-error -- the route needs a loan */}
      <ActionButton text="Далее" to="company" />

      {/* @ts-expect-error -- a misspelt property */}
      <Link onClik={open}>Далее</Link>
      {/* @ts-expect-error -- a number is needed */}
      <Link to="news" newsId="57" />
      {/* @ts-expect-error -- the route needs a loan */}
      <Button text="Далее" onClick={() => navigate('company')} />
      {/* @ts-expect-error -- some routes need parameters */}
      <Button text="Далее" onClick={() => navigate(route)} />
    </>
  );
}

it('mistakes in properties and routes do not compile', () => {
  // It is the type-checker that fails here, if one of the lines above compiles in spite of its mistake.
  expect(Mistakes).toBeTruthy();
});
