/** A page with nothing but the library of charts and the data. It draws them again whenever it gets a message. */
export const buildBarePage = (library: string, options: object) => `<div id="chart"></div>
<script>${library}</script>
<script>
  const options = ${JSON.stringify(options)};
  const tell = () => parent.postMessage({ text: 'drawn' }, '*');
  const chart = new ApexCharts(document.getElementById('chart'), options);
  chart.render().then(tell);
  addEventListener('message', () => chart.updateOptions(structuredClone(options)).then(tell));
</script>`;
