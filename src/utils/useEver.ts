import { useState } from 'react';

/** Whether it has ever been so since the component came. */
export function useEver(isSo: boolean): boolean {
  const [wasSo, setWasSo] = useState(isSo);
  if (isSo && !wasSo) {
    setWasSo(true);
  }
  return wasSo;
}
