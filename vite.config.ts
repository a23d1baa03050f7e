import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { demoServices } from './demo/vitePlugin.ts'
import app from './package.json' with { type: 'json' }
import { compressedFiles } from './plugins/compressedFiles.ts'
import { formFieldsLater } from './plugins/formFieldsLater.ts'
import { headStart } from './plugins/headStart.ts'
import { installedApp } from './plugins/installedApp.ts'
import { messageTables } from './plugins/messageTables.ts'
import { operatorSettings } from './plugins/operatorSettings.ts'
import { pagesByFolder } from './plugins/pagesByFolder.ts'
import { webPages } from './plugins/webPages.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  base: '/customer/',
  resolve: {
    alias: [
      { find: '@', replacement: here('./src') },
      { find: '#demo', replacement: here('./demo') },
      // Leaflet's build for bundlers: the app gets only those parts that it uses.
      { find: /^leaflet$/, replacement: 'leaflet/dist/leaflet-src.esm.js' },
      // Pinia's build for browsers: the one for bundlers also brings parts of its inspector, which the app never runs.
      { find: /^pinia$/, replacement: here('./node_modules/pinia/dist/pinia.esm-browser.prod.js') },
    ],
  },
  define: { __APP_VERSION__: JSON.stringify(app.version), __VUE_OPTIONS_API__: 'false' },
  build: {
    // The oldest browsers that the app is for. `npm run phones` finds what they don't support.
    target: ['chrome111', 'safari16.4'],
    manifest: true,
    // Browsers that can't preload modules preload the same files as scripts.
    modulePreload: { polyfill: false },
    rolldownOptions: {
      // It would warn on slow machines that plugins take time.
      checks: { bundlerTimings: false },
      // An `index.ts` only gathers exports, so those that a page doesn't use are left out.
      treeshake: { moduleSideEffects: (id) => !/src\/\w+\/\w+\/index\.ts$/.test(id) },
      output: {
        // The start lists all files of the pages at hand, so their names are short.
        chunkFileNames: 'assets/[hash].js',
        assetFileNames: 'assets/[hash][extname]',
        codeSplitting: {
          groups: [
            // The app starts with a single script, because each further one takes longer on a slow network. Home is in it,
            // as nearly every page needs most of home's code.
            { name: 'start', test: /index\.html|\/HomePage\.vue/ },
            // What many pages share comes as one file, and what they show of restaurants as another.
            { name: 'shared', test: /src.(components|app|locale)|\?fields$/, minShareCount: 3 },
            { name: 'restaurant', test: /src.restaurant/, minShareCount: 4 },
          ],
        },
      },
    },
  },
  plugins: [
    vue(),
    formFieldsLater(),
    operatorSettings(),
    messageTables(here('./src/locale/messages')),
    pagesByFolder({ atHand: ['HomePage', 'StorefrontPage', 'MallTabPage', 'OrdersPage', 'MePage'] }),
    headStart(here('./src/headStart.ts')),
    webPages(),
    installedApp(here('./src/serviceWorker.js')),
    compressedFiles(),
    demoServices(),
  ],
})
