/*
 * Answers questions about the company behind a loan request, and serves the pictures used for
 * companies. Each question goes through aboutCompany, which finds the request first, so an unknown
 * id never reaches the answering function. That function returns the whole reply, so it has to add
 * the status itself, with ok or by hand. The loans of a company are gathered from its name in the
 * request that was asked about.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { Content, notFound, ok, route, type Call } from '../routing';
import { analyseCompany, describeCompany, limitOf, pictureOf } from '../world/companies';
import { describeIssue, eventsOfLoan } from '../world/companyLoans';
import { describeRequest, requestsOf, type LoanRequest } from '../world/loanRequests';

import { getRequest } from './market';

/** Answers what is asked about the company of one loan. */
const aboutCompany = (
  what: string,
  answer: (request: LoanRequest, call: Call<string, true>) => unknown,
) =>
  route('GET', `/invest/api/requests/{id}/${what}`, { private: true }, (call) =>
    answer(getRequest(call.params.id, call), call),
  );

/** Drawings of the app that stand in for photos of companies. */
const PICTURES = join(__dirname, '..', '..', 'src', 'img', 'promo');

export const marketCompanyRoutes = [
  aboutCompany('info', (request, { account }) =>
    ok({ ...describeRequest(request, account), preview_url: pictureOf(request.loan) }),
  ),
  aboutCompany('details', ({ loan, collected }) => ok(describeCompany(loan, collected))),
  aboutCompany('analytics', ({ loan }) => ok(analyseCompany(loan))),
  aboutCompany('limits', ({ loan }) => ok(limitOf(loan))),
  aboutCompany('loans', ({ loan }, call) => ({
    status: 'OK',
    loans: requestsOf(loan.company, call).map((request) => describeIssue(request, call.account)),
  })),
  aboutCompany('events', (request) => ({ status: 'OK', events: eventsOfLoan(request) })),

  route('GET', '/invest/media/companies/{name}', {}, ({ params }) => {
    // The number is captured as text, so 2.png reads login-slide-2.png, and other names leave it
    // undefined.
    const [, number] = /^([1-3])\.png$/.exec(params.name) ?? [];
    if (!number) {
      throw notFound();
    }
    return new Content('image/png', readFileSync(join(PICTURES, `login-slide-${number}.png`)));
  }),
];
