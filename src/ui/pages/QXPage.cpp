#include "ui/pages/QXPage.h"

#include "ui/pages/JoystickModule.h"

void QXPage::DoOpen() {
  if (auto* joystick = JoystickModule::Find()) joystick->ResetJoystick();
}
