const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// SQLite runs in the browser as WebAssembly.
config.resolver.assetExts.push('wasm');
config.resolver.blockList = [config.resolver.blockList, /[\\/]\.build[\\/]/].flat();

// Settings are compiled into the files, so files compiled with other settings must not be reused.
const settings = Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC_|CORVEL_RELEASE$)/.test(name));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;
