/*
 * Plays one step of a guide as a routine: PlayGuideStep finds the row's look, its environment and
 * its kind, awaits the environment, and then the kind. Both share one GuideStep, so time spent on
 * preparing is missing from what the kind has left, unless the kind sets m_OutTimeTimer anew.
 * Loops that must hold the player back call Cover again in each round, since a fight may have
 * taken the mask off meanwhile.
 */
#include "features/guide/GuideSteps.h"

#include "base/Clock.h"
#include "engine/lists/ScrollView.h"
#include "features/guide/GuideButton.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskQx.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/guide/TableGuideStepExtraBlo.h"
#include "features/heroes/skills/SkillTreeView.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/events/EventManager.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/Events.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameTpManager.h"
#include "tables/TableGuideStep.h"
#include "ui/widgets/GuideHandController.h"
#include "ui/widgets/Spawn.h"

// A cutscene hides the mask, a fight takes it off, and their time does not count.
bool GuideStep::TickTime() {
  if (!mask.node.Parent()->ActiveInTree() || GuideManagerBase::WaitsForFight()) return false;
  // Unscaled, so that slow motion or a stopped time scale does not stretch the limit.
  m_OutTimeTimer -= TheClock().unscaledDelta;
  return m_OutTimeTimer < 0;
}

void GuideStep::Cover() const {
  if (!GuideManagerBase::WaitsForFight()) mask.ShowBlankGuide();
}

void StopPlayer() {
  GamePlayerManager::Instance().PlayerStopMovement();
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
}

namespace {
Routine WaitForFight() {
  co_await Until([] { return !GuideManagerBase::WaitsForFight(); });
}

Routine OpenStepPage(GuideStep& step) {
  co_await WaitForFight();
  const std::string page(step.look.param);
  // A plain name is opened as a page; one with '#' means a tab within a page, and only the one
  // below is known. The step ends once it has asked, without waiting for the page to appear.
  if (page.find('#') == std::string::npos) {
    step.mask.ShowBlankGuide();
    OpenPage(page);
  } else if (page == "UIFormationPage#EquipTab") {
    const Page* current = PageManager::Instance().CurrentPage();
    auto* crew = PageManager::Instance().GetPage<UIFormationPage>();
    if (crew && current == crew) {
      crew->ClickFormationType(FormationType::Equipt);
    } else {
      OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .type = FormationType::Equipt});
    }
  }
  co_return;
}

// The stick takes no taps meanwhile, however the walk ends.
struct WithoutStickClicks {
  WithoutStickClicks() { JoyStickManager::Instance().DisableClick(); }
  ~WithoutStickClicks() { JoyStickManager::Instance().EnableClick(); }
  WithoutStickClicks(const WithoutStickClicks&) = delete;
};

// A walk that was broken off begins again, in the next scene too.
Routine WalkTo(GuideStep& step, std::shared_ptr<AutoPathTarget> target) {
  const WithoutStickClicks meanwhile;
  auto& trips = AutoPathManager::Instance();
  // Shared with the callback, which may outlive this routine. Only a Direct result sets it; after
  // any other the loop asks again.
  const auto hasArrived = std::make_shared<bool>(false);
  const auto onResult = [hasArrived](const AutoPathResult& result) {
    if (result.type == AutoPathResultType::Direct) *hasArrived = true;
  };
  while (!step.TickTime()) {
    co_await WaitForFight();
    step.Cover();
    // Without a player nothing is asked, and a later round tries again; a Fail, however, is final.
    const bool isThere = GameObjManager::GetHostPlayer();
    if (isThere && trips.PlayerAutoGotoTargetSingleStep(target, onResult).type == AutoPathResultType::Fail) break;
    co_await NextFrame();
    // The walk itself is not timed: TickTime runs once a round, so the limit is spent on repeated
    // attempts and not on a long way.
    co_await Until([=] { return *hasArrived || !AutoPathManager::IsPlayerInAutoPathState(); });
    if (*hasArrived) break;
  }
}

Routine WalkToNpc(GuideStep& step) {
  const int npcId = text::ParseOr(step.look.param, 0);
  co_await WalkTo(step, AutoPathTargets::FromNpc(npcId));
  if (Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId)) {
    EventManager::TriggerEvent(CommonEvent::On_ClickNpc, npc);
  } else {
    Log::Error("[异常] 新手引导寻路 无法找到NPC {}", npcId);
  }
}

// The way may lead through other scenes.
Routine WalkToTransferPoint(GuideStep& step) {
  const WithoutStickClicks meanwhile;
  const int transferId = text::ParseOr(step.look.param, 0);
  const auto isOver = std::make_shared<bool>(false);
  while (!*isOver && !step.TickTime()) {
    co_await WaitForFight();
    step.Cover();
    // Any result ends this loop, not just a direct arrival; a walk that stops without one is
    // started over.
    AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromTransferPoint(transferId),
                                         [isOver](const AutoPathResult&) { *isOver = true; });
    co_await NextFrame();
    co_await Until([=] { return *isOver || !AutoPathManager::Instance().IsPlayerAutoPathingToTarget(); });
  }
  if (!GameTpManager::Instance().FindByTransferId(transferId)) {
    Log::Error("[异常] 新手引导寻路 无法找到传送点 {}", transferId);
  }
}

