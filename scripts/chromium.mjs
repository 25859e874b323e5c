import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

/** Path of the machine's Chromium: the setting CHROMIUM, else what PATH has. */
export function chromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const places = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap(folder => names.map(name => join(folder, name)))
  return places.find(isProgram)
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** Installs Debian's own package, if the user may do that. If package lists cannot be updated, the old ones may do. */
function install() {
  const apt = `${process.getuid?.() === 0 ? '' : 'sudo -n '}apt-get -qq`
  execFileSync('sh', ['-c', `${apt} update; ${apt} install -y --no-install-recommends chromium`], {
    stdio: 'ignore',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })
  if (!chromium()) throw new Error('There is still no Chromium.')
}

if (process.argv[1] === fileURLToPath(import.meta.url) && !chromium()) {
  try {
    console.log('Installing Chromium for the browser tests.')
    install()
  } catch {
    console.error('The browser tests need Chromium: install it, or name its path in the setting CHROMIUM.')
    process.exit(1)
  }
}
