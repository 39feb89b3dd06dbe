/*
 * Keeps this device's copy of the mode's state as the server tells it, and raises events so that
 * pages can redraw. Full states, which follow a request for the data, a choice of raid or a run
 * given up, pass through SetData. News of revives and chests only patch the counters, a hero or a
 * stage. SetData compares old with new before it overwrites, so the order of its steps matters.
 */
#include "features/challenges/bloody_fight/BloodyFightData.h"

#include "base/Log.h"
#include "battle/FightType.h"
#include "features/challenges/Events.h"
#include "features/rewards/ShowReceived.h"
#include "features/tasks/DailyActivityManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/ModuleEntrance.h"
#include "queries/TableBloodyFightBlo.h"
#include "startup/GameMain.h"
#include "ui/boxes/Confirm.h"

static const LoginDataEntry<BloodyFightData> bloodyFightDataEntry;

static const ModuleEntrance bloodyFightEntrance{
    "BloodyFight", [](const ModuleArguments&) {
      // Both flags must be 1 for the page to open. Otherwise the player is shown the opening time,
      // or nothing if the activity is unknown.
      const auto info =
          DailyActivityManager::Instance().GetDailyActivityInfo(msg::DailyActivityModuleType::BLOOD_BATTLE_TYPE);
      if (!info) return;
      if (info->isOpen == 1 && info->isSysOpen == 1) return OpenPage("BloodyFightPage");
      Tip(info->openTime);
    }};

void BloodyFightData::Listen() {
  On([this](const msg::SCBloodyFightGetData& told) { SetData(told.data); });
  On([this](const msg::SCBloodyFightSelectRaid& told) { SetData(told.data); });
  On([this](const msg::SCBloodyFightReelect& told) { SetData(told.data); });
  On(&BloodyFightData::OnHeroRevived);
  On([this](const msg::SCBloodyFightBuyReviveTimes& told) { TakeRevives(told.reviveData); });
  On(&BloodyFightData::OnChestOpened);
  On([](const msg::SCBloodyFightBattleStart& started) {
    // A sweep has no battle to enter; the page that runs the sweeps waits for its settlement
    // instead.
    if (started.isSweep) return;
    ClosePage("BloodyFightFormationPage");
    GameMain::ToBattle(FightType::BloodyFight);
  });
}

void BloodyFightData::Reset() {
  BFRun::Reset();
  // The state has two bases. The cast assigns defaults to this one alone, after BFRun has reset
  // its own part.
  static_cast<BloodyFightState&>(*this) = {};
}

int BloodyFightData::RequiredHeroLevel() const {
  // A stage without a row in the table demands no level.
  return FieldOr(TableBloodyFightBlo::GetBloodyFightTollgateById(GetCurTollgateId(false)),
                 &TableBloodyFightRaidTollgate::requiredHeroLevel, 0);
}

std::string BloodyFightData::GetStarProcess() const {
  int earned = 0;
  for (const auto& stage : tollgates)
    earned += std::accumulate(stage.starProgresses.begin(), stage.starProgresses.end(), 0);
  // Each stage counts for three stars: four stages, one with 3 earned and one with 2, give "5/12".
  return fmt::format("{}/{}", earned, tollgates.size() * std::tuple_size_v<decltype(BFTollgateData::starProgresses)>);
}

bool BloodyFightData::CanReturnToMainManual() const {
  const auto raid = EventIsOpen() && selectedRaidId > 0 ? SelectedRaid() : nullptr;
  return raid && !raid->battled;
}

// ---- What the server tells

