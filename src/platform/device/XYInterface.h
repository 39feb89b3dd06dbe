#pragma once
#include "framework/core/Singleton_Enjin.h"

class Selectable;

// Lets a television's remote control play: its arrows go from one control to the next, and "OK" presses it.
class XYInterface : public Singleton_Enjin<XYInterface> {
 public:
  void OnFrame() override;

 private:
  void Go(Vec2 way);
  void Focus(Selectable& next);
  Handle<Selectable> focused;
};
