#pragma once
#include "protocol/war_chess.h"

enum class WarChessCopyState { None, ResLoad, LevelUp, BlueRound, RedRound, End };

// What the server told of the copy that is being played.
struct WCCopyData {
  int chapterId = 0;
  int round = 0;  // 0 while the team is being arranged
  int mapId = 0;
  int currRound = 0;  // whose turn it is
  msg::Ref<msg::WarChessMap> mapData;
  WarChessCopyState currState = WarChessCopyState::None;  // where the copy is to go next
  int playerCamp = 0, enermyCamp = 0;
  std::vector<int> heroList;   // the team: who stands on the cell at the same place of `heroGrids`, or 0
  std::vector<int> heroGrids;  // where the team begins
  std::map<int, msg::Ref<msg::WarChessHeroHp>> heroHps;  // by hero, of those that are hurt
  msg::Ref<msg::WarChessRefreshMap> refreshMap;          // held back until an attack was shown
  int curBuyHpTimes = 0;
  int skipState = msg::WarChessChapterSkipEnum::cantSkip;
};
