/*
 * Declares the loading state as a step machine: callbacks deliver the room and the progress of the
 * players, and Update reads the flags they and the scene routine leave behind to choose the next
 * step.
 */
#pragma once
#include <map>

#include "battle/states/BattleState.h"
#include "engine/routines/Routine.h"

struct TableSceneFight;
namespace msg {
struct LoadProgress;
}

// From the request to the entrance: waits for the room, loads ground, panel and units, and waits for the other players.
class ResLoadState : public BattleState, public IResLoadState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;
  void Leave() override;

  void OnFightDataCallback(const msg::SCFightBegin& begin) override;
  void OnRepalyDataCallback(const msg::Ref<msg::FightRoom>& fightData) override { InitFightData(fightData); }
  void OnReplayDataFinishCallback() override;
  void UpdateLoadProgress(const std::vector<msg::Ref<msg::LoadProgress>>& progresses);
  bool IsNoticeLoadOver() const;
  float GetLoadProgress() const;  // percent

 private:
  // Keep the order, because GetLoadProgress treats everything from LoadEnd on as complete.
  enum class ResLoadStep { None, PlayVs, LoadData, LoadScene, LoadUnitAndOthers, LoadEnd, PlayVsEnd, Over };
  void LoadData();
  bool HasWaited(double seconds) const;
  void AwaitData() const;
  void AwaitOthers();
  void InitFightData(const msg::Ref<msg::FightRoom>& roomData);
  Routine LoadScene();
  void LoadUnitAndOthers();
  void EndLoading();
  void Finish();
  bool IsOpeningOver() const;
  bool HasPlayed(std::string_view versusClip);

  ResLoadStep loadStep = ResLoadStep::None;
  // Null when the fight has no scene row; set by LoadScene, so it is not to be read before that
  // step is over.
  const TableSceneFight* dictScene = nullptr;
  std::map<int64_t, bool> loadProgress;  // whether each player has finished
  // isDataLoaded lets the load start once per Enter.
  bool isDataLoaded = false, isSceneLoadComplete = false, isLoadAni = false;
  float totalEplasedTime = 0, playVsPassTime = 0;
  // Taken from different clocks, real and unscaled time, so never subtract one from the other.
  double beginTime = 0, askedAt = 0;
  // The reconnect request; Leave stops it.
  Running asking;
};
