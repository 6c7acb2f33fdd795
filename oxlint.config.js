/** The client's folders in their order: each may import those before it, and of those after it only what they announce. */
const order = ['engine', 'framework', 'net', 'ui', 'effects', 'inventory', 'account', 'hall', 'battle', 'cards', 'shop', 'missions', 'stages', 'board', 'lobby']
const features = order.slice(order.indexOf('effects') + 1)
/** Colours and shapes come from where the pictures are made. */
const readArt = ['ui', 'effects']

// Only the kit is also imported as a whole.
const inside = (folders) => folders.flatMap((folder) => (folder === 'ui' ? ['**/ui', '**/ui/**'] : [`**/${folder}/**`]))

/** Keeps `files` from importing what lies in `folders`, but for what `except` names. */
const limit = (files, folders, message, except = []) => ({
  files: [`${files}/**`],
  rules: { 'no-restricted-imports': ['error', { patterns: [{ group: [...inside(folders), ...except.map((name) => `!${name}`)], message }] }] },
})

const limits = [
  limit('protocol', ['common', 'src', 'server', 'art'], 'Both sides speak the protocol: it knows neither.'),
  limit('common', ['src', 'server', 'art'], 'Both sides read this: it knows neither.'),
  limit('art', ['src', 'server'], 'Pictures are made of tables and drawings alone.'),
  limit('server', ['src', 'art'], 'What server and client both need lies in common/.'),
  limit('src/engine', [...order.slice(1), 'render', 'app', 'common', 'protocol', 'server', 'art'], 'The engine imports nothing of ours.'),
  limit('src/render', [...order.slice(1), 'app', 'common', 'protocol', 'server'], 'Drawing reads the engine and the format of the pictures only.'),
  ...order.slice(1).map((folder, index) => limit(
    `src/${folder}`,
    [...order.slice(index + 2), 'render', 'app', 'server', ...(readArt.includes(folder) ? [] : ['art'])],
    'This folder stands below the one it imports: see the order in docs/architecture.md.',
    ['**/common/**', ...(features.includes(folder) ? ['**/*Notification'] : [])],
  )),
]

export default {
  plugins: ['typescript', 'unicorn', 'oxc', 'import'],
  categories: { correctness: 'error', suspicious: 'warn' },
  rules: {
    'typescript/no-explicit-any': 'error',
    'unicorn/no-useless-spread': 'off',
    'no-shadow': 'off',
    'import/no-unassigned-import': 'off',
    'unicorn/no-array-sort': 'off',
    'unicorn/no-array-reverse': 'off',
    'no-underscore-dangle': 'off',
    'unicorn/consistent-function-scoping': 'off',
    'typescript/no-extraneous-class': 'off',
  },
  // What systems and editors put beside our files, such as `._Mail.tsx`.
  ignorePatterns: ['**/.*'],
  overrides: limits,
}
