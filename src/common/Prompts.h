#pragma once
#include <span>
#include <string>

#include "base/Callback.h"

class BattleHeroData;

// Questions and warnings that many features put to the player.
namespace CommonMethod {
void ShowNormalMessageBox(const std::string& title, const std::string& message, Callback<void(int)> result);  // "OK"
void ShowNormalMessageBox(const std::string& message, Callback<void(int)> result);  // with "Cancel" too
void PopMaterialLessTips();

constexpr double WarningInterval = 1;             // seconds
void ShowWarningMessage(const std::string& key);  // dropped if another has just been shown

// "Do not remind me today", remembered for each player. Today is the day of the month.
bool CheckSaveToday(const std::string& key);  // whether to remind
void SaveToday(const std::string& key, bool notShow);

// Whether every hero of the current formation is that strong.
bool CheckFightPower(int64_t needValue);
// Goes on at once by `withoutPrompt`, or warns of a hero who is too weak and goes on by `afterPrompt` if the player
// wants to. Without heroes those of the current formation count.
void CheckFightPowerByTips(double needValue, Callback<void()> withoutPrompt, Callback<void()> afterPrompt,
                           const std::vector<std::shared_ptr<BattleHeroData>>* heros = nullptr);
}
