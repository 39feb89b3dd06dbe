#pragma once
#include "engine/templates/Ui.h"

// Each copies a plain value into a property of its widget, late in every frame, so that whatever moves the value moves
// the widget.
class UGUIAnimatedField : public Component {
 public:
  void OnEnable() override { Apply(); }
  void OnLateFrame() override { Apply(); }

 private:
  virtual void Apply() = 0;
};

class UGUIAnimatedSize : public UGUIAnimatedField {
 public:
  Setting<float> width{this, "width", 1.f}, height{this, "height", 1.f};  // shown in whole units

 private:
  void Apply() override;
};

class UGUIAnimatedAlpha : public UGUIAnimatedField {
 public:
  Setting<float> alpha{this, "alpha", 1.f};

 private:
  void Apply() override;
};

class UGUIAnimatedColor : public UGUIAnimatedField {
 public:
  Setting<Color> color{this, "color", Color::white};

 private:
  void Apply() override;
};
