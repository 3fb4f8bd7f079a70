/**
 * Recalculates the mortgage form at the start and on every input. `show` reads the fields, stops
 * at the first broken rule with its message, and otherwise adds up a commercial and a fund loan.
 * Both are worked out by `annuity` or `declining`, which return the same three figures, so `show`
 * can sum them by name.
 */
const WAN = 10_000;
const form = document.forms[0];

form.addEventListener('input', show);
form.addEventListener('submit', (event) => event.preventDefault());
show();

function show() {
  const { price, share, years, rate, fund, fundRate, method } = form.elements;
  const total = figureOf(price) * WAN;
  // A price of 100 and a share of 30 give a total of 1,000,000 and a loan of 700,000 yuan.
  const loan = total * (1 - share.value / 100);
  const fromFund = figureOf(fund) * WAN;
  const isDeclining = method.value === 'declining';
  const caption = isDeclining ? '首月月供(元)' : '每月月供(元)';

  // Each rule states what must hold, so NaN fails it. The 0.01 allows for rounding when the fund
  // covers the whole loan.
  const problem = [
    [total > 0, '请输入房屋总价'],
    [figureOf(rate) <= 36 && figureOf(fundRate) <= 36, '请输入 0 到 36 之间的年利率'],
    [fromFund <= loan + 0.01, '公积金贷款须在 0 和贷款总额之间'],
  ].find(([holds]) => !holds)?.[1];
  if (problem) return write({ caption, note: problem, monthly: '--', down: '--', loan: '--', interest: '--' });

  const months = years.value * 12;
  const repay = isDeclining ? declining : annuity;
  // Dividing by 1200 turns a yearly percentage into a monthly fraction: 3.6 becomes 0.003.
  const loans = [
    repay(loan - fromFund, figureOf(rate) / 1200, months),
    repay(fromFund, figureOf(fundRate) / 1200, months),
  ];
  const both = (name) => loans[0][name] + loans[1][name];
  write({
    caption,
    monthly: rounded(both('first')),
    note: isDeclining ? `每月递减 ${rounded(both('decrease'))} 元，共 ${months} 期` : `每月相同，共 ${months} 期`,
    down: rounded((total - loan) / WAN),
    loan: rounded(loan / WAN),
    interest: rounded(both('interest') / WAN),
  });
}

/** The same payment every month. */
function annuity(loan, monthlyRate, months) {
  // Without interest the formula would divide 0 by 0, so the debt is simply split over the months.
  const first = monthlyRate ? (loan * monthlyRate) / (1 - (1 + monthlyRate) ** -months) : loan / months;
  return { first, decrease: 0, interest: Math.max(first * months - loan, 0) };
}

/** The same part of the debt every month, and the interest on what is left. */
function declining(loan, monthlyRate, months) {
  // For 1200 over 12 months at 1% a month, the interest runs 12, 11, down to 1, which makes 78.
  const part = loan / months;
  return {
    first: part + loan * monthlyRate,
    decrease: part * monthlyRate,
    interest: (loan * monthlyRate * (months + 1)) / 2,
  };
}

/** An empty field counts as 0; anything but digits fails every comparison. */
function figureOf({ value }) {
  return /^\d*\.?\d*$/.test(value) ? Number(value) : Number.NaN;
}

function rounded(amount) {
  return amount.toLocaleString('zh-CN', { maximumFractionDigits: 2 });
}

function write(texts) {
  for (const [name, text] of Object.entries(texts)) form.elements[name].value = text;
}
