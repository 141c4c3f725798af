const withRules = require('./with-rules');

const RULES = `<network-security-config>
  <!-- A server on the user's own network may have no certificate. -->
  <base-config cleartextTrafficPermitted="true">
    <trust-anchors>
      <certificates src="system" />
      <certificates src="user" />
    </trust-anchors>
  </base-config>
</network-security-config>
`;

/**
 * Makes the app trust the certificate authorities that the user has added to the phone, such as that of a company. By default
 * an app only trusts those that came with the system.
 */
module.exports = (config) => withRules(config, 'networkSecurityConfig', 'network_security_config', RULES);
