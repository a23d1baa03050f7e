import { VitePWA } from 'vite-plugin-pwa'
import { readBuild } from './builtFiles.ts'
import { isPagesOfFolder } from './pagesByFolder.ts'

/**
 * Lets a phone put the app on its home screen and keep it, so that it starts without network: its start, its texts and
 * the pages at hand from the first visit on, every other page once it was opened, and the latest pictures.
 */
export const installedApp = (folder: string) =>
  VitePWA({
    // A new version waits until the app asks for it.
    registerType: 'prompt',
    injectRegister: false,
    includeManifestIcons: false,
    manifest: {
      name: 'Vorlo',
      short_name: 'Vorlo',
      description: '寻找好吃的中餐，就用Vorlo',
      lang: 'zh-CN',
      id: '/customer/',
      start_url: '/customer/',
      scope: '/customer/',
      display: 'standalone',
      orientation: 'portrait',
      theme_color: '#ffc233',
      background_color: '#f6f5f2',
      icons: [
        { src: 'icon-192.png', sizes: '192x192', type: 'image/png' },
        { src: 'icon-512.png', sizes: '512x512', type: 'image/png' },
        { src: 'icon-maskable.png', sizes: '512x512', type: 'image/png', purpose: 'maskable' },
      ],
    },
    workbox: {
      globPatterns: ['**/*.{js,css,html,svg,png,webp,woff2}'],
      // Web pages for those who don't have the app, and what the phone itself takes for its home screen.
      globIgnores: ['static/**', '*icon-*.png'],
      manifestTransforms: [
        (entries) => {
          const { filesOf, started } = readBuild(folder)
          const first = filesOf(started, (module) => !isPagesOfFolder(module))
          return { manifest: entries.filter(({ url }) => !url.startsWith('assets/') || first.has(url)) }
        },
      ],
      // From the first visit on, not only from the next start.
      clientsClaim: true,
      // The app is one document. Whatever else is opened under its address belongs to the services.
      runtimeCaching: [
        {
          urlPattern: /\/customer\/assets\//,
          handler: 'CacheFirst',
          options: { cacheName: 'pages', expiration: { maxEntries: 300, purgeOnQuotaError: true } },
        },
        {
          // What users have sent would outlive their sign-out.
          urlPattern: ({ request, url }) => request.destination === 'image' && !/avatar|upload/.test(url.pathname),
          handler: 'StaleWhileRevalidate',
          options: {
            cacheName: 'pictures',
            cacheableResponse: { statuses: [200] },
            expiration: { maxEntries: 300, purgeOnQuotaError: true },
          },
        },
      ],
      navigateFallbackAllowlist: [/^\/customer\/(index\.html)?(\?|$)/],
    },
  })
