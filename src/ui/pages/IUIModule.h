#pragma once

// A part of the screen that pages show and hide together with themselves: the joystick, the minimap.
class IUIModule {
 public:
  virtual ~IUIModule() = default;
  virtual void Initialize() {}
  virtual void Uninitialize() {}
  virtual void Show() = 0;
  virtual void Hide() = 0;
};
