import { makeLoan, type Loan } from './loans';

export type LoanPart = Loan & { id: number; amount: number };

const COUNT = 5000;

let parts: LoanPart[] | undefined;

/** The loans of the showcase's lists: one, two or three parts of each, bought on the same day. */
export function loanParts(): readonly LoanPart[] {
  parts ??= makeParts();
  return parts;
}

function makeParts(): LoanPart[] {
  const made: LoanPart[] = [];
  for (let number = 0; made.length < COUNT; number += 1) {
    const loan = makeLoan(number);
    for (let part = 0; part <= number % 3 && made.length < COUNT; part += 1) {
      made.push({ ...loan, id: made.length + 1, amount: 500 * (1 + ((number + part * 7) % 40)) });
    }
  }
  return made;
}
