const { getDefaultConfig } = require('expo/metro-config');
const { withSharedChunks } = require('./scripts/bundling/sharedChunks');

const config = getDefaultConfig(__dirname);

// SQLite runs in the browser as WebAssembly.
config.resolver.assetExts.push('wasm');
config.resolver.blockList = [config.resolver.blockList, /[\\/]\.build[\\/]/].flat();

config.serializer.customSerializer = withSharedChunks(config.serializer.customSerializer);
config.transformer.asyncRequireModulePath = './scripts/bundling/asyncRequire.js';

// The yardstick of `npm run bench` is built by the very same tools, with another root.
if (process.env.CORVEL_BARE) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === '#/app/App' ? `${__dirname}/bench/bare/BareApp` : name, platform);
}

// Settings are compiled into the files, so files compiled with other settings must not be reused.
const settings = Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC_|CORVEL_RELEASE$)/.test(name));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;
