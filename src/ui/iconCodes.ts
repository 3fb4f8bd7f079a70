export { fillGlyphMap } from '@ant-design/icons-react-native/es/fill';
export { outlineGlyphMap } from '@ant-design/icons-react-native/es/outline';
