/**
 * Where to connect from a page. One that came over https can open no plain connection: the proxy that brought the page
 * leads to the server as well, and the server need not know of it.
 */
export function socketUrl(url: string, page: Pick<Location, 'protocol' | 'host'>): string {
  return page.protocol === 'https:' && url.startsWith('ws:') ? `wss://${page.host}` : url
}
