/** The colours of the faster-payments system's logo, which are the same in every theme. */
export const SBP_COLORS = {
  green: '#62B22F',
  purple: '#974995',
  orange: '#EE7024',
  yellow: '#FBB61B',
  violet: '#5A58A3',
  blue: '#2188CB',
  crimson: '#DA0954',
  darkGreen: '#037F37',
};
