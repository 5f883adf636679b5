import { Path, Svg } from 'react-native-svg';

export const loadSvg = () => ({ Path, Svg });