void BloodyFightData::SetData(const msg::Ref<msg::BloodyFightData>& data) {
  if (!data) return;
  const int raidBefore = std::exchange(selectedRaidId, data->selectedRaidId);
  // `known` must be looked up before `raids` is replaced below, or the old and new `unlockSweep`
  // could not be compared. The flag is set only if the same raid was chosen before and went from
  // locked to unlocked, so neither a login nor a new choice sets it.
  const auto known = SelectedRaid(), told = Find(data->raidDatas, &msg::BloodyFightRaidData::raidId, selectedRaidId);
  OpenSweep = raidBefore == selectedRaidId && known && told && !known->unlockSweep && told->unlockSweep;
  if (!data->raidDatas.empty()) raids = data->raidDatas;
  // An empty list leaves the former stages in place. The heroes below are different: they are
  // replaced even by an empty list.
  if (!data->tollgateDatas.empty()) TakeTollgates(data->tollgateDatas, raidBefore);
  reselect = data->reelect;
  heros.clear();
  for (const auto& hero : data->heroDatas)
    heros[hero->heroId] = {.heroId = hero->heroId, .state = hero->state, .hp = hero->hp, .anger = hero->anger};
  // Comes after the stages and heroes, because who may fight now depends on them.
  RestoreFormation();
  if (data->reviveData) {
    remainReviveTimes = data->reviveData->remainReviveTimes;
    remainBuyReviveTimes = data->reviveData->remainBuyReviveTimes;
    buyReviveCost = data->reviveData->buyReviveTimesCost;
  }
  chestAwardRate = data->chestAwardsRatio;
  openLeftTime = data->openLeftTime;
  // Raised last, so that listeners find the whole state renewed.
  EventManager::TriggerEvent(CommonEvent::ON_BF_DATA_CHANGE);
}

// Remembers what has changed, for the page to show. Of a raid that was just chosen that is its first stage, and after a
// login nothing.
void BloodyFightData::TakeTollgates(const std::vector<msg::Ref<msg::BloodyFightTollgateData>>& told, int raidBefore) {
  const auto before = std::exchange(tollgates, {});
  for (const auto& stage : told) {
    tollgates.push_back({.num = static_cast<int>(tollgates.size()) + 1,
                         .tollgateId = stage->tollgateId,
                         .raidId = selectedRaidId,
                         .state = stage->state,
                         .starProgresses = StarsOf(stage->starProgresses),
                         .gotChestAwards = stage->gotChestAwards});
  }
  changedTollgates.clear();
  if (raidBefore == selectedRaidId) {
    // Stages are compared by position. If stage 3 has just been passed and stage 4 opened, both
    // are recorded with their old states, Current and Locked. The smaller size guards against
    // lists of different lengths.
    for (size_t i = 0; i < std::min(before.size(), tollgates.size()); ++i) {
      if (before[i].state != tollgates[i].state) changedTollgates[before[i].tollgateId] = before[i];
    }
  } else if (raidBefore != -1) {
    // The caller passes no empty list, so there is a first stage. Its record keeps the default
    // state, Locked.
    const int first = tollgates.front().tollgateId;
    changedTollgates[first] = {.num = 1, .tollgateId = first, .raidId = selectedRaidId};
  }
}

void BloodyFightData::TakeRevives(const msg::Ref<msg::BloodyFightReviveData>& told) {
  if (!told) return;
  remainReviveTimes = told->remainReviveTimes;
  remainBuyReviveTimes = told->remainBuyReviveTimes;
  buyReviveCost = told->buyReviveTimesCost;
  EventManager::TriggerEvent(CommonEvent::ON_BF_REVIVE_DATA_CHANGE);
}

void BloodyFightData::OnHeroRevived(const msg::SCBloodyFightReviveHero& told) {
  // Looking first keeps the `[]` below from adding a hero who does not take part. Only health and
  // state are taken over; anger stays as it was.
  if (const auto& revived = told.heroData; revived && heros.contains(revived->heroId)) {
    heros[revived->heroId].hp = revived->hp;
    heros[revived->heroId].state = revived->state;
    EventManager::TriggerEvent(CommonEvent::ON_BF_SELECT_HERO_CHANGE, int{revived->heroId});
  } else if (revived) {
    Log::Error("复活角色不存在 ID:{}", int{revived->heroId});
  }
  TakeRevives(told.reviveData);
}

void BloodyFightData::OnChestOpened(const msg::SCBloodyFightGetChestAwards& told) {
  ShowReceived(told.awards);
  if (!told.tollgateData) return;
  const int id = told.tollgateData->tollgateId;
  // Searches the list itself, since GetTollgate gives only a const pointer and the stage is
  // changed here. Its number and raid stay.
  const auto stage = std::ranges::find(tollgates, id, &BFTollgateData::tollgateId);
  if (stage == tollgates.end()) {
    Log::Error("找不到关卡 ID:{}", id);
  } else {
    stage->gotChestAwards = told.tollgateData->gotChestAwards;
    stage->starProgresses = StarsOf(told.tollgateData->starProgresses);
    stage->state = told.tollgateData->state;
    EventManager::TriggerEvent(CommonEvent::ON_BF_SELECT_TOLLGATE_CHANGE, id);
  }
}
