/*
 * Decides whether a target from the module table may be entered, and takes the player there. A
 * check looks at the switch first and then runs the target's rules, some of which refuse while
 * others stop what the player is doing. EnterModule does the check if asked to, then Enter picks
 * the way by the target's guide type.
 */
#include "framework/switches/ModuleEnterUtility.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "common/Events.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "features/pvp/LadderManager.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableGameModuleTargetBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/objects/GamePlayerManager.h"
#include "startup/loading/CountDown.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

namespace {
// Compared with the table's `guideType` by value, counted from 0, so the order must stay.
enum Guide { Feature, Page, Npc, NearestNpc, SceneArea };

// What must hold before a target is entered. Most rules only make way.
struct EnterRule {
  int number;
  bool (*refuses)() = nullptr;
  void (*makeWay)() = nullptr;
};
// Rules 1 and 2 can refuse; 3 to 8 only act and therefore pass.
constexpr EnterRule enterRules[] = {
    {1, &TeamTools::PlayerIsInTeam},
    {2, &CommonMethod::SceneTypeExistSafe_Unsafe},
    {3, nullptr,
     [] {
       if (auto* countDown = CountDown::Instance()) countDown->OnBtnBreakDown();
     }},
    {4, nullptr, [] { EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, false, false); }},
    {5, nullptr, [] { AutoPathManager::Instance().ClearPlayerAutoPathTarget(); }},
    {6, nullptr, [] { GamePlayerManager::Instance().PlayerStopMovement(); }},
    {7, nullptr, [] { TeamTools::ChangeFollowingState(false); }},
    {8, nullptr, [] { LadderManager::Instance().CancelMatchInProgress(); }},
};

bool IsOpen(std::string_view switchName, bool showTips) {
  // A target without a switch name counts as open.
  if (switchName.empty() || SwitchManager::Instance().GetSwitchStates(switchName)) return true;
  if (showTips) SwitchManager::Instance().CreateMessagePropTips(switchName);
  return false;
}

void Enter(const TableGameModuleTarget& target) {
  const ModuleArguments arguments(target.args);
  if (target.guideType == Feature) {
    if (const auto* enter = ModuleEntrance::Find(arguments.Name())) return (*enter)(arguments);
    // An unknown feature name is only logged, whereas a bad number below throws.
    Log::Info("No feature is entered by the name {}", arguments.Name());
  } else if (target.guideType == Page) {
    OpenPage(std::string(target.args));
  } else {
    // The remaining guide types take one number as their whole argument, so it is parsed once for
    // all three.
    const auto id = text::Parse<int>(target.args);
    if (!id) throw BadArgument(fmt::format("\"{}\" is no number", target.args));
    if (target.guideType == Npc) CommonMethod::AutoGoToNpcAndClick(*id);
    if (target.guideType == NearestNpc) CommonMethod::AutoGotoNearestNpcOfTypeAndClick(*id);
    if (target.guideType == SceneArea) AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(*id));
  }
}
}

bool ModuleEnterUtility::IsCanEnterCheckTargetId(int targetId, bool showTips) {
  const auto* target = TableGameModuleTargetBlo::GetTarget(targetId);
  // A target that is not in the table cannot be entered, and no tip is shown for it.
  return target && EnterModuleCheck(*target, showTips);
}

bool ModuleEnterUtility::EnterModuleCheck(const TableGameModuleTarget& target, bool showTips) {
  // The switch comes first, so behind a closed one no rule runs and the player is not interrupted.
  return IsOpen(target.switchName, showTips) && EnterModuleCustomRuleCheck(target.openRule, showTips);
}

bool ModuleEnterUtility::EnterModuleCheck(std::string_view customRule, std::string_view switchConditionName,
                                          bool showTips) {
  return IsOpen(switchConditionName, true) && EnterModuleCustomRuleCheck(customRule, showTips);
}

bool ModuleEnterUtility::EnterModuleCustomRuleCheck(std::string_view customRule, bool showTips) {
  // Stops at the first refusal, but rules before it have already acted: with 3 and then 1, the
  // countdown is broken off even if the team rule refuses. No rules at all means yes.
  return std::ranges::all_of(Numbers(customRule), [=](int rule) { return CheckEnterRule(rule, showTips); });
}

bool ModuleEnterUtility::CheckEnterRule(int rule, bool showTips) {
  const EnterRule* known = Find(enterRules, &EnterRule::number, rule);
  // Making way happens during the check itself, so merely asking whether a target can be entered
  // may stop the player's movement or cancel a match search.
  if (known && known->makeWay) known->makeWay();
  // A number that is not in the list passes.
  if (!known || !known->refuses || !known->refuses()) return true;
  // The tip's key is built from the rule, "PageOpenRule_1" for rule 1.
  if (showTips) GlobalLazyMessageManager::Instance().CreateGlobalPopTip(fmt::format("PageOpenRule_{}", rule));
  return false;
}

void ModuleEnterUtility::EnterModule(int targetId, bool isCheck) {
  // Without `isCheck` neither the switch nor the rules are consulted, so nothing makes way either.
  if (isCheck && !IsCanEnterCheckTargetId(targetId, true)) return;
  const auto* target = TableGameModuleTargetBlo::GetTarget(targetId);
  if (target) Guarded(fmt::format("target {}", targetId), [&] { Enter(*target); });
}
