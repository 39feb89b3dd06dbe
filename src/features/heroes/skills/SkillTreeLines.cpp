/*
 * Draws the links of a skill tree as flat rectangles. Paint rebuilds the pieces from the tables
 * and then calls Refresh, which alone is enough when only levels have changed. Refresh decides
 * which pieces are lit, sorts them and asks for a redraw, in which Fill turns them into quads.
 * Lines and corners share one type: a corner is a piece whose two ends coincide.
 */
#include "features/heroes/skills/SkillTreeLines.h"

#include <bit>

#include "engine/widgets/Theme.h"
#include "queries/TableHeroSkillBlo.h"

static Class<SkillTreeLines> skillTreeLinesEntry{"SkillTreeLines"};

// Column 2 is the middle, and tier 0 lies at the top. With 4 tiers, tier 0 and column 0 give x =
// (0 - 2) * 88 = -176 and y = (1.5 - 0) * 104 = 156; tier 3 lies at y = -156.
Vec2 SkillTreeLines::PlaceOf(int tier, int column, int tiers) {
  constexpr float columns = 5;
  return {(static_cast<float>(column) - (columns - 1) / 2) * columnWidth,
          (static_cast<float>(tiers - 1) / 2 - static_cast<float>(tier)) * tierHeight};
}

void SkillTreeLines::Paint(const SkillTreeSource& source) {
  // Cleared even without a hero, so the lines of the former tree disappear.
  pieces.clear();
  if (source.heroData) {
    AddLines(source);
    AddCorners(source);
  }
  Refresh(source);
}

void SkillTreeLines::AddLines(const SkillTreeSource& source) {
  const int tiers = source.lastTier + 1;
  for (const auto* row :
       TableHeroSkillBlo::GetTableSkillLineByHeroIdAndPromotion(source.heroData->heroId, source.promotion)) {
    // Exactly one of row and column must change. If both stay, the line has no length; if both
    // change, it would slant, and Fill would draw a filled block between its ends.
    if ((row->fromRow == row->toRow) == (row->fromCol == row->toCol)) {
      Log::Warning("Line {} is invalid, fromRow:{} toRow:{} fromCol:{} toCol:{}", row->lineId, row->fromRow, row->toRow,
                   row->fromCol, row->toCol);
      continue;
    }
    Piece line{PlaceOf(row->fromRow, row->fromCol, tiers),
               PlaceOf(row->toRow, row->toCol, tiers),
               {row->toSkillId.begin(), row->toSkillId.end()}};
    // A row that names no skills is lit by the skill at its far end. If there is none either, the
    // line is lit only in a preview.
    const auto end = line.toSkillIds.empty() ? source.SkillAt(row->toRow, row->toCol) : nullptr;
    if (end) line.toSkillIds.push_back(end->skillId);
    pieces.push_back(std::move(line));
  }
}

// Where fewer than two lines meet there is no corner, and none in the middle of a straight line.
void SkillTreeLines::AddCorners(const SkillTreeSource& source) {
  for (const auto* row :
       TableHeroSkillBlo::GetTableSkillLineCornerByHeroIdAndPromotion(source.heroData->heroId, source.promotion)) {
    constexpr unsigned across = 1 + 2, upright = 4 + 8;
    const unsigned ways = static_cast<unsigned>(row->cornerType) & (across + upright);
    // Bits 1 and 2 lie across, 4 and 8 upright. A value of 5 is a bend and 7 a junction, and both
    // are kept; 3 and 12 are straight, and 4 is a single end.
    if (std::popcount(ways) < 2 || ways == across || ways == upright) continue;
    const Vec2 place = PlaceOf(row->row, row->col, source.lastTier + 1);
    pieces.push_back({place, place, {row->toSkillIds.begin(), row->toSkillIds.end()}});
  }
}

void SkillTreeLines::Refresh(const SkillTreeSource& source) {
  for (Piece& piece : pieces) {
    piece.isLit = source.isPreview || std::ranges::any_of(piece.toSkillIds, [&](int id) {
                    const auto skill = source.GetSkillBySkillID(id);
                    return skill && (skill->IsUnlock() || skill->IsCanLevelUp());
                  });
  }
  // False sorts before true, and Fill draws in this order, so lit pieces come last.
  std::ranges::stable_sort(pieces, {}, &Piece::isLit);  // lit ones lie on top
  MarkVertices();
}

void SkillTreeLines::Fill(Quads& quads) {
  constexpr Vec2 half{5, 5}, rim{2, 2};
  const Vec2 middle = Rect().Area().Center();
  for (const Piece& piece : pieces) {
    const Vec2 low{std::min(piece.from.x, piece.to.x), std::min(piece.from.y, piece.to.y)};
    const Vec2 high{std::max(piece.from.x, piece.to.x), std::max(piece.from.y, piece.to.y)};
    // The rim goes first and the body over it: a line is 14 wide with 10 of body, and a corner is
    // a square of 14. Reaching past both ends lets pieces that meet close without a gap.
    quads.Add(middle + low - half - rim, middle + high + half + rim,
              Color32(piece.isLit ? theme::Brass : theme::SoftInk));
    quads.Add(middle + low - half, middle + high + half, Color32(piece.isLit ? theme::Gold : theme::Rope));
  }
}
