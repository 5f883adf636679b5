import { registerRootComponent } from 'expo';
import { useState } from 'react';
import { Pressable, Text } from 'react-native';

/** The smallest app with these packages, which the real one is compared to. */
function EmptyApp() {
  const [touched, setTouched] = useState(false);
  return (
    <Pressable style={{ flex: 1 }} onPress={() => setTouched(true)} testID="empty-app">
      <Text>{touched ? 'Touched' : 'Untouched'}</Text>
    </Pressable>
  );
}

registerRootComponent(EmptyApp);
