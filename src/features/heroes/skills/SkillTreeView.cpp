/*
 * Draws a SkillTreeSource as rows, skill nodes and lines. Show rebuilds them when the source has
 * changed, and otherwise only refreshes what stands; the stored source is what the next call is
 * compared with.
 */
#include "features/heroes/skills/SkillTreeView.h"

#include "base/Cells.h"
#include "tables/TableConfig.h"

static Class<SkillTreeHierarchy> skillTreeHierarchyEntry{"SkillTreeHierarchy"};
static Class<SkillTreeView> skillTreeViewEntry{"SkillTreeView"};

void SkillTreeHierarchy::Init(int hierarchyNum) {
  hierarchyTabTitle = GetSkillTreeHierarchyTabTitle(hierarchyNum);
  band.SetActive(hierarchyNum % 2 == 1);
}

// "0,2,0,5|3,7,20,10": the tiers 0 to 2 are titled 0, 5, 10, the next ones 20, 30 and so on.
int SkillTreeHierarchy::GetSkillTreeHierarchyTabTitle(int hierarchyNum) {
  for (const auto group : text::Split(TableConfig::SkillTreeHierarchySub, "|")) {
    const auto numbers = Numbers(group);
    // Tier 4 falls into 3 to 7 and gets 20 + (4 - 3) * 10 = 30. Tier 0 works out as 0 and is
    // raised to 1, the lowest title.
    if (numbers.size() == 4 && numbers[0] <= hierarchyNum && hierarchyNum <= numbers[1])
      return std::max(numbers[2] + (hierarchyNum - numbers[0]) * numbers[3], 1);
  }
  return 1;
}

void SkillTreeView::Show(SkillTreeSource value) {
  // A new canLevel does not count as a difference, but it is stored all the same before the
  // refresh.
  const bool isSame = value.heroData == source.heroData && value.promotion == source.promotion &&
                      value.isPreview == source.isPreview && value.skills == source.skills;
  source = std::move(value);
  if (isSame) return SimpleRefreshLeft();
  StopAll();  // what was celebrated belongs to the tree before
  constexpr int mostTiers = 30;
  // lastTier counts from 0, so 6 gives 7 rows; without a hero there are none.
  const int tiers = std::clamp(source.heroData ? source.lastTier + 1 : 0, 0, mostTiers);
  tier.Show(std::views::iota(0, tiers), [](SkillTreeHierarchy& row, int number) { row.Init(number); });
  skillNode.Show(source.skills, [&](SkillTreeNodeItem& item, const std::shared_ptr<SkillData>& skill) {
    item.onSelect = onSelect;
    item.Init(skill, source);
    item.Select(false);
    item.node.rect->SetAnchored(SkillTreeLines::PlaceOf(skill->skillViewHierarychy, skill->skillViewVertical, tiers));
    // Only the columns 0 to 4 have a place; a skill outside them keeps its node, hidden.
    item.node.SetActive(skill->skillViewVertical >= 0 && skill->skillViewVertical < 5);
  });
  lines->Paint(source);
}

void SkillTreeView::SimpleRefreshLeft() {
  for (const auto& item : skillNode.Shown()) item->Refresh();
  lines->Refresh(source);
}

SkillTreeNodeItem* SkillTreeView::NodeOf(const SkillData& skill) const {
  // Compares addresses, so a copy with the same skillId is not found.
  return Find(skillNode.Shown(), [&](const SkillTreeNodeItem& item) { return item.GetCurSkill().get() == &skill; });
}

void SkillTreeView::RefreshSelectSignal(const std::shared_ptr<SkillData>& skill) {
  for (const auto& item : skillNode.Shown()) item->Select(skill && item->GetCurSkill() == skill);
}

void SkillTreeView::ScrollToTop() { scroll->SetPosition({0, 1}); }
