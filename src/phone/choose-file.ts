/** The file that the user picks, or takes with the camera; undefined after a cancel, where the browser tells. */
export function chooseFile(accept: string, withCamera = false): Promise<File | undefined> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, hidden: true, ...(withCamera && { capture: 'environment' }) })
  // Safari forgets a field outside of the page while people still choose, and with it the file.
  document.body.append(input)
  return new Promise<File | undefined>(resolve => {
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    input.click()
  }).finally(() => input.remove())
}
