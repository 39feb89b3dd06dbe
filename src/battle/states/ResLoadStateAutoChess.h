#pragma once
#include "battle/states/ResLoadStateChess.h"

// A round of auto-chess, which comes as a recording.
class ResLoadStateAutoChess : public ResLoadStateChess {
 public:
  using ResLoadStateChess::ResLoadStateChess;
  void OnRepalyDataCallback(const msg::Ref<msg::FightRoom>& fightData) override;
  void OnReplayDataFinishCallback() override;

 private:
  Routine Load();

  bool hasRoom = false;
};
