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

class MiniMapModule : public IUIModule {
 public:
  static MiniMapModule* Find();

  virtual int GetEntityCount() const = 0;
  virtual void RemoveAllEntities() = 0;
};
