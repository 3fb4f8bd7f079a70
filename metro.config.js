const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { withSharedChunks } = require('./scripts/bundling/sharedChunks');

const config = getDefaultConfig(__dirname);

// SQLite runs in the browser as WebAssembly.
config.resolver.assetExts.push('wasm');
config.resolver.blockList = [config.resolver.blockList, /[\\/]\.build[\\/]/].flat();

config.serializer.customSerializer = withSharedChunks(config.serializer.customSerializer);
config.transformer.asyncRequireModulePath = './scripts/bundling/asyncRequire.js';

// The yardstick of `npm run bench` is built by the very same tools, with another root.
const bareRoot = process.env.CORVEL_BARE && join(__dirname, 'bench/bare/BareApp');
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, (name === '#/app/App' && bareRoot) || name, platform);

// All checkouts of a machine share one cache. The settings are compiled into the files, and so is the full path of a
// 'use dom' component: what was compiled with other settings or in another folder must not be reused.
const settings = Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC_|CORVEL_RELEASE$)/.test(name));
config.cacheVersion = JSON.stringify([__dirname, settings.sort()]);

module.exports = config;
