import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Returns the function that closes the screen around a slide show, unless that isn't in front any more. */
export function useClose() {
  const screen = useContext(NavigationContext);
  return () => {
    // A quick second touch comes while this screen is already closing. It must not close the next screen as well.
    if (screen?.isFocused() && screen.canGoBack()) {
      screen.goBack();
    }
  };
}
