const servicePort = Number(process.env.VELLORA_SERVICE_PORT)

/** What differs between installations. Released programs carry the values that were set when they were built. */
export const settings = {
  /** The name on the certificate with which installers are signed. Without one no installer is started. */
  installerSigner: process.env.VELLORA_INSTALLER_SIGNER ?? '',
  /** The chat site of the operators' AI windows, when the page names none. */
  chatAddress: process.env.VELLORA_CHAT_ADDRESS ?? 'https://chat.deepseek.com/',
  /** Of the local service, where it isn't the usual port. Each port has a world of its own. */
  servicePort: servicePort && servicePort !== 3000 ? servicePort : undefined,
}
