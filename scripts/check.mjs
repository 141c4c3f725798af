// What can be told in less than a minute: types, lint, and the tests of what has changed since the last commit on main.
