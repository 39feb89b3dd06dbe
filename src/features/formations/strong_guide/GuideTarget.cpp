/*
 * Turns a row of advice into an action: it opens a page or sends the player walking to an NPC.
 * Follow checks the row's switch first and then goes by guideType; page targets pass to
 * OpenTarget, which reads either a bare page name or a name and a number, as in "RefinePage,2".
 * The Way that comes back tells the caller which of the two happened, or that nothing did.
 */
#include "features/formations/strong_guide/GuideTarget.h"

#include "base/Cells.h"
#include "common/Walks.h"
#include "features/equipment/refine/RefinePageParam.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableStrongGuideTarget.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

// Pages that take a number, each in its own way.
struct NumberedPage {
  std::string_view name;
  void (*open)(int number);
};
static constexpr NumberedPage numberedPages[] = {
    {"UIFormationPage",
     [](int tab) {
       OpenPage("UIFormationPage",
                UIFormationPageParam{.style = FormationStyle::SELF, .type = static_cast<FormationType>(tab)});
     }},
    {"RefinePage", [](int tab) { OpenPage("RefinePage", RefinePageParam{.type = static_cast<RefineTabType>(tab)}); }},
    {"NewActivityCopyPage", [](int copy) { OpenPage("NewActivityCopyPage", copy); }},
    {"NPCShopPage", [](int type) { OpenPage("NPCShopPage", NpcShopPageParam::Of(type)); }}};

static bool IsInSafety() {
  const auto& player = GamePlayerManager::Instance().PlayerObj;
  // Without a player object the place counts as safe.
  return !player || player->isInSafeArea;
}

static GuideTarget::Way OpenTarget(std::string_view target) {
  const auto parts = text::Split(target, ",");
  if (parts.size() == 1) {
    if (target == "RecruitPage" && !IsInSafety()) return Tip(T("FieldFreedAreaTips")), GuideTarget::Way::None;
    OpenPage(std::string(target));
    return GuideTarget::Way::Page;
  }
  // A page that is not in numberedPages, or a second part that is no number, ends in None with
  // nothing opened.
  const auto* page = Find(numberedPages, &NumberedPage::name, parts[0]);
  const auto number = text::Parse<int>(parts[1]);
  if (!page || !number) return GuideTarget::Way::None;
  page->open(*number);
  return GuideTarget::Way::Page;
}

GuideTarget::Way GuideTarget::Follow(const TableStrongGuideTarget& target) {
  const auto& switches = SwitchManager::Instance();
  // An empty switchName holds nothing back.
  if (!target.switchName.empty() && !switches.GetSwitchStates(target.switchName)) {
    switches.CreateMessagePropTips(target.switchName);
    return Way::None;
  }
  if (target.guideType == static_cast<int>(Way::Page)) return OpenTarget(target.target);
  // For a walk the target text is the NPC's id; other types, and text that is no number, leave
  // npcId empty.
  const auto npcId = target.guideType == static_cast<int>(Way::Walk) ? text::Parse<int>(target.target) : std::nullopt;
  if (!npcId) return Way::None;
  CommonMethod::AutoGoToNpcAndClick(*npcId);
  return Way::Walk;
}
