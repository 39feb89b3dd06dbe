#pragma once
#include "battle/entrance/EntranceAnim.h"
#include "battle/entrance/EntranceWave.h"
#include "battle/states/BattleState.h"

// Opens a battle, and each of its later waves.
class EntranceState : public BattleState {
 public:
  enum class EntranceStep { None, Internal, WaveEnter, EntranceAnim, RoundingEffect, Done };

  using BattleState::BattleState;
  void Enter() override;
  void Update() override;

  void SkipEntranceState();
  void OnNotifyRefresh();  // the server has sent the whole room anew

  EntranceStep curStep = EntranceStep::None;

 private:
  void Begin(EntranceStep step) { curStep = step, passTime = 0; }
  void EntranceWavePlay();
  void ShowNextView();
  void EntranceAnimPlay();
  void ShowRoundingEffect();
  void StartRoundingCamera();
  void ResetPositions();
  void HandOver();
  void ShowBountyTipOnceADay();

  EntranceAnim entranceAnim;
  EntranceWave entranceWave;
  float passTime = 0;
};
