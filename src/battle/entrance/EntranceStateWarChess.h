#pragma once
#include "battle/cameras/PlayCameraAni.h"
#include "battle/states/BattleState.h"

class WarChessModel;

// A move of war chess begins at once, unless it is a duel: then clouds hide the way to the arena.
class EntranceStateWarChess : public BattleState {
 public:
  enum class SinglePKStep { None, CameraZoom, CameraZoomWait, Ready, CameraFeature, Begin };
  static constexpr float LOADINGDELAY = 0.4f, SHOWCLOUDDELAY = 0.6f, CAMERASCALE = 6;

  using BattleState::BattleState;
  void Enter() override;
  void Update() override;
  void Leave() override;
  void OnCameraZoomOverCallBack() { duel.isZoomed = true; }

 private:
  struct Duel {
    SinglePKStep step = SinglePKStep::None;
    std::optional<PlayCameraAni> playCameraAni{};
    bool isZoomed = false, isPlaced = false, isPlayEnterAniFinish = false;
    float enterAniLength = 0, loadingDelay = 0, showCloudDelay = 0;
  };

  WarChessModel& Model() const;
  void Zoom();
  void WaitForZoom(float seconds);
  void GetReady(float seconds);
  void PlaceDuellists();
  void BeginFeature();
  void PlayFeature(float seconds);
  void PlayIdle();
  void NextState();

  Duel duel;
};
