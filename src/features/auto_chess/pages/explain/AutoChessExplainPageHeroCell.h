/*
 * Declares a recycled row of the piece list. Reload picks the piece by index and SetContent draws
 * it, with SkillsOf gathering the skills star by star from the chess rows.
 */
#pragma once
#include "engine/lists/InfinityBaseItem.h"
#include "engine/text/Text.h"
#include "features/auto_chess/pages/explain/AutoChessExplainPageHeroBuff.h"
#include "features/auto_chess/pages/explain/AutoChessExplainPageHeroSkill.h"
#include "features/auto_chess/pages/explain/AutoChessHeroQueryData.h"

// A piece in the list of all: its price, groups and skills.
class AutoChessExplainPageHeroCell : public InfinityBaseItem {
 public:
  void Reload(InfinityScrollView& view, int index) override;
  void SetContent(const AutoChessHeroQueryData& heroData);
  static std::string_view FrameOf(int rare);

 private:
  struct SkillOfStar {
    // Points at the table's row, and is never null in what SkillsOf returns.
    const TableSkill* skill;
    int star;
  };
  std::vector<SkillOfStar> SkillsOf(int chessId) const;

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<GroupSpriteKit> heroIconFrame{this, "heroIconFrame"};
  Ui<Text> heroName{this, "heroName"}, cost{this, "cost"};
  Cell<AutoChessExplainPageHeroBuff> buffIcon{this, "buffIcon"};
  Cell<AutoChessExplainPageHeroSkill> skillIcon{this, "skillIcon"};
  // SkillsOf stops before this star, so at 3 it looks at stars 1 and 2.
  Setting<int> heroMaxStarLevel{this, "heroMaxStarLevel", 3};
};
