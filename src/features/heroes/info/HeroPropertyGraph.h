#pragma once
#include "engine/widgets/Graphic.h"

// Six strengths of a hero as a figure with six corners, which grows into its new shape.
class HeroPropertyGraph : public Graphic {
 public:
  void UpdateValue(float range, float assist, float control, float breaking, float survival, float damage);
  bool Show(std::string_view cell);  // "0.8,0.5,0.3,0.6,0.9,0.7"; false for another count of numbers

  void Fill(Quads& quads) override;
  void OnFrame() override;

 private:
  std::array<float, 6> shown{}, wanted{};  // parts of the radius
};
