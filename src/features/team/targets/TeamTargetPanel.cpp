/*
 * Lets the leader pick a new target and a range of levels for the team. OpenChangeTarget starts
 * from the team's own values; a selection in the column then resets both wheels to the range of
 * that target. The wheels write into TeamData's TargetLevel, from which the confirm button reads
 * the range it sends. The panel does not hide on confirming but when ON_TEAM_TARGET_CHANGET
 * arrives.
 */
#include "features/team/targets/TeamTargetPanel.h"

#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "framework/events/EventManager.h"

static Class<TeamTargetPanel> teamTargetPanelEntry{"TeamTargetPanel"};

// Both levels in one number.
static constexpr int lowBits = 12, lowMask = 0xFFF;
static int LowLevel() { return Data<TeamData>().TargetLevel & lowMask; }
static int HighLevel() { return Data<TeamData>().TargetLevel >> lowBits & lowMask; }
static void SetLevels(int low, int high) {
  // Levels 10 and 60 become 10 + 60 * 4096 = 245770. Each half holds at most 4095; higher bits are
  // cut off.
  Data<TeamData>().TargetLevel = (low & lowMask) | (high & lowMask) << lowBits;
}

void TeamTargetPanel::OnEnable() {
  On(CommonEvent::ON_TARGET_SELECT, &TeamTargetPanel::OnTargetSelect);
  On(CommonEvent::ON_TEAM_TARGET_CHANGET, &TeamTargetPanel::Hide);
  // Each wheel replaces its own half and puts the other back unchanged.
  targetLevelLeft->selected = [](int level) { SetLevels(level, HighLevel()); };
  targetLevelRight->selected = [](int level) { SetLevels(LowLevel(), level); };
}

void TeamTargetPanel::OpenChangeTarget() {
  constexpr int withoutNone = 1;
  auto& data = Data<TeamData>();
  if (!data.CurrentTeam() || !data.CurrentTeam()->target) return;
  const msg::TeamTarget target = *data.CurrentTeam()->target;
  data.CurrentTargetId = target.targetId;
  data.CurrentTargetData = TeamData::GetTargetData(target.targetId);
  // Must precede CreateTab: OnEnable registers the handler for the selection that CreateTab
  // raises.
  node.SetActive(true);
  targetTab->CreateTab(withoutNone);
  // The selection has just set the wheels to the full range of the target, so the team's own
  // levels are put back. If the column chose another target, those levels do not belong to it and
  // the full range stays.
  if (data.CurrentTargetId == target.targetId) ShowLevels(target.levelLow, target.levelHigh);
}

void TeamTargetPanel::OnTargetSelect(const TeamData::Target& target) {
  auto& data = Data<TeamData>();
  data.CurrentTargetData = target;
  data.CurrentTargetId = target->targetId;
  ShowLevels(target->lowLevel, target->highLevel);
}

void TeamTargetPanel::ShowLevels(int low, int high) {
  const auto& target = Data<TeamData>().CurrentTargetData;
  if (!target) return SetLevels(low, high);
  targetLevelLeft->Show(target->lowLevel, target->highLevel, low);
  targetLevelRight->Show(target->lowLevel, target->highLevel, high);
  // For a team of 1 to 80 and a target of 10 to 60 the wheels stop at 10 and 60, and these are
  // stored.
  SetLevels(targetLevelLeft->Chosen(), targetLevelRight->Chosen());  // a team may be open to more than its target
}

void TeamTargetPanel::OnBtnCtConfirmClick() {
  const auto& data = Data<TeamData>();
  if (!data.CurrentTeam()) return;
  // The wheels do not limit each other: 50 on the left and 20 on the right are sent as 20 to 50.
  const auto [low, high] = std::minmax({LowLevel(), HighLevel()});
  // Ends an earlier change that may still be waiting for the matching to stop, so that just the
  // last confirmed one is sent.
  StopAll();
  Run(ChangeTarget(data.CurrentTeam()->teamId, data.CurrentTargetId, low, high));
}

// The server looks for members by the old target until it is told not to.
Routine TeamTargetPanel::ChangeTarget(int64_t teamId, int targetId, int low, int high) {
  auto& state = TeamStateManager::Instance();
  if (state.IsMatching()) {
    TeamMsg::CSAutoMatch(msg::TeamMemberType::TEAM_LEADER, state.AutoMatchTarget, AutoMatchFlag::CancelMatch, teamId);
    co_await Until([&] { return !state.IsMatching(); });
  }
  TeamMsg::CSChangeTeamTarget(teamId, targetId, low, high);
}

template ClassInfo& ClassInfo::Of<TeamTargetPanel>();
