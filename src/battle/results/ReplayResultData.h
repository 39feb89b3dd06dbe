#pragma once
#include "base/Any.h"
#include "battle/exports/FightExport.h"

namespace msg {
struct FightRole;
struct FightRoom;
}

struct ReplayPlayerData {
  int64_t pid = 0;
  int sid = 0;
  std::string nickName{};
  int level = 0, styleId = 0, fashionId = 0;  // the last two make the portrait
};

// The result of a battle that no settlement follows: who fought, and who won. Resolves keep it by value.
struct ReplayResultData {
  ReplayResultData() = default;
  explicit ReplayResultData(const msg::Ref<msg::FightRoom>& data);
  static msg::Ref<msg::FightRole> GetCaptianRole(const msg::FightRoom& data, FightCampEnum camp);
  static void SetWinner(Any& resultData, bool isLeftWin);  // if it holds one of these

  ReplayPlayerData leftData, rightData;
  bool isLeftWin = false;
};
