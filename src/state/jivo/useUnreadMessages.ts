import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useInterval } from '#/utils/useInterval';

import { getUnreadCount, jivoUnreadMessagesHandler } from './messages';

/** Milliseconds between two looks for new answers. */
const PERIOD = 10_000;

/**
 * Returns the number of unread answers from the support, and keeps it up to date. The component isn't bound to the
 * messages themselves, because it would then be drawn anew every few seconds.
 */
export function useUnreadMessages(): number {
  const dispatch = useDispatch();
  useEffect(() => void dispatch(jivoUnreadMessagesHandler.fetch()), [dispatch]);
  useInterval(() => dispatch(jivoUnreadMessagesHandler.fetchUpdate()), PERIOD);
  return useSelector(getUnreadCount);
}
