#pragma once
#include "engine/animation/ClipTarget.h"
#include "engine/templates/Ui.h"

// Each copies a plain value into a property of its widget, late in every frame, so that a clip or code that moves the
// value moves the widget.
class UGUIAnimatedField : public ClipTarget {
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
  float* Kept(Clip::Value value) override;
  void Apply() override;
};
extern template ClassInfo& ClassInfo::Of<UGUIAnimatedSize>();

class UGUIAnimatedAlpha : public UGUIAnimatedField {
 public:
  Setting<float> alpha{this, "alpha", 1.f};

 private:
  float* Kept(Clip::Value value) override { return value == Clip::Value::Opacity ? &alpha.Change() : nullptr; }
  void Apply() override;
};
extern template ClassInfo& ClassInfo::Of<UGUIAnimatedAlpha>();

class UGUIAnimatedColor : public UGUIAnimatedField {
 public:
  Setting<Color> color{this, "color", Color::white};

 private:
  float* Kept(Clip::Value value) override { return PartOf(color.Change(), value); }
  void Apply() override;
};
extern template ClassInfo& ClassInfo::Of<UGUIAnimatedColor>();
