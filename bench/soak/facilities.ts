const stored = new Map<string, string>();
const get = async (key: string) => stored.get(key) ?? null;
const set = async (key: string, text: string) => void stored.set(key, text);
const remove = async (key: string) => void stored.delete(key);
const nobodyLooks = () => undefined;

// Takes the place of every module of `src/platform` but the socket and the database. As a CommonJS module it
// need not name the facilities that texting never uses.
module.exports = {
  network: { isConnected: async () => true, onReturn: () => () => undefined },
  keyValueStore: { getItem: get, setItem: set, removeItem: remove },
  secureStore: { get, set, remove },
  device: { os: 'node', name: () => undefined, version: () => '' },
  brand: () => 'Corvel',
  openDialogs: { toasts: [], alerts: [], sheets: [] },
  keptFiles: { keep: async () => undefined },
  showInfo: nobodyLooks,
  showFail: nobodyLooks,
  showToast: nobodyLooks,
  closeQuestions: nobodyLooks,
  systemLog: { ...console, debug: nobodyLooks },
};
