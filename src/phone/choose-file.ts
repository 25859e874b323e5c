/** The file that the user picks; undefined after a cancel. */
export function chooseFile(accept: string, capture?: 'environment'): Promise<File | undefined> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept })
  if (capture) input.capture = capture
  return new Promise(resolve => {
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    input.click()
  })
}
