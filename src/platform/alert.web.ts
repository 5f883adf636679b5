import { dismissedIndex, SINGLE_BUTTON, type SystemAlert } from './alertTypes';

let latest: Promise<unknown> = Promise.resolve();

/** Resolves to the pressed button's index. Closing the alert counts as its cancel button, or else as -1. */
export function showAlert(alert: SystemAlert): Promise<number> {
  const answer = latest.then(() => showDialog(alert));
  latest = answer;
  return answer;
}

const DIALOG = `color-scheme: light dark; font: 15px/1.4 system-ui; text-align: center; white-space: pre-line;
  width: 270px; padding: 20px; border: 1px solid ButtonBorder; border-radius: 14px`;

function showDialog({ title, message, buttons = SINGLE_BUTTON }: SystemAlert): Promise<number> {
  const dialog = element('dialog', DIALOG, { role: 'alertdialog', ariaLabel: title });
  const form = element('form', 'display: grid; gap: 12px', { method: 'dialog' });
  form.append(element('strong', 'font-size: 17px', { textContent: title }));
  if (message) {
    form.append(element('span', '', { textContent: message }));
  }
  for (const [index, { text = 'OK' }] of buttons.entries()) {
    const fields = { textContent: text, value: String(index) };
    form.append(element('button', 'font: inherit; padding: 8px', fields));
  }
  dialog.append(form);
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    dialog.addEventListener('close', () => {
      dialog.remove();
      resolve(dialog.returnValue ? Number(dialog.returnValue) : dismissedIndex(buttons));
    });
  });
}

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  style: string,
  fields: Partial<HTMLElementTagNameMap[Tag]>,
): HTMLElementTagNameMap[Tag] {
  const created = Object.assign(document.createElement(tag), fields);
  created.style.cssText = style;
  return created;
}
