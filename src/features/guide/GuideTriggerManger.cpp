/*
 * Watches for the moment at which an unfinished guide should begin, and starts it. InitTrigger
 * builds the triggers from table rows and ties each to an entry of `kinds`, which says when to
 * wait, what condition to poll and how the parameter is laid out. The manager's Tick asks those
 * that are still triggering. Conditions are not pure tests: some stop the player, clear the
 * focused task or mark the guide complete. MarkTriggerFinish serves the other end, and finishes
 * the task goal that is bound to a guide.
 */
#include "features/guide/GuideTriggerManger.h"

#include "battle/BattleViewManager.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/union/UnionData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideSteps.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/guide/TableGuideExtraBlo.h"
#include "features/heroes/UIFormationPage.h"
#include "features/pvp/LadderManager.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/tasks/TaskManager.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "scene/SceneManager.h"
#include "story/PlotManager.h"
#include "tables/TableGuideTrigger.h"
#include "ui/GlobalLazyMessageManager.h"

enum GuideTriggerWait { NoWait, InTeam, InTeamOrMatch };  // while the player is busy with others

struct GuideTriggerKind {
  std::string_view type;
  GuideTriggerWait waits;
  // Polled again and again, so whatever it does besides testing must bear repetition or put an end
  // to the polling.
  bool (*isDue)(GuideTrigger&);
  struct Options {
    bool stopsOthers = true;
    // The default lies past the end of any real parameter, so MarkTriggerFinish then has no task
    // to finish.
    size_t goal = 1000;        // where the parameter names a task, and after it one of its goals
    size_t least = 0;          // parts that the parameter must have
    std::string_view fixed{};  // takes the parameter's place
    int fixedGuideId = 0;
  } options{};
};

namespace {
// 31 is both the guide that SeesCommandCentre starts and the one that MayDeclareSeaFight needs
// complete, so the two must stay the same.
constexpr int commandCentreGuide = 31, afterEquipment = 8;

bool IsCurrentPage(std::string_view name) {
  const Page* page = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  return page && page->Name() == name;
}

bool IsInProgress(int taskId, int targetId) {
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  const TaskTargetLocal* target = task ? task->GetActiveTaskTarget() : nullptr;
  return target && task->taskState == TaskState::TASK_DOING && target->targetId == targetId;
}

bool HasFocus(GuideTrigger& trigger) {
  const auto& tasks = TaskLogic::Instance();
  return tasks.FocusingTaskId != -1 && tasks.FocusingTaskTargetId != -1 && tasks.FocusingTaskId == trigger.Number(0) &&
         tasks.FocusingTaskTargetId == trigger.Number(1);
}

bool HasGoal(GuideTrigger& trigger) { return IsInProgress(trigger.Number(0), trigger.Number(1)); }

// Of "12|34|56|78|20", 12 is the NPC, 34 the dialog and 20 the least level; 56 and 78 are the task
// and the goal that MarkTriggerFinish closes.
bool Talks(GuideTrigger& trigger) {
  return IsTalkOpen(trigger.Number(0), trigger.Number(1)) && Me().level >= trigger.Number(4);
}

bool EntersScene(GuideTrigger& trigger) {
  const auto& scene = SceneManager::Instance().currentScene;
  const auto wanted = text::Parse<double>(trigger.Word(0));
  if (!wanted) {
    Log::Error("GuideTriggerFirstEnterScene 参数无法解析：{}", trigger.Word(0));
    // Turned off so that the same error is not logged at every tick.
    trigger.isTriggering = false;
  }
  if (!wanted || !scene || scene->SceneID != ToInt<int>(*wanted)) return false;
  if (PlotManager::Instance().IsPlayingOrPendingPlotSequences()) return false;
  // Reached only when the guide is about to start. A plot that plays or is pending has returned
  // above with the trigger still on, so the player is not stopped too early.
  StopPlayer();
  if (auto& tasks = TaskLogic::Instance(); tasks.FocusingTaskId != -1) tasks.ClearFocusingTaskId();
  return true;
}

bool ShowsPage(GuideTrigger& trigger) {
  // "SomePage" alone is due whenever that page is in front; "SomePage|7|2" also needs goal 2 of
  // task 7 to be under way. Two parts count like the name alone.
  const bool isBoundToTask = trigger.parameter.size() > 2;
  return IsCurrentPage(trigger.Word(0)) && (!isBoundToTask || IsInProgress(trigger.Number(1), trigger.Number(2)));
}

bool HasFlag(GuideTrigger& trigger) {
  // The battle state has to match: true asks for a battle, and a missing or unreadable third part
  // asks for none.
  const bool isOfBattle = text::Parse<bool>(trigger.Word(2)).value_or(false);
  return BattleViewManager::enabled() == isOfBattle && QxGuideFlagManager::Instance().GetFlagValue(trigger.Word(0));
}

// Who is past this already needs no lesson.
bool Spare(GuideTrigger& trigger) {
  // Finishes the bound task goal as well as the guide, so that the task does not wait for a lesson
  // that is never shown. The false keeps Tick from starting it.
  trigger.MarkTriggerFinish();
  GuideManagerBase::Instance()->MarkGuideCompleteAndSync(trigger.TriggerGuideId);
  return false;
}

std::shared_ptr<HeroData> FirstHero() {
  const auto heroes = Role().GetFormationHeros();
  return heroes.empty() ? nullptr : heroes.front();
}

bool LacksWeapon(GuideTrigger& trigger) {
  constexpr int weapon = 1, customEquipment = 1002;
  // Until that guide is complete, or while there is no hero, the trigger stays on and asks again
  // later.
  const auto hero = GuideManagerBase::IsGuideComplete(afterEquipment) ? FirstHero() : nullptr;
  if (!hero) return false;
  const auto isFilled = [](const auto& cell) { return cell->isFill; };
  const bool hasSome = std::ranges::any_of(Bag().CellsOf(customEquipment), isFilled);
  // Due only with no weapon worn and a filled cell in the bag. If either fails, the guide is
  // spared for good and not put off.
  return !hero->GetEquipByType(weapon) && hasSome ? true : Spare(trigger);
}

bool HasUnrefinedWeapon(GuideTrigger& trigger) {
  constexpr int weaponType = 1;
  const auto hero = GuideManagerBase::IsGuideComplete(afterEquipment) ? FirstHero() : nullptr;
  const auto weapon = hero ? hero->GetEquipByType(weaponType) : nullptr;
  // Having no weapon does not spare the guide: the trigger waits until one is worn. Level 0 is
  // then due, and 1 or more is spared.
  if (!weapon) return false;
  return weapon->refineLevel < 1 ? true : Spare(trigger);
}

bool SeesOwnCrew(GuideTrigger&) {
  const auto* page = IsCurrentPage("UIFormationPage") ? PageManager::Instance().GetPage<UIFormationPage>() : nullptr;
  return page && page->formationStyle == FormationStyle::SELF &&
         SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HeroAssist);
}

