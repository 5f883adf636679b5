import type { UnknownAction } from 'redux';

import { DebounceRejectError } from '#/api/client/withDebounce';
import { ChartSize, dayNumber, daysSince, type DateSeriesPoint } from '#/utils/dateSeries';

import { createType } from '../store/createType';
import { call, change, put, select, take } from '../store/effects';
import { onEvery } from '../store/listeners';
import { selectRecord } from '../store/objectHandler';
import { simpleSagaHandler } from '../store/simpleSagaHandler';
import type { Selector, Step, StoreState } from '../store/types';

import { type ApiFunction } from './apiErrors';
import { asUnasked } from './fetchMarks';
import { CLEAR_FETCH_STATE } from './globalFetchState';
import { simpleApiHandler, type ApiResourceState, type Envelope } from './simpleApiHandler';

type Points = readonly DateSeriesPoint[];

type ChartState = ApiResourceState<Points | null> & {
  /** The period in days that the investor has chosen. Missing after a global reset, until a chart sets it again. */
  size?: number;
  /** The period that `data` were requested for. It differs from `size` until the new data have come. */
  dataSize?: number;
  /** What `getBasis` returned when the latest request began. */
  basis?: unknown;
  /** What it returned when `data` were requested. */
  dataBasis?: unknown;
  last?: { data: Points | null; dataSize?: number };
};

export type ChartApi<Answer> = ApiFunction<[size?: number], Answer>;

type ChartOptions<Answer> = {
  /** Returns the points of an answer; `answer.data` if left out. */
  selectResult?: (answer: Answer) => Points | null;
  /**
   * Selects what the points have to agree with, such as the balance that stands above them. Once that differs from what it
   * was when they were requested, the chart requests them again: at once if it is open, else when it is shown next.
   */
  getBasis?: Selector<unknown>;
};

/** A point without a readable date has no place in a chart, and so doesn't count in its sums either. */
const isDated = ({ date }: Partial<DateSeriesPoint>) => !Number.isNaN(dayNumber(date ?? ''));

/**
 * Makes a resource with the points of a chart. They are requested for a period of `size` days, and `updateOptions`
 * chooses another one. The old points stay, together with their own period, until the new ones have come.
 */
export function simpleChartApiHandler<Answer extends Envelope, Name extends string = string>(
  prefix: string,
  name: Name,
  api: ChartApi<Answer>,
  {
    selectResult = (answer) => (answer as { data?: Points }).data ?? null,
    getBasis = () => undefined,
  }: ChartOptions<Answer> = {},
) {
  const UPDATE_CHART_OPTIONS = createType(prefix, `UPDATE_CHART_OPTIONS_${name.toUpperCase()}`);
  const updateOptions = (size: number) => ({ type: UPDATE_CHART_OPTIONS, size });

  const getRecord = selectRecord<ChartState>(prefix, name);
  const getSize = (state: StoreState) => getRecord(state)?.size;

  /** Ends a request as if a newer one had replaced it, unless its period is still the chosen one. */
  function* expectPeriod(size: number | undefined): Step {
    if ((yield* select(getSize)) !== size) {
      throw new DebounceRejectError('Another period has been chosen.');
    }
  }

  const noteBasis = () =>
    change((state) => {
      const basis = getBasis(state);
      return basis === getRecord(state)?.basis ? undefined : handler.update({ basis } as object);
    });

  function* request(): Step<Answer | undefined> {
    const size = yield* select(getSize);
    yield* noteBasis();
    try {
      const answer = yield* call(api, size);
      yield* expectPeriod(size);
      return answer;
    } catch (error) {
      yield* expectPeriod(size);
      throw error;
    }
  }

  const handler = simpleApiHandler<Answer, Points | null, null, Name>(prefix, name, request, {
    selectResult: (answer) => selectResult(answer)?.filter(isDated) ?? null,
  });
  const UPDATE = handler.update().type;

  function reducer(record: ChartState | undefined, action: UnknownAction): ChartState {
    if (record === undefined) {
      return { ...handler.reducer(undefined, action), size: ChartSize.Year };
    }
    const next: ChartState = handler.reducer(record, action);
    // A new `last` is always made of the data that the record has had so far.
    if (next.last && next.last !== record.last) {
      next.last = { ...next.last, dataSize: record.dataSize };
    }
    const isAnswered =
      action.type === UPDATE && (action.value as Partial<ChartState> | undefined)?.ready;
    if (!isAnswered) {
      return next;
    }
    return {
      ...next,
      // Answers for any other period have been dropped, so this one is for the chosen period.
      dataSize: next.isRefused ? undefined : next.size,
      // While a later request is running, `basis` belongs to that one.
      dataBasis: next.fetching ? undefined : next.basis,
    };
  }

  /** Whether the basis has changed since the points were requested. One that is unknown now says nothing. */
  function isOutdated(state: StoreState) {
    const { fetching, basis, dataBasis } = getRecord(state) ?? {};
    const current = getBasis(state);
    return current !== undefined && current !== (fetching ? basis : dataBasis);
  }

  /**
   * Requests the points of a period, unless they are there or being requested, and still agree with the basis. If there
   * were none, they are requested at each visit, because a new investor soon has some.
   */
  function* changeSize({ size }: ReturnType<typeof updateOptions>): Step {
    let isShown = false;
    const isChanged = yield* change((state) => {
      const { size: chosen, data, dataSize, ready, fetching, last } = getRecord(state) ?? {};
      // After a global reset, `last` is what the investor sees. Without any points, `fetch` is what loads them.
      const held = ready ? { dataSize } : last;
      isShown = held?.dataSize === size;
      const isEmpty = ready && data?.length === 0;
      const isMissing = held && !fetching && (held.dataSize !== size || isEmpty);
      const isOld = (held || fetching) && isOutdated(state);
      return chosen !== size || isMissing || isOld ? handler.update({ size } as object) : undefined;
    });
    if (isChanged) {
      yield* put(isShown ? asUnasked(handler.fetchUpdate()) : handler.fetchUpdate());
    }
  }

  return {
    ...handler,
    updateOptions,
    size: getSize,
    basis: getBasis,
    dataSize: (state: StoreState) => getRecord(state)?.dataSize,
    reducer,
    reducerInfo: { [name]: reducer } as Record<Name, typeof reducer>,
    effects: [...handler.effects, onEvery(UPDATE_CHART_OPTIONS, changeSize)],
  };
}

