import { useRef, useState } from 'react';

import { exportDocument } from '#/components/text/exportDocument/exportDocument';

import { DocumentItem } from './DocumentItem';
import { ExportPeriodReferenceModal } from './ExportPeriodReferenceModal';
import {
  buildPeriod,
  queryOf,
  type PeriodLimits,
  type PeriodQuery,
  type ReferencePeriodType,
} from './period';

type Props<Type extends ReferencePeriodType> = PeriodLimits & {
  referenceName: string;
  periodType: Type;
  /** Stands above the dates or the year in the window. */
  inputText?: string;
  /** Makes the report's address for the chosen period. */
  referenceDownloadUrlHelper: (query: PeriodQuery[Type]) => string;
};

/** A report that the investor can download after choosing its period in a window. */
export function ExportPeriodReferenceButton<Type extends ReferencePeriodType>({
  referenceName,
  periodType,
  inputText,
  referenceDownloadUrlHelper,
  ...limits
}: Props<Type>) {
  const [isOpen, setOpen] = useState(false);
  // Kept here and not in the window, whose content is removed while something covers it.
  const [{ period, latest }, setChoice] = useState(() => buildPeriod(new Date(), limits));

  // While the window slides away, its button can still be pressed. The report must not open again then.
  const isAwaited = useRef(false);

  function open() {
    // The app may have been running since yesterday, or since last year.
    setChoice(buildPeriod(new Date(), limits));
    isAwaited.current = true;
    setOpen(true);
  }

  function download() {
    if (isAwaited.current) {
      isAwaited.current = false;
      exportDocument(referenceDownloadUrlHelper(queryOf(periodType, period)));
      setOpen(false);
    }
  }

  return (
    <>
      <DocumentItem title={referenceName} didClicked={open} />
      <ExportPeriodReferenceModal
        {...limits}
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        title={referenceName}
        periodType={periodType}
        inputText={inputText}
        {...latest}
        period={period}
        onChange={(change) =>
          setChoice((now) => ({ ...now, period: { ...now.period, ...change } }))
        }
        onDownload={download}
      />
    </>
  );
}