bool HasFocusWithoutUnion(GuideTrigger& trigger) {
  // Without a union the focus decides. Otherwise the task goal is finished, but the guide is not
  // marked complete here, unlike in Spare.
  if (Data<UnionData>().unionId == 0) return HasFocus(trigger);
  trigger.MarkTriggerFinish();
  return false;
}

bool HasFocusOutsideField(GuideTrigger& trigger) {
  if (!HasFocus(trigger)) return false;
  if (SceneManager::CurrentSceneType() != msg::SceneMapTypeEnum::MAP_TYPE_WILD) return true;
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("野外区域无法进行该引导任务",
                                                          TableType::TableTextFullContent);
  // Dropping the focus makes HasFocus false at the next tick, so the tip does not come up again
  // and again.
  TaskLogic::Instance().ClearFocusingTaskId();
  return false;
}

bool IsBackAtCopies(GuideTrigger&) { return IsCurrentPage("CopyPage") && GuideManagerBase::IsGuideComplete(23); }

bool MayDeclareSeaFight(GuideTrigger&) {
  return IsCurrentPage("UIUnionCommandPage") && GuideManagerBase::IsGuideComplete(commandCentreGuide) &&
         SwitchManager::Instance().GetSwitchStates("UnionSeaDeclareFight");
}

bool SeesCommandCentre(GuideTrigger& trigger) {
  if (!IsCurrentPage("UIUnionCommandPage")) return false;
  const auto& own = Data<UnionData>();
  if (own.isPlayerGuildUSF || own.isUnionGuildUSF) {
    GuideManagerBase::Instance()->MarkGuideCompleteAndSync(trigger.TriggerGuideId);
    return false;
  }
  return own.GetBuildingLev(msg::UnionBuilding::UNION_COMMAND_CENTER) > 0 &&
         SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_ShipSystem);
}

// With .goal = 0 and .fixed = "90004|90007", MarkTriggerFinish closes goal 90007 of task 90004,
// whatever the row's own parameter says.
constexpr GuideTriggerKind kinds[] = {
    {"ChatWithNPC", InTeam, Talks, {.goal = 2, .least = 5}},
    {"FirstEnterScene", InTeam, EntersScene, {.stopsOthers = false}},
    {"FirstEquip", NoWait, LacksWeapon, {.goal = 0, .fixed = "90004|90007"}},
    {"FirstRefine", NoWait, HasUnrefinedWeapon, {.goal = 0, .fixed = "90014|90019"}},
    {"FirstOpenPage", InTeamOrMatch, ShowsPage, {.goal = 1, .least = 1}},
    {"TriggerFlag", InTeam, HasFlag, {.least = 2}},
    {"HelpFightTrigger", NoWait, SeesOwnCrew},
    {"FocusTask", NoWait, HasFocus, {.stopsOthers = false, .goal = 0, .least = 2}},
    {"TaskAndTarget", NoWait, HasGoal, {.goal = 0, .least = 2}},
    {"UinonTipTrigger", NoWait, HasFocusWithoutUnion, {.stopsOthers = false, .goal = 0, .least = 2}},
    {"ReturnToCopyPage", InTeam, IsBackAtCopies},
    {"TaskAndTargetNotWild", NoWait, HasFocusOutsideField, {.stopsOthers = false, .goal = 0, .least = 2}},
    {"UnionDelcarTrigger", InTeamOrMatch, MayDeclareSeaFight},
    {"UnionSeaBattleTrigger", InTeamOrMatch, SeesCommandCentre, {.fixedGuideId = commandCentreGuide}},
};

