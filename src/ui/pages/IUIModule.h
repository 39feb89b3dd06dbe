#pragma once

class Joystick;

// A part of the screen that pages show and hide together with themselves: the joystick, the minimap.
class IUIModule {
 public:
  virtual ~IUIModule() = default;
  virtual void Initialize() {}
  virtual void Uninitialize() {}
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

class JoystickModule : public IUIModule {
 public:
  static JoystickModule* Find();  // none while the pages have none

  virtual void ResetJoystick() = 0;  // lets go of it
  virtual Joystick* JoystickComp() const { return nullptr; }
};

class MiniMapModule : public IUIModule {
 public:
  static MiniMapModule* Find();

  virtual int GetEntityCount() const = 0;
  virtual void RemoveAllEntities() = 0;
};
