/** What the app and the local brokerage must agree on. None of it opens anything outside your own machine. */
export const localValues = {
  headCompanyGuid: 'c0a7e1d94b2f4c6e8a1b3d5f7e9c0a21',
  dalvyCompanyGuid: 'da1f7e52c8b34a9d86e0f1a2b3c4d5e6',
  merrowCompanyGuid: '3e770b19a6d24f58b7c9e0d1f2a3b4c5',
  uploadAccessKey: 'local-upload-access-key-0000000000000000',
  uploadSecretKey: 'local-upload-secret-key-0000000000000000',
  uploadBucket: 'corvel-local',
  mapKey: 'LOCAL-LOCAL-LOCAL-LOCAL-LOCAL-LOCAL',
  liveSecretKey: '0123456789',
  callTestHouseGuid: '48f559b3179c30b63e45ab1ecb98edac',
  callTestAgentAccount: '26c7c490ef12ef2ec30b3298c742e5c6',
  homeArticleCategoryGuid: 'a271c1e06f8b4a5d9c3e7b1d0f2a4c68',
} as const;
