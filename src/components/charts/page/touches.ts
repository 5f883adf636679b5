/**
 * Shows the value under a finger as soon as it touches the chart. The library is made for a mouse: it waits for the
 * finger to move, and leaves the value there when the finger goes on to scroll the screen.
 */
export function readTouches(chart: HTMLElement) {
  const repeatAs = (type: string) => (event: TouchEvent) => {
    const { touches, changedTouches, target } = event;
    // This is no `TouchEvent`, because iPhones and Android want different lists for its constructor.
    target?.dispatchEvent(
      Object.assign(new Event(type, { bubbles: true }), { touches, changedTouches }),
    );
  };
  chart.addEventListener('touchstart', repeatAs('touchmove'));
  chart.addEventListener('touchcancel', repeatAs('touchend'));

  // After a tap, browsers send the events of a mouse. In a donut, the last of them would keep the value from showing.
  const ignoreInDonut = (event: MouseEvent) => {
    if ((event.target as Element).closest('.apexcharts-pie')) {
      event.stopPropagation();
    }
  };
  chart.addEventListener('mouseup', ignoreInDonut, true);
}
