// Turns `/h5/#/mortgageCalculator` into `/h5/mortgageCalculator`; an empty hash leads to
// `dynamicLaw`.
location.replace(`/h5/${location.hash.replace(/^#\/*/, '') || 'dynamicLaw'}`);