bool IsBusy(GuideTriggerWait waits) {
  if (waits == NoWait) return false;
  if (TeamTools::PlayerIsInTeam()) return true;
  return waits == InTeamOrMatch && (LadderManager::Instance().IsExistenceMatchState() ||
                                    AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH);
}

std::optional<GuideTrigger> CreateTrigger(std::string_view name, int guideId) {
  const TableGuideTrigger* row = tableGuideTriggerDao.GetById(name);
  const GuideTriggerKind* kind = row ? Find(kinds, &GuideTriggerKind::type, row->TriggerType) : nullptr;
  if (!kind) return std::nullopt;
  const auto& options = kind->options;
  GuideTrigger made{.kind = kind, .TriggerGuideId = options.fixedGuideId > 0 ? options.fixedGuideId : guideId};
  const std::string_view parameter = options.fixed.empty() ? std::string_view(row->TriggerParam) : options.fixed;
  for (const auto part : text::Split(parameter, "|")) made.parameter.emplace_back(part);
  if (made.parameter.size() >= options.least) return made;
  Log::Error("the guide trigger {} has too short a parameter: {}", name, row->TriggerParam);
  return std::nullopt;
}
}

const std::string& GuideTrigger::Word(size_t index) const {
  static const std::string none;
  return index < parameter.size() ? parameter[index] : none;
}
int GuideTrigger::Number(size_t index) const { return text::ParseOr(Word(index), 0); }

void GuideTrigger::Tick() {
  // These two kinds are told by their functions; the others rest while a battle is on.
  const bool mayBelongToFight = kind->isDue == ShowsPage || kind->isDue == HasFlag;
  if (IsBusy(kind->waits) || (BattleViewManager::enabled() && !mayBelongToFight)) return;
  if (GuideManagerBase::IsGuideComplete(TriggerGuideId)) {
    isTriggering = false;
  } else if (kind->isDue(*this)) {
    // Turned off before the start, so that the next tick does not start the same guide again.
    isTriggering = false;
    GuideManagerBase::StartGuide(TriggerGuideId, 1, kind->options.stopsOthers);
  }
}

// A third part of 0 keeps the goal of a "TaskAndTarget" open.
void GuideTrigger::MarkTriggerFinish() {
  const bool keepsGoal = kind->type == "TaskAndTarget" && parameter.size() > 2 && Number(2) == 0;
  // A ChatWithNPC of five parts has goal 2: 3 < 5, so parts 2 and 3 name what is finished. A
  // FirstOpenPage with just a name has goal 1: 2 < 1 fails, and no task is touched.
  if (kind->options.goal + 1 < parameter.size() && !keepsGoal) {
    TaskManager::Instance().FinishTaskTarget(Number(kind->options.goal), Number(kind->options.goal + 1));
  }
  isTriggering = false;
}

void GuideTriggerManger::InitTrigger(const std::vector<int>& unCompleteIds) {
  for (const int guideId : unCompleteIds) {
    const TableGuideExtra* extra = TableGuideExtraBlo::GetById(guideId);
    if (!extra) continue;
    if (const auto made = CreateTrigger(extra->TriggerPrefabId, guideId)) {
      triggers.Set(std::string(extra->TriggerPrefabId), *made);
    }
  }
}

void GuideTriggerManger::SetTriggering(bool value) {
  // True also wakes triggers that have fired already; those whose guide is complete drop out again
  // in Tick.
  for (auto& [name, trigger] : triggers) trigger.isTriggering = value;
}

void GuideTriggerManger::Tick() {
  for (auto& [name, trigger] : triggers) {
    if (trigger.isTriggering) trigger.Tick();
  }
}

void GuideTriggerManger::MarkTriggerFinish(int guideId) {
  const TableGuideExtra* extra = TableGuideExtraBlo::GetById(guideId);
  if (!extra) return;
  // Triggers are kept by TriggerPrefabId and not by guide, hence the way through the table.
  for (auto& [name, trigger] : triggers) {
    if (name == extra->TriggerPrefabId) trigger.MarkTriggerFinish();
  }
}

void GuideTriggerManger::EnSureTriggerFinish(const std::vector<int>& completeGuideID) {
  for (const int guideId : completeGuideID) {
    const TableGuideExtra* extra = TableGuideExtraBlo::GetById(guideId);
    auto made = extra ? CreateTrigger(extra->TriggerPrefabId, guideId) : std::nullopt;
    // This trigger is made for the one call and never joins `triggers`: what lasts is the task
    // goal that it finishes.
    if (made) Guarded("guide trigger", [&] { made->MarkTriggerFinish(); });
  }
}
