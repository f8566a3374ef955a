const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');

// A module runs when it is first used, and not at the start of the app: all but those that prepare it for the others.
config.transformer.getTransformOptions = async () => ({
  transform: {
    experimentalImportSupport: false,
    inlineRequires: true,
    nonInlinedRequires: ['expo', 'react', 'react/jsx-runtime', 'react-native'],
  },
});

// A browser keeps the focused field in sight by itself, and this package would bring a third of all code that it loads.
const BROWSER_KEYBOARD = join(__dirname, 'App/ui/components/browserKeyboard.tsx');
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && name === 'react-native-keyboard-controller'
    ? { type: 'sourceFile', filePath: BROWSER_KEYBOARD }
    : context.resolveRequest(context, name, platform);

module.exports = config;
