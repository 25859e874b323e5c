/** The file that the user picks, or takes with the camera; undefined after a cancel, where the browser tells. */
export function chooseFile(accept: string, withCamera = false): Promise<File | undefined> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept, ...(withCamera && { capture: 'environment' }) })
  return new Promise(resolve => {
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    input.click()
  })
}
