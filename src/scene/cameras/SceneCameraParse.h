#pragma once
#include "engine/nodes/Component.h"

// Gives its camera the poses that scene triggers write as text.
class SceneCameraParse : public Component {
 public:
  static SceneCameraParse* Instance() { return inst; }

  // "p:x=1&p:y=2&p:z=3#r:x=10&r:y=20&r:z=0#fov=45". Any other text throws, and changes nothing.
  void Parse(const std::string& str);

  void OnCreate() override { inst = this; }

 private:
  static inline Handle<SceneCameraParse> inst;
};
