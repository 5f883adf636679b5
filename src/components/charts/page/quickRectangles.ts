/**
 * The library measures every rectangle before it gives it a size. The browser then arranges the whole picture anew each
 * time, which freezes a cheap phone for seconds if an investor has thousands of contracts.
 */
export function skipNeedlessMeasures() {
  const { getBBox } = SVGGraphicsElement.prototype;
  SVGRectElement.prototype.getBBox = function measure(...options) {
    return this.hasAttribute('width') ? getBBox.apply(this, options) : new DOMRect();
  };
}
