#pragma once
#include "engine/widgets/Graphic.h"
#include "features/heroes/skills/SkillTreeSource.h"

// The lines between the skills of a tree. One is lit once a skill that it leads to is learned, or could be.
class SkillTreeLines : public Graphic {
 public:
  static constexpr float tierHeight = 104, columnWidth = 88;
  static Vec2 PlaceOf(int tier, int column, int tiers);  // seen from the middle of the tree

  void Paint(const SkillTreeSource& source);
  void Refresh(const SkillTreeSource& source);

  void Fill(Quads& quads) override;

 private:
  struct Piece {
    Vec2 from, to;  // the same for a corner
    std::vector<int> toSkillIds;
    bool isLit = false;
  };
  void AddLines(const SkillTreeSource& source);
  void AddCorners(const SkillTreeSource& source);

  std::vector<Piece> pieces;
};
