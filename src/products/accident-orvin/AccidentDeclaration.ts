import { HealthDeclaration } from '../../kits/declaration/HealthDeclaration'

export abstract class AccidentDeclaration extends HealthDeclaration {
  override refusalToast() {
    return super.refusalToast('e-mail')
  }
}
