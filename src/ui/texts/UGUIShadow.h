#pragma once
#include "engine/widgets/Graphic.h"

// Draws a dyed copy of its widget behind it.
class UGUIShadow : public MeshEffect {
 public:
  static constexpr float kMaxEffectDistance = 600;

  const Color& EffectColor() const { return effectColor; }
  void SetEffectColor(const Color& value);
  const Vec2& EffectDistance() const { return effectDistance; }
  bool UseGraphicAlpha() const { return useGraphicAlpha; }  // whether the copy fades with the widget

  void Change(Quads& quads) override;

 protected:
  // The last `count` quads become a copy at that offset, and stand anew behind it in the list: so over it.
  void ApplyShadow(Quads& quads, size_t count, Vec2 offset) const;

 private:
  Setting<Color> effectColor{this, "effectColor", Color{0, 0, 0, 0.5f}};
  Setting<Vec2> effectDistance{this, "effectDistance", Vec2{1, -1}};
  Setting<bool> useGraphicAlpha{this, "useGraphicAlpha", true};
};
extern template ClassInfo& ClassInfo::Of<UGUIShadow>();
