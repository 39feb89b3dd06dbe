/*
 * Carries a skill's icon under the pointer and turns the drop into a change of the hero's slots. A
 * drag runs through PickUp, Move and CheckEndDrag, with the skill held in between. The drop is
 * matched against the slots, and the handler for putting on or taking off edits a copy of the
 * hero's list of ids and sends it. The hero's own list is not changed here: that waits for the
 * server's reply.
 */
#include "features/heroes/skills/SkillDragPanel.h"

#include "base/Cells.h"
#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<SkillDragPanel> skillDragPanelEntry{"SkillDragPanel"};

using enum msg::SkillType;

// The skill must not be null, as its icon is read at once; SkillDragSource checks that before it
// calls.
void SkillDragPanel::PickUp(std::shared_ptr<SkillData> skill) {
  dragged = std::move(skill);
  dragItem = dragged->skillIcon;
  dragItem.SetActive(true);
}

void SkillDragPanel::Move(const PointerEvent& event) {
  const auto point = ScreenToLocal(*node.rect, event.position, event.pressCamera);
  // Without a point on the panel's plane the icon stays where it last was.
  if (point) dragItem->node.SetPosition(node.ToWorld({point->x, point->y, 0}));
}

void SkillDragPanel::CheckEndDrag(const PointerEvent& event, bool isCanOff) {
  dragItem.SetActive(false);
  // Emptied before the early returns, so that no way out leaves a skill behind for the next drag.
  const auto skill = std::exchange(dragged, nullptr);
  if (!skill || event.brokenOff) return;
  if (!SwitchManager::Instance().GetSwitchStates("SkillOpenSwitch")) return Tip(T("SkillOpenSwitch"));
  for (size_t place = 0; place < solts.size(); ++place) {
    const Node& slot = solts[place].node;
    // Hidden slots give no point and so cannot be hit. Of several slots within the radius the
    // first one wins, not the nearest.
    const auto point = slot.Active() ? ScreenToLocal(*slot.rect, event.position, event.pressCamera) : std::nullopt;
    if (point && Length(*point - slot.rect->Area().Center()) <= detectRadius)
      return OnSkillDragOn(*skill, static_cast<int>(place));
  }
  if (isCanOff) OnSkillDragOff(*skill);
}

// The whole new list goes to the server, whose answer shows in the slots.
static void SendEquipChange(const HeroData& hero, const std::vector<int>& ids) {
  if (hero.IsValidDemoHero()) return;
  Ask(msg::CSHeroSkillPutOnOrOff{.heroGuid = hero.heroGuid, .skillStr = fmt::format("{}", fmt::join(ids, ","))});
}

void SkillDragPanel::OnSkillDragOn(const SkillData& skill, int place) {
  constexpr int firstUltimate = SkillOnData::_Ultimate_Skill_4;
  const HeroData* hero = skill.ownHero;
  // Normal skills belong in the places before firstUltimate, ultimate ones from there on.
  const bool isWrongKind = (skill.skillType == normal_skill && place >= firstUltimate) ||
                           (skill.skillType == ultimate_skill && place < firstUltimate);
  if (!hero || isWrongKind || skill.IsRelatedSkill()) return;
  if (skill.IsExtensionSkill()) return Tip(T("skill_extention_equip_warning"));
  auto ids = Numbers(hero->ParseSkillEquipInfo());
  int* target = At(ids, place);
  // A skill dropped on the place it already has sends nothing.
  if (!target || *target == skill.skillId) return;
  const auto before = std::ranges::find(ids, skill.skillId);
  // A skill that already has a place swaps with the one it lands on. With 11,12,13,0,14, dragging
  // 13 to place 0 gives 13,12,11,0,14. Without this step 13 would stand there twice.
  if (before != ids.end()) *before = *target;
  *target = skill.skillId;
  SendEquipChange(*hero, ids);
}

void SkillDragPanel::OnSkillDragOff(const SkillData& skill) {
  const HeroData* hero = skill.ownHero;
  if (!hero || skill.IsRelatedSkill() || skill.IsExtensionSkill()) return;
  auto ids = Numbers(hero->ParseSkillEquipInfo());
  const auto place = std::ranges::find(ids, skill.skillId);
  // A zero marks an empty place, so the other skills keep their positions.
  if (place == ids.end()) return;
  *place = 0;
  SendEquipChange(*hero, ids);
}
