import type { ChartOptions } from './pageGlobals';

type GridLines = {
  lines?: { show?: boolean };
  /** Changes the vertical lines of the grid, one after the other. This setting is the app's own, not the library's. */
  _enhancer?: (line: Element, index: number, lines: Element[], options: ChartOptions) => void;
};

/** How far the labels of the x axis are moved to the right. Labels with an angle of their own stay where they are. */
function distanceOf(label: SVGTextElement, { xaxis }: ChartOptions) {
  if (typeof xaxis?.labels?.rotate === 'number') {
    return 0;
  }
  return xaxis?.type === 'datetime' ? label.getComputedTextLength() / 2 + 5 : 10;
}

/** Names each day of a time axis once. In the first days of an investor, several labels fall on the same day. */
function dropRepeatedDays(drawing: Element, { xaxis }: ChartOptions) {
  if (xaxis?.type === 'datetime') {
    const labels = [...drawing.querySelectorAll('.apexcharts-xaxis-label')];
    const texts = labels.map(({ textContent }) => textContent);
    labels.filter((_, index) => texts[index] === texts[index - 1]).forEach((one) => one.remove());
  }
}

/** Moves the labels of the x axis, but none beyond the edges of the page, where it would be cut off. */
function moveLabels(drawing: Element, options: ChartOptions) {
  const labels = [...drawing.querySelectorAll<SVGTextElement>('.apexcharts-xaxis-label')];
  const distances = labels.map((label) => {
    const { left, right } = label.getBoundingClientRect();
    const distance = Math.min(distanceOf(label, options), innerWidth - right);
    return left === right ? 0 : Math.max(distance, -left);
  });
  labels.forEach((label, index) => label.setAttribute('dx', String(distances[index])));
}

/**
 * Moves the box with the values under the finger back into the page whenever the library puts it over an edge. A box with
 * so many values that it is higher than the page becomes smaller, because its last line, the total, would be cut off.
 */
function keepTooltipInside(drawing: Element) {
  const tooltip = drawing.querySelector<HTMLElement>('.apexcharts-tooltip');
  if (!tooltip) {
    return;
  }
  const keep = (side: 'left' | 'top', room: number) => {
    const position = Number.parseFloat(tooltip.style[side]);
    const allowed = Math.max(0, Math.min(position, room));
    if (allowed !== position && !Number.isNaN(position)) {
      tooltip.style[side] = `${allowed}px`;
    }
  };
  let scale = 1;
  const shrink = () => {
    const fitting = Math.min(1, innerHeight / tooltip.offsetHeight);
    if (fitting !== scale) {
      scale = fitting;
      tooltip.style.transform = `scale(${scale})`;
    }
  };
  tooltip.style.transformOrigin = '0 0';
  new MutationObserver(() => {
    shrink();
    keep('left', innerWidth - tooltip.offsetWidth);
    keep('top', innerHeight - tooltip.offsetHeight);
  }).observe(tooltip, { attributeFilter: ['style'] });
}

/** Changes what the library's options can't. It has to be done again after each drawing. */
export function adjustDrawing(drawing: Element, options: ChartOptions) {
  const { _enhancer: change, lines }: GridLines = options.grid?.xaxis ?? {};
  if (change && lines?.show) {
    const drawn = [...drawing.querySelectorAll('.apexcharts-gridlines-vertical line')];
    drawn.forEach((line, index) => change(line, index, drawn, options));
  }
  dropRepeatedDays(drawing, options);
  moveLabels(drawing, options);
  keepTooltipInside(drawing);
}
