import { StyleSheet } from 'react-native';

export const styles = StyleSheet.create({
  forgotten: { alignSelf: 'flex-end', marginHorizontal: 5, marginBottom: 20 },

  newPassword: { flexGrow: 1, paddingHorizontal: 20 },
  // The picture takes the height that the form leaves free, but on a small phone it stays high enough to be seen.
  pictureBox: {
    flexGrow: 2.6,
    minHeight: 120,
    width: '90%',
    marginVertical: 35,
    alignSelf: 'center',
  },
  picture: { position: 'absolute', width: '100%', height: '100%', resizeMode: 'contain' },
  newPasswordForm: { flexGrow: 1 },
  question: { gap: 8 },
  goOn: { marginVertical: 10 },
});
