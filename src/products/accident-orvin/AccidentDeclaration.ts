import { HealthDeclaration } from '../../kits/declaration/HealthDeclaration'

export abstract class AccidentDeclaration extends HealthDeclaration {
  protected override refusalToast() {
    return super.refusalToast('e-mail')
  }
}
