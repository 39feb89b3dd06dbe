#include "ui/pages/QXPage.h"

#include "ui/pages/IUIModule.h"

void QXPage::DoOpen() {
  if (auto* joystick = JoystickModule::Find()) joystick->ResetJoystick();
}
