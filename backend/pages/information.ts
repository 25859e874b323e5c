import { Hono } from 'hono'
import { html } from 'hono/html'
import { appData } from '../data/app-data'
import { page } from './page'
import { pdf } from './pdf'

const titleOf = (code: string) =>
  appData.Masters.ProductMaster.find(product => product.code === code)?.title ?? 'Our cover'

/** Films and brochures of the products, the pictures of a map, and other services' web pages. */
export function informationPages() {
  const app = new Hono()
  // There are no films here: an animated page stands in for them.
  app.get('/films/:product', c =>
    c.html(html`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<title>Film</title>
<style>
  body { display: grid; place-items: center; height: 100vh; margin: 0; overflow: hidden; background: #752127;
    color: #fff; font: 600 6vw system-ui, sans-serif }
  p { animation: pass 6s infinite alternate ease-in-out }
  @keyframes pass { from { transform: translateX(-12vw) } to { transform: translateX(12vw) } }
</style>
<p>${titleOf(c.req.param('product'))}</p>
</html>`),
  )
  app.get('/brochures/:product', c => {
    const title = titleOf(c.req.param('product'))
    const file = pdf(title, [
      { text: title, size: 20, bold: true },
      { text: 'Ask your agent for a quote that fits your family.', gap: 12 },
      { text: 'The policy document states the exact benefits, limits and conditions.' },
    ])
    return c.body(new Uint8Array(file), 200, { 'Content-Type': 'application/pdf' })
  })
  app.get('/map/:z/:x/:file', c => {
    const { z, x, file } = c.req.param()
    const label = `${Number(z)} / ${Number(x)} / ${Number.parseInt(file, 10)}`
    return c.body(
      `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" font-family="sans-serif" font-size="12">
<rect width="256" height="256" fill="#f4efe6"/><path d="M0 90h256M170 0v256" stroke="#fff" stroke-width="14"/>
<path d="M0 200L256 150" stroke="#cfe3ee" stroke-width="20"/><path d="M0 0h256v256" fill="none" stroke="#ddd"/>
<text x="8" y="20" fill="#888">${label}</text></svg>`,
      200,
      { 'Content-Type': 'image/svg+xml' },
    )
  })
  app.get('/ABHAProcess/web/', c => c.html(page('Health account', 'Here a customer opens a health account.')))
  app.get('/partner/two-wheelers', c => c.html(page('Two-wheelers', 'Here a partner sells cover for bikes.')))
  return app
}
