/**
 * Texts for the profile: picture, email address and user name. The limit of 2 MB stands both in
 * the advice and in the error, so a new limit means changing both. The user name is explained as
 * the first part of the address.
 */
export const profilePanel = {
  pageTitle: 'Profile',
  pageDesc: 'Your picture and the address you sign in with.',
  cardIdentity: 'Identity',
  avatarHelp: 'Only you see it, in the bar at the top and here.',
  avatarUploadBtn: 'Upload photo',
  avatarUploading: 'Uploading…',
  avatarRemoveBtn: 'Remove',
  avatarRecommend: 'JPG, PNG or WebP, up to 2 MB. A square picture looks best.',
  avatarErrTooLarge: 'File is larger than 2MB. Choose a smaller image.',
  emailHelp: 'You sign in with this address, and messages about your account go there. It cannot be changed here.',
  usernameHelp: 'The first part of your email address.',
};
