/*
 * Writes a complete HTML page that asks the questions of `WELCOME_TEST_CONFIG`. `drawTestPage`
 * puts the source text of `runPage` into the page and calls it there with the data as JSON, so
 * `runPage` can use nothing of this module except its argument and types. In the page, pressing
 * the button only sends messages; another question appears when a `setProps` message brings its
 * index.
 */
import { QuestionItemType, WELCOME_TEST_CONFIG } from '../src/state/tests/questions';

/** When the page says that "next" was pressed on its last question, beside sending the answers. */
export type LastNext = 'never' | 'before' | 'after';

const STYLE = `
  body { margin: 0; font: 16px/1.4 Inter, 'DejaVu Sans', sans-serif; color: #1E2021 }
  body.dark { color: #FFF }
  main { padding: 8px 12px 16px }
  h1 { margin: 0 0 16px; font-size: 20px }
  label { display: flex; gap: 12px; margin-bottom: 10px; padding: 12px; border: 1px solid #A2A8AD; border-radius: 8px }
  input { accent-color: #20836D; flex: none; width: 20px; height: 20px; margin: 0 }
  button { width: 100%; padding: 14px; border: 0; border-radius: 8px; background: #20836D; color: #FFF; font: inherit }
  button:disabled { opacity: .5 }
  a { color: #20836D }
  .dark a { color: #2BBA9A }`;

/** Runs in the page. It draws one question at a time, and talks to the app by messages to its own window. */
function runPage({ testId, questions, lastNext, given }: PageData) {
  type Given = { currentQuestionIndex?: number; backgroundColor?: string; theme?: string };
  let props = given as Given;
  // Kept by question id while the questions are redrawn, so that the last one can send them
  // together.
  const answers: Record<string, unknown> = {};
  // The page's own listener hears these messages too, but skips them because their scope isn't
  // "tq/clients".
  const tell = (eventName: string, payload: object = {}) =>
    window.postMessage({ scope: 'tq/tests', id: testId, eventName, payload }, '*');

  const add = (parent: Element, name: string, text = '') => {
    const element = parent.appendChild(document.createElement(name));
    element.textContent = text;
    return element;
  };

  function draw() {
    const index = props.currentQuestionIndex ?? 0;
    const question = questions[index];
    const main = document.querySelector('main');
    if (!question || !main) {
      return;
    }
    document.body.className = props.theme ?? '';
    document.body.style.backgroundColor = props.backgroundColor ?? '';
    // A resize or a change of theme also leads here. Rebuilding the form for the same question
    // would lose what was chosen.
    if (main.dataset.question !== question.id) {
      main.dataset.question = question.id;
      main.replaceChildren();
      const form = add(main, 'form');
      add(form, 'h1', question.title);
      const { isMultiple } = question;
      for (const { id, text, exclusive } of question.options) {
        const label = add(form, 'label');
        const input = add(label, 'input') as HTMLInputElement;
        input.type = isMultiple ? 'checkbox' : 'radio';
        input.name = question.id;
        input.value = id;
        // Data attributes hold text, so a missing `exclusive` is written as "false" to be
        // comparable below.
        input.dataset.exclusive = String(exclusive === true);
        add(label, 'span', text);
      }
      const next = add(form, 'button', 'Далее') as HTMLButtonElement;
      next.type = 'button';
      next.disabled = true;
      const inputs = [...form.querySelectorAll('input')];
      form.addEventListener('change', ({ target }) => {
        // Pressing an exclusive option clears the ordinary ones, and the other way round. Options
        // of the same sort don't clear each other here; radio buttons do so by their shared name.
        const pressed = target as HTMLInputElement;
        inputs
          .filter((input) => input.dataset.exclusive !== pressed.dataset.exclusive)
          .forEach((input) => (input.checked = false));
        const chosen = inputs.filter(({ checked }) => checked).map(({ value }) => value);
        answers[question.id] = isMultiple ? chosen : chosen[0];
        next.disabled = chosen.length === 0;
      });
      next.addEventListener('click', () => {
        // Of three questions, index 2 is the last. There "before" sends `nextQuestionClicked` and
        // then `responseSubmitted`, "after" sends them in reverse, and "never" sends just the
        // answers.
        const isLast = index === questions.length - 1;
        if (!isLast || lastNext === 'before') {
          tell('nextQuestionClicked', { currentQuestionIndex: index });
        }
        if (isLast) {
          tell('responseSubmitted', { config: { questions }, values: answers });
        }
        if (isLast && lastNext === 'after') {
          tell('nextQuestionClicked', { currentQuestionIndex: index });
        }
      });
    }
    // Measured after the form is in place, since its height depends on the question.
    tell('scrollHeightChanged', { scrollHeight: main.getBoundingClientRect().height });
  }

  addEventListener('message', ({ data }) => {
    // `Object` turns null or undefined into an empty object, so a foreign message can't make the
    // destructuring throw.
    const { scope, eventName, payload } = Object(data) as Record<string, unknown>;
    if (scope === 'tq/clients' && eventName === 'setProps') {
      // Replaces the props as a whole: a message without `currentQuestionIndex` leads back to
      // question 0.
      props = payload as Given;
      draw();
    }
  });
  // A new width wraps the text differently, so the height has to be told again.
  addEventListener('resize', draw);
  draw();
  // Comes after the listener is added, so a `setProps` sent in reply isn't missed.
  tell('initialized');
}

/**
 * The enum doesn't exist in the page, so the type is reduced to a boolean here.
 */
const QUESTIONS = WELCOME_TEST_CONFIG.questions.map(({ id, title, type, options }) => ({
  id,
  title,
  options,
  isMultiple: type === QuestionItemType.MultipleChoose,
}));

type PageData = {
  testId: string;
  questions: typeof QUESTIONS;
  lastNext: LastNext;
  given: object;
};

/**
 * Keeps a "</script>" inside a text from ending the script early. JavaScript reads the escape back
 * as "<".
 */
const toScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');

/** Writes the page of a test, which the app shows inside of its own screens. */
export function drawTestPage(testId: string, props: string | undefined, lastNext: LastNext) {
  // Without props the page starts at question 0 with its default look. Malformed JSON throws to
  // the caller.
  const given = JSON.parse(props ?? '{}') as object;
  const data: PageData = { testId, questions: QUESTIONS, lastNext, given };
  // The compiler (tsx) adds calls of `__name` to functions.
  return `<!doctype html><html lang="ru"><head><meta charset="utf-8"><title>Тест</title>
<meta name="viewport" content="width=device-width, initial-scale=1"><style>${STYLE}</style></head>
<body><main></main><script>globalThis.__name ??= (named) => named; (${runPage.toString()})(${toScript(data)})</script></body></html>`;
}
