/*
 * Builds the column of targets that the player may choose and keeps one head selected. CreateTab
 * rebuilds the list from TeamData, filters it, and InitTab selects the head that fits
 * CurrentTargetId. Later presses arrive in OnSelected. OnFrame repeats the requests for teams and
 * match numbers at intervals, for whichever target is current by then.
 */
#include "features/team/targets/TargetTab.h"

#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "features/team/TeamMsg.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/team.h"

static Class<TargetTab> targetTabEntry{"TargetTab"};

static constexpr float askAgainSeconds = 10;

static bool MayChoose(const TargetTabData& target) {
  using enum ModuleSwitchType;
  static constexpr std::pair<int, ModuleSwitchType> switches[] = {
      {msg::TeamTargetType::TEAM_TARGET_SWEEP, Switch_RaidSweep},
      {msg::TeamTargetType::TEAM_TARGET_TASK, Switch_DailyTask},
      {msg::TeamTargetType::TEAM_TARGET_WILD_HOOK, Switch_Bot}};
  // A type without an entry here depends on the level alone; both level bounds are inclusive.
  const auto* gate = Find(switches, [&](const auto& each) { return each.first == target.targetType; });
  return target.lowLevel <= Me().level && Me().level <= target.highLevel &&
         (!gate || SwitchManager::Instance().GetSwitchStatesBySwitchType(gate->second));
}

// The list that was given stays whole: others look names up in it.
TargetTabData::List TargetTab::FilterTarget(const TargetTabData::List& targets) {
  TargetTabData::List left;
  for (const auto& target : targets) {
    if (!MayChoose(*target)) continue;
    // Copied because its group is replaced by the filtered one. A head that is refused takes its
    // whole group with it.
    left.push_back(std::make_shared<TargetTabData>(*target));
    left.back()->subTarget = FilterTarget(target->subTarget);
  }
  return left;
}

void TargetTab::CreateTab(int start) {
  auto& team = Data<TeamData>();
  team.ParseTeamTarget();
  shown = FilterTarget(team.TargetTabList());
  // The cut is limited to the length, so a start beyond the end leaves an empty column.
  shown.erase(shown.begin(), shown.begin() + std::min<ptrdiff_t>(start, std::ssize(shown)));
  InitTab();
}

// The ids of a group lie between that of its head and that of the next head.
void TargetTab::InitTab() {
  const int wanted = Data<TeamData>().CurrentTargetId;
  sourceObj.Show(shown, [this](TargetItem& item, const auto& target) {
    item.pressed = {this, &TargetTab::OnSelected};
    item.SetData(target);
  });
  Handle<TargetItem> chosen;
  for (const auto& item : sourceObj.Shown()) {
    const int id = item->Target()->targetId;
    // With heads 100 and 200, a wanted 150 ends on 100, whose group then looks for 150 itself.
    // This needs heads in ascending order of id. Zero matches just an entry with id 0, otherwise
    // nothing is selected.
    if (wanted == 0 ? id == 0 : id <= wanted) chosen = item;
  }
  if (chosen) chosen->Choose(true, false);
  msgCounter.Redefine(askAgainSeconds);
}

void TargetTab::OnSelected(TargetItem& pressed) {
  msgCounter.Reset();
  for (const auto& item : sourceObj.Shown()) {
    // The pressed entry is left out: deselecting it would fold its group first, and the toggle
    // below would then always open it again.
    if (item.Get() != &pressed) item->Choose(false, true);
  }
  pressed.Choose(true, true);
}

void TargetTab::OnFrame() {
  if (msgCounter.IsZero() || !msgCounter.Increase(TheClock().delta)) return;
  msgCounter.Reset();
  TeamMsg::CSTeamList(Data<TeamData>().CurrentTargetId);
  TeamMsg::CSMatchNum(Data<TeamData>().CurrentTargetId);
}

template ClassInfo& ClassInfo::Of<TargetTab>();
