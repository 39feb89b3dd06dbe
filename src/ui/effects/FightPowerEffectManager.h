#pragma once
#include "ui/effects/UIEffectManager.h"

enum class FightPowerPlayState { Never, Always, OnlyIncrease, OnlyDecrease };

struct FightPowerEffectCommand {
  int64_t DeltaValue = 0;
  bool isHiding = false;  // held back by an open group
};

// Shows a banner when the player's fight power changes. Of the changes that wait only the newest counts.
class FightPowerEffectManager : public Component {
 public:
  static constexpr int FightPowerIncreaseEffectId = UIEffectResId::EffectId_ZhanLi_TiSheng;
  static constexpr int FightPowerDecreaseEffectId = UIEffectResId::EffectId_ZhanLi_XiaJiang;

  static FightPowerEffectManager& Instance() { return UIEffectManager::Beside<FightPowerEffectManager>(); }

  void InitializeFightPowerListener();
  void UnInitializeFightPowerListener() { session.End(); }
  void DoReset();
  Scope& Lasting() { return session; }

  void OnRecevieFightPowerChanged(int64_t delta);

  // A page that celebrates by itself holds the banner back until it is done.
  void BeginDelayPlayingGroup();
  void EndDelayPlayingGroup();
  void BeginMergeGroup();
  void EndMergeGroup();

  FightPowerPlayState CurPlayState() const { return m_curPlayState; }
  void SetPlayState(FightPowerPlayState state) { m_curPlayState = state; }
  void SetEnablePlay(bool isEnable) {
    SetPlayState(isEnable ? FightPowerPlayState::Always : FightPowerPlayState::Never);
  }

  void OnFrame() override;

 private:
  void Play(int64_t delta);
  bool CheckEnv(int64_t delta) const;

  std::optional<FightPowerEffectCommand> pending;
  bool isDelaying = false, isMerging = false;
  FightPowerPlayState m_curPlayState = FightPowerPlayState::Always;
  UIEffectManager::Effect curPlay;
  Scope session;
};

// Holds the banner back for as long as it lives: `const FightPowerHold hold;` in the routine that celebrates.
class FightPowerHold {
 public:
  FightPowerHold() { manager->BeginDelayPlayingGroup(); }
  ~FightPowerHold() {
    if (manager) manager->EndDelayPlayingGroup();
  }
  FightPowerHold(const FightPowerHold&) = delete;

 private:
  Handle<FightPowerEffectManager> manager{FightPowerEffectManager::Instance()};
};
