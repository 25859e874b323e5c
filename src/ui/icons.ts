import {
  roundArrowDropDown,
  roundCancel,
  roundChevronLeft,
  roundChevronRight,
  roundError,
  roundExpandMore,
} from '@quasar/extras/material-icons-round'
import names from 'quasar/icon-set/material-icons'

/** The icons of the Quasar components that the app uses: those of all others would slow down every start. */
export const icons = {
  ...names,
  arrow: { ...names.arrow, dropdown: roundArrowDropDown },
  datetime: { ...names.datetime, arrowLeft: roundChevronLeft, arrowRight: roundChevronRight },
  expansionItem: { icon: roundExpandMore, denseIcon: roundExpandMore },
  field: { clear: roundCancel, error: roundError },
}
