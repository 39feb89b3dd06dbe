#pragma once
#include "base/maths/Color.h"
#include "engine/templates/Ui.h"

// A number of pooled digits, which stand in a zig-zag. It is as wide as they are.
class PopupTextLabel : public Component {
 public:
  int Value() const { return _value; }
  void SetValue(int value);  // shown without its sign
  void SetGradient(const Color& top, const Color& bottom);

 private:
  Setting<float> digitWidth{this, "digitWidth", 24.f};
  int _value = 0;
  std::vector<Handle<Node>> textCache;
};
