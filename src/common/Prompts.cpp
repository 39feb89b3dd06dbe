/*
 * Shows message boxes and short warnings and limits how often some of them return. Warnings share
 * one time in memory, while reminders keep a day and a flag in storage for each player and key.
 * CheckFightPowerByTips joins the parts: it checks strength, then the stored day, then asks and
 * stores the answer.
 */
#include "common/Prompts.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "data/formations/FormationData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "framework/storage/DataSave.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

namespace {
// One time for all keys; without a value until the first warning, which is therefore shown at
// once.
struct Warnings {
  std::optional<double> lastTime;
};

int Today() { return OnTheWall().Day(); }

// Key "FightPoint" of player 42 becomes "FightPoint42", so players don't share an answer.
std::string OfPlayer(const std::string& key) { return key + std::to_string(Me().playerId); }

bool HasWeakHero(const std::vector<std::shared_ptr<BattleHeroData>>& slots, double needValue) {
  // Slots without a hero are passed over, so an empty list has no weak hero. A hero with exactly
  // `needValue` is strong enough.
  return std::ranges::any_of(slots, [=](const auto& slot) {
    return slot && slot->battleHero && slot->battleHero->GetFightPower() < needValue;
  });
}

bool HasWeakHeroInFormation(double needValue) {
  const auto& formation = Role().curSelectFormation;
  return formation && HasWeakHero(formation->battleHeros, needValue);
}
}

void CommonMethod::ShowNormalMessageBox(const std::string& title, const std::string& message,
                                        Callback<void(int)> result) {
  MessageBoxManager::CreateMessageBox({.title = title, .content = message, .callback = std::move(result)});
}

void CommonMethod::ShowNormalMessageBox(const std::string& message, Callback<void(int)> result) {
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = message, .callback = std::move(result), .boxType = BoxType::TwoButtom});
}

void CommonMethod::PopMaterialLessTips() { GlobalLazyMessageManager::Instance().CreateGlobalPopTip("materialLess"); }

void CommonMethod::ShowWarningMessage(const std::string& key) {
  auto& lastTime = The<Warnings>().lastTime;
  const double now = TheClock().unscaledTime;
  // A dropped warning does not move the time: after one at 10.0, those at 10.4 and 11.0 are
  // dropped and one at 11.1 is shown.
  if (lastTime && now - *lastTime <= WarningInterval) return;
  lastTime = now;
  Tip(T(key));
}

// Stored as "26-0": the day, and whether to remind on it.
bool CommonMethod::CheckSaveToday(const std::string& key) {
  const auto stored = text::Split(DataSave::Instance().GetValue(OfPlayer(key), ""), "-");
  if (stored.size() != 2) {
    // Nothing usable is stored yet, so the day is written with the reminder still on, such as
    // "26-1".
    SaveToday(key, false);
    return true;
  }
  // Silent only for flag 0 on the stored day: "26-0" gives false on the 26th and true on the 27th,
  // "26-1" gives true on both.
  return stored[1] == "1" || text::Parse<int>(stored[0]) != Today();
}

void CommonMethod::SaveToday(const std::string& key, bool notShow) {
  DataSave::Instance().SetValue(OfPlayer(key), fmt::format("{}-{}", Today(), notShow ? 0 : 1));
}

bool CommonMethod::CheckFightPower(int64_t needValue) {
  return !HasWeakHeroInFormation(static_cast<double>(needValue));
}

void CommonMethod::CheckFightPowerByTips(double needValue, Callback<void()> withoutPrompt, Callback<void()> afterPrompt,
                                         const std::vector<std::shared_ptr<BattleHeroData>>* heros) {
  const bool isWeak = heros ? HasWeakHero(*heros, needValue) : HasWeakHeroInFormation(needValue);
  // The day is looked up only for weak heroes, so a strong formation writes nothing to storage.
  if (!isWeak || !CheckSaveToday("FightPoint")) return withoutPrompt();
  const auto answer = [afterPrompt = std::move(afterPrompt)](MessageBoxButtonType pressed, bool notAgain) {
    // Any other button ends it here: neither callback runs and the tick is not stored.
    if (pressed != MessageBoxButtonType::Ok) return;
    SaveToday("FightPoint", notAgain);
    afterPrompt();
  };
  MessageBoxManager::CreateTogglePromptMessageBox(T("Tip"), T("Not_FightPoint"), T("Not_FightPoint_Hint"), false,
                                                  answer);
}
