#pragma once
#include "base/Handle.h"
#include "ui/pages/IUIModule.h"

class Joystick;
class Node;

// The stick that lies under all pages. Without an instance, each operation does nothing.
class JoystickModule : public IUIModule {
 public:
  static constexpr const char* Name = "JoystickModule";
  static JoystickModule* Find();  // none while the pages have none

  void Initialize() override;
  void Uninitialize() override;
  void Show() override;
  void Hide() override;

  void ResetJoystick();  // lets go of it
  Joystick* JoystickComp() const;

 private:
  Handle<Node> m_joystick;
};
