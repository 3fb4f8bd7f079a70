/*
 * Builds the mortgage calculator as a form with starting values but empty results. The `mortgage`
 * script in the browser does the arithmetic and finds fields and outputs by their names, so a name
 * changed here must change there too. The small functions inside write one kind of control each.
 */
import { html, type Page } from '../html';

export function mortgagePage(): Page {
  const figure = (label: string, name: string, value: number, unit: string) =>
    html`<label>${label}<input name="${name}" value="${value}" inputmode="decimal" maxlength="7" autocomplete="off">${unit}</label>`;
  // `chosen` must be among `values`; otherwise no option is marked and the browser picks the
  // first.
  const choice = (label: string, name: string, values: number[], chosen: number, unit: string) =>
    html`<label>${label}<select name="${name}">
      ${values.map((value) => html`<option value="${value}" ${value === chosen && 'selected'}>${value}${unit}</option>`)}
    </select></label>`;
  // Both buttons share the name `method`, so one excludes the other and the script reads a single
  // value.
  const method = (label: string, value: string, isChosen = false) =>
    html`<label><input type="radio" name="method" value="${value}" ${isChosen && 'checked'}>${label}</label>`;
  // An output belongs to the form's elements, which lets the script fill it by name.
  const result = (label: string, name: string) =>
    html`<div><output name="${name}"></output><small>${label}</small></div>`;

  return {
    title: '房贷计算',
    script: 'mortgage',
    body: html`<form class="prose calculator">
      <h1>房贷计算</h1>
      <section class="result">
        <output name="caption"></output>
        <output name="monthly" aria-label="月供"></output>
        <output name="note"></output>
        <div class="totals">${result('首付(万)', 'down')}${result('贷款(万)', 'loan')}${result('利息(万)', 'interest')}</div>
      </section>
      <div class="methods">${method('等额本息', 'annuity', true)}${method('等额本金', 'declining')}</div>
      ${figure('房屋总价', 'price', 100, '万')}
      ${choice('首付比例', 'share', [15, 20, 30, 40, 50, 60, 70], 30, '%')}
      ${choice('贷款年限', 'years', [5, 10, 15, 20, 25, 30], 30, '年')}
      ${figure('商贷年利率', 'rate', 3.1, '%')}
      ${figure('其中公积金贷款', 'fund', 0, '万')}
      ${figure('公积金年利率', 'fundRate', 2.6, '%')}
      <p class="signed">结果仅供参考，以银行审批为准</p>
    </form>`,
  };
}
