import { ref } from 'vue'

/** The side menu lies over every page; a page only offers the button that opens it. */
export const menuOpen = ref(false)
