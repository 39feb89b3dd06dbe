#pragma once
#include "engine/widgets/Graphic.h"

// Colours each letter of a text in bands, from one key point to the next. What lies below the last is not drawn.
class CustomGradientText : public MeshEffect {
 public:
  struct KeyPoint {
    float percent = 0;  // 0 is a letter's top, 1 its bottom
    Color color = Color::clear;
  };
  using KeyPoints = std::vector<KeyPoint>;

  void SetKeyPointColors(KeyPoints value);
  bool UseGraphicAlpha() const { return useGraphicAlpha; }
  void ResetPointColors(int size);  // room for that many, to be added from the top
  void AddPointColors(float percent, const Color& color);

  void ApplyGradientColor(const KeyPoints& points, Quads& quads) const;
  void Change(Quads& quads) override { ApplyGradientColor(keyPointColors, quads); }

 private:
  Setting<KeyPoints> keyPointColors{this, "keyPointColors"};
  Setting<bool> useGraphicAlpha{this, "useGraphicAlpha", true};
  size_t added = 0;
};
extern template ClassInfo& ClassInfo::Of<CustomGradientText>();
