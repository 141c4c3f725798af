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
 * Has the app trust the authorities that the phone's user trusts, such as a company's own. Without rules it knows only
 * those that came with the system.
 */
module.exports = (config) => withRules(config, 'networkSecurityConfig', 'network_security_config', RULES);
