import { apiGeTaxDeclarationArchive, apiGetDocs } from '#/api/fundsDocuments';

import {
  addToastError,
  addToastSuccess,
  assembleDuck,
  modalHandler,
  put,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
} from '../framework';

export const PREFIX = 'docs';

/** The documents that the platform has for the investor. */
export const docsHandler = simpleApiHandler(PREFIX, 'docs', apiGetDocs, {
  selectResult: ({ docs }) => docs,
});

/** Orders an archive of all contracts, which comes by e-mail. */
export const docsTaxDeclarationArchiveFormHandler = simpleFormHandler(
  PREFIX,
  'account_state',
  apiGeTaxDeclarationArchive,
  {
    *onSuccess(): Step {
      const text =
        'Архив с договорами формируется. Он будет направлен на вашу почту, указанную в контактах аккаунта.';
      yield* put(addToastSuccess(text));
    },
    *onFormError(error): Step {
      yield* put(addToastError(error || 'Ошибка при запросе договоров купли-продажи'));
    },
  },
);

export const docsModalHandler = modalHandler(PREFIX, 'docs_modal');

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  docsHandler,
  docsTaxDeclarationArchiveFormHandler,
  docsModalHandler,
]);
