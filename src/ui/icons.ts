import {
  roundArrowDropDown,
  roundCancel,
  roundChevronLeft,
  roundChevronRight,
  roundError,
  roundExpandMore,
} from '@quasar/extras/material-icons-round'
import names from 'quasar/icon-set/material-icons'

/** Quasar's parts draw these; the icons of all its other parts would weigh on every start. */
export const icons = {
  ...names,
  arrow: { ...names.arrow, dropdown: roundArrowDropDown },
  datetime: { ...names.datetime, arrowLeft: roundChevronLeft, arrowRight: roundChevronRight },
  expansionItem: { icon: roundExpandMore, denseIcon: roundExpandMore },
  field: { clear: roundCancel, error: roundError },
}
