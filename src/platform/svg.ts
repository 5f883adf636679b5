type Package = typeof import('react-native-svg');
type Elements = Pick<Package, 'Path' | 'Svg'>;

/**
 * Loads the elements that all pictures are made of when the first one is drawn. The package's index would bring some
 * eighty modules more, with filters and parsers.
 */
export const loadSvg = (): Elements => ({
  Path: require('react-native-svg/src/elements/Path').default,
  Svg: require('react-native-svg/src/elements/Svg').default,
});
