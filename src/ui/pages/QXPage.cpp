#include "ui/pages/QXPage.h"

#include "ui/pages/IUIModule.h"

void QXPage::DoOpen() {
  auto* joystick = dynamic_cast<JoystickModule*>(PageManager::Instance().GetUIModule("JoystickModule"));
  if (joystick) joystick->ResetJoystick();
}