export type ChartApiHandler = Pick<
  ReturnType<typeof simpleChartApiHandler>,
  | 'FETCH_DONE'
  | 'FETCH_ERROR'
  | 'fetch'
  | 'fetchUpdate'
  | 'updateOptions'
  | 'selector'
  | 'size'
  | 'basis'
  | 'dataSize'
  | 'isFetching'
  | 'isAwaited'
  | 'isError'
  | 'isLost'
  | 'state'
  | 'showLast'
  | 'isLoaded'
>;

const takeOutcome = ({ FETCH_DONE, FETCH_ERROR }: ChartApiHandler) =>
  take(({ type }) => [FETCH_DONE, FETCH_ERROR, CLEAR_FETCH_STATE].includes(type));

/**
 * Requests the points of a chart whose line is compared with the line of a leading chart. Both should begin on the same
 * day, so this waits for the leading chart's points of the same period. `request` gets the number of days since the
 * first of them; undefined if there are none. Without an answer for the leading chart there is none here.
 */
export function* alignWithChart<Answer>(
  leading: ChartApiHandler,
  size: number = ChartSize.All,
  request: (days: number | undefined) => Promise<Answer>,
): Step<Answer | undefined> {
  const isOther = (yield* select(leading.size)) !== size;
  const isRefused = (yield* select(leading.isError)) && !(yield* select(leading.isLost));
  // A refused chart would be refused again each time the app repeats the request for this one.
  if (isOther || !(isRefused || (yield* select(leading.isAwaited)))) {
    yield* put(isOther ? leading.updateOptions(size) : asUnasked(leading.fetch()));
  }
  while (yield* select(leading.isAwaited)) {
    const { type } = yield* takeOutcome(leading);
    if (type === CLEAR_FETCH_STATE || (yield* select(leading.size)) !== size) {
      throw new DebounceRejectError('The chart is being requested anew.');
    }
  }
  if ((yield* select(leading.dataSize)) !== size) {
    return undefined;
  }
  const [first] = (yield* select(leading.selector)) ?? [];
  return yield* call(request, first && Math.max(daysSince(first.date) || 0, 0));
}

/** Makes an action that loads several charts again, the leading one first. */
export function chartsRefreshHandler(prefix: string, handlers: readonly ChartApiHandler[]) {
  const handler = simpleSagaHandler(prefix, 'indices_fetch_update', function* (): Step {
    for (const { fetchUpdate } of handlers) {
      yield* put(fetchUpdate());
    }
  });
  return {
    ...handler,
    /** True while any of the charts is being loaded. */
    isFetching: (state: StoreState) => handlers.some(({ isFetching }) => isFetching(state)),
  };
}