// "key", or "key#what happens to the mask#seconds".
Routine WaitForFlag(GuideStep& step) {
  // With "boat#ShowBlankMask#30" the mask covers the screen and the flag "boat" has 30 seconds;
  // with "boat" alone the mask is left as it is and the timer keeps what it has.
  const auto parts = text::Split(step.look.param, "#");
  const std::string key(parts[0]);
  const std::string_view command = parts.size() > 1 ? parts[1] : "";
  if (command == "HideBlankMask") step.mask.ReleasePlayerControl();
  // The prefix also matches ShowBlankMaskIgnoreUnActive, which covers in the same way and then has
  // the extra wait below.
  const bool covers = command.starts_with("ShowBlankMask");
  if (parts.size() > 2) step.m_OutTimeTimer = text::ParseOr(parts[2], 0.f);
  const auto& flags = QxGuideFlagManager::Instance();
  while (!flags.GetFlagValue(key) && !step.TickTime()) {
    if (covers) step.Cover();
    co_await NextFrame();
  }
  if (command != "ShowBlankMaskIgnoreUnActive") co_return;
  // Whether the flag came or time ran out, the step does not end while the mask's parent is
  // inactive. This wait is not timed.
  co_await Until([&step] { return step.mask.node.Parent()->ActiveInTree(); });
}

Routine CloseSkill() {
  Node* tab = FindGuideButton("newSkillGuide_skillTreeTab");
  auto* tree = tab ? tab->GetBelow<SkillTreeView>() : nullptr;
  if (tree) {
    tree->onSelect(nullptr);
  } else {
    Log::Warning("寻找detail 面板异常");
  }
  co_return;
}

// A hand shows the way from the skill to its place. Meanwhile the tree does not scroll.
class SkillLesson {
 public:
  SkillLesson(Node* list, Node* item, const Node* place) : scroll(list ? list->Get<ScrollView>() : nullptr) {
    if (scroll) scroll->SetEnabled(false);
    Page* page = PageManager::Instance().CurrentPage();
    auto* made =
        page && item && place ? Spawn<GuideHandController>("restobundle/Prefab/GuideHandAnim", page->node) : nullptr;
    if (!made) return;
    hand = made->node;
    // The hand hangs below the page, so both ends of its path are turned into the page's own
    // coordinates.
    const Rect& around = *page->node.rect;
    made->SeTween(around.FromWorld(item->Position()), around.FromWorld(place->Position()));
  }
  ~SkillLesson() {
    if (scroll) scroll->SetEnabled(true);
    if (hand) Destroy(hand);
  }
  SkillLesson(const SkillLesson&) = delete;

 private:
  Handle<ScrollView> scroll;
  Handle<Node> hand;
};

Routine EquipSkill(GuideStep& step) {
  constexpr float patience = 60;
  Node* item = FindGuideButton("SkillTreeItemButton");
  if (!item) co_return;
  // Kept in a local, so that the list scrolls again and the hand goes however the routine ends.
  const SkillLesson lesson(FindGuideButton("newSkillGuide_skillTreeTab_scrollview"), item,
                           FindGuideButton("newSkillGuide_skillTreeTab_icon"));
  GuideMaskQx::Guide shown = GuideOf(step.look);
  shown.target = item;
  shown.skipSide = GuideMaskQx::SkipSide::NONE;
  step.mask.ShowGuide(std::move(shown));
  step.mask.LetTouchesThrough();
  // Set once the lesson is on the screen, so it gets its full 60 seconds whatever the environment
  // used up of the first 16.
  step.m_OutTimeTimer = patience;
  while (!QxGuideFlagManager::Instance().GetFlagValue("FirstEquipSkill") && !step.TickTime()) co_await NextFrame();
}

Routine DrillSkills(GuideStep& step) {
  step.mask.ReleasePlayerControl();
  if (step.look.param == "CloseUpPage") co_await CloseSkill();
  if (step.look.param == "WaitForEquip") co_await EquipSkill(step);
}

constexpr std::pair<std::string_view, Routine (*)(GuideStep&)> stepKinds[] = {
    {"Click", PlayClickStep},
    {"Select3DArea", PlaySelect3DAreaStep},
    {"SkillGuide", DrillSkills},
    {"PathFinding", WalkToNpc},
    {"WaitForFlagChange", WaitForFlag},
    {"OpenPage", OpenStepPage},
    {"PathFindingTransfer", WalkToTransferPoint}};
}

Routine PlayGuideStep(const TableGuideStep& row) {
  const TableGuideStepExtra* look = TableGuideStepExtraBlo::GetByTag(row.tag);
  GuideMaskQx* mask = GuideManagerBase::GuideMask();
  if (!look || !mask) co_return;
  using Kind = std::pair<std::string_view, Routine (*)(GuideStep&)>;
  const auto* kind = std::ranges::find(stepKinds, look->type, &Kind::first);
  std::string parameter;
  // All lookups come before the first change, so a row with an unknown kind or environment leaves
  // game and mask as they were.
  const GuideEnvironment prepare = FindGuideEnvironment(look->envPrefabId, parameter);
  if (kind == std::end(stepKinds) || !prepare) co_return;
  // Lives in this routine until both awaits are over; the routines called below hold references to
  // it.
  GuideStep step{*look, *mask};
  co_await prepare(step, std::move(parameter));
  co_await kind->second(step);
}
