/*
 * Lists what the game modes drop during a festival and leads the player to the mode of a pressed
 * row. The award's condition type is turned into a drop kind, and that kind finds its entry in
 * dropModes both for the row's label and for the way there. A press runs from the row through
 * goAction to CallAction, which applies the entry's conditions before going.
 */
#include "features/welfare/shortcuts/FestivalDrop.h"

#include "base/Find.h"
#include "common/Journeys.h"
#include "common/SceneChecks.h"
#include "data/union/UnionData.h"
#include "features/biography/BiographyPageParam.h"
#include "features/copies/CopyPageParam.h"
#include "features/team/TeamTools.h"
#include "features/town/buttons/TownAction.h"
#include "scene/SceneManager.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static Class<DropItem> dropItemEntry{"DropItem"};
static Class<FestivalDrop> festivalDropEntry{"FestivalDrop"};

namespace {
using enum FestivalDropType;
using enum msg::ActivityRaidType;

struct DropMode {
  FestivalDropType kind;
  const char* label;
  std::function<void()> go;
  std::string_view feature = {};
  bool needsPeace = false;  // not where fights happen, nor behind the team's leader
};

// Makes the opener without opening anything: page and option are copied into it and used at the
// press.
std::function<void()> ToPage(const char* page, Any option = {}) {
  return [=] { OpenPage(page, option); };
}

void GoToPersonTasks() {
  CommonMethod::GoToPersonTasks();
  PageManager::Instance().CloseNormalUIs();
}

void GoToTeamTasks() {
  // Closing the pages is handed over as a callback, so GoToCrusadeFight decides whether and when
  // it happens.
  CommonMethod::GoToCrusadeFight([] { PageManager::Instance().CloseNormalUIs(); });
}

void GoHuntingInField() {
  // Following a leader is checked before the kind of scene, so a follower outside the wild is told
  // about the following.
  if (TeamTools::PlayerIsFollowing()) return Tip(T("NotBottingIsFollowing"));
  if (SceneManager::CurrentSceneType() != msg::SceneMapTypeEnum::MAP_TYPE_WILD) return Tip(T("CanNotBotArea"));
  OpenPage("SelectTargetPage");
}

// Find looks entries up by kind, so a kind should stand here once. Labels are text keys,
// translated when a row is filled. A kind missing here gets no label, and pressing its row goes
// nowhere.
const DropMode dropModes[] = {
    {SOLOSWEEP, "moduleName_03", ToPage("CopyPage", CopyPageParam{}), "Raid", true},
    {SAILLOG, "moduleName_02", ToPage("CharacterBiographyPage", BiographyPageParam{}), "SailLog", true},
    {SECRET_RAID, "moduleName_05", ToPage("NewActivityCopyPage", int{SECRET}), "ActivityRaid", true},
    {BREAK_RAID, "moduleName_04", ToPage("NewActivityCopyPage", int{BREAK}), "ActivityRaid", true},
    {EXP_RAID, "Copy_Experience", ToPage("NewActivityCopyPage", int{EXP}), "ActivityRaid", true},
    {COIN_RAID, "Copy_Gold", ToPage("NewActivityCopyPage", int{COIN}), "ActivityRaid", true},
    {TRAIN_RAID, "Copy_Training", ToPage("NewActivityCopyPage", int{TRAIN}), "ActivityRaid", true},
    {BLOODY_FIGHT, "Bloody_Fight", ToPage("BloodyFightPage"), "BloodyFight", true},
    {MAZE, "moduleName_06", [] { Tip(T("Activity_notImp")); }, "", true},
    {MSEA, "moduleName_07", ToPage("SeaTraderPage"), "", true},
    {EXPEDITION, "Expedition", ToPage("NauticaPage"), "Expedition"},
    {PERSONAL_TASK, "team_target_10", &GoToPersonTasks, "DailyActivity"},
    {TEAM_TASK, "Task_Team", &GoToTeamTasks},
    {UNION_TASK, "info_society", [] { TownAction::Press("Union"); }},
    {BOUNTY, "moduleName_20", ToPage("BountyHuntPage"), "BountyHunt"},
    {BOUNTY_BOSS, "Reward_Chief", ToPage("BountyHuntPage"), "BountyHunt"},
    {WORLD_BOSS, "StrongerChallenge", ToPage("WorldBossPage"), "WorldPersonBoss"},
    {GATHER, "wildGather", &GoHuntingInField, "Bot"},
    {KILL_MONSTER, "wildKill", &GoHuntingInField, "Bot"},
};

FestivalDropType DropKindOf(int conditionType, int activityType) {
  constexpr int additional = 6000;  // by this much the types of additional drops are higher
  // Additional drops share the kinds of the ordinary ones after the shift: condition 6003 of an
  // AdditionalDrop activity is looked up as 3, while in another activity 6003 stays as it is.
  const bool isAdditional = activityType == msg::ActivityType::AdditionalDrop;
  return FestivalDropData::GetFestivalDropType(isAdditional ? conditionType - additional : conditionType);
}
}

void FestivalDrop::ButtonAction::CallAction(FestivalDropType kind) {
  const auto* mode = Find(dropModes, &DropMode::kind, kind);
  // An unknown kind ends silently. The check for fights and following comes before the gate, so
  // the feature is not examined when the player may not leave anyway.
  if (!mode || (mode->needsPeace && CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing())) return;
  if (TownGate{.feature = mode->feature}.Lets()) mode->go();
}

void DropItem::InitData(const msg::ActivityAward& award, int activityType) {
  // The icon stands for a single item, so it is hidden both when the award is empty and when it
  // holds several.
  itemIcon.SetActive(award.awards.size() == 1);
  if (award.awards.size() == 1) itemIcon = *award.awards[0];
  actType = DropKindOf(award.conditionType, activityType);
  if (const auto* mode = Find(dropModes, &DropMode::kind, actType)) dropDesc = T(mode->label);
}

void FestivalDrop::Register() {
  if (contentText) contentText->SetText(T("LimitTimeRewardRule"));
}

void FestivalDrop::Refresh(const msg::ActivityDetail& detail) {
  demoItem.Show(detail.awards, [&](DropItem& row, const auto& award) {
    row.InitData(*award, detail.activityType);
    // Rows share one static handler; the row passes its own kind, which is why InitData must have
    // set actType before a press.
    row.goAction = &FestivalDrop::OnButtonClick;
  });
}

void FestivalDrop::OnButtonClick(FestivalDropType kind) {
  ButtonAction::CallAction(kind);
  // Sent after each press, even if CallAction refused to go.
  ServerDoPointManager::Instance().SendDoPointSoctet(NormalPointStepType::FestivalDrop);
}
