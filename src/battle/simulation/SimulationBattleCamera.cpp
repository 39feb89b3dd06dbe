/*
 * Defines the camera of the show from an entrance, a running and a result part. The running part
 * builds on the one for huge bosses, and while it is active it listens to SimulationBattleManager
 * for mighty blows.
 */
#include "battle/cameras/rigs/HugeBossBattleCamera.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "engine/templates/Class.h"

namespace {
// Moves up while the heroes attack, and blurs at their mighty blows.
class SimulationBattleCameraRunning : public HugeBossBattleCameraRunning {
 public:
  void Play() override {
    HugeBossBattleCameraRunning::Play();
    // Must be matched by the removal in Reset(), which names the same object and method; otherwise
    // blows would still reach a camera part that has ended.
    SimulationBattleManager::Instance().OnSpecialCamEffect.Add({this, &SimulationBattleCameraRunning::OnSpecialEffect});
  }
  void Reset() override {
    HugeBossBattleCameraRunning::Reset();
    SimulationBattleManager::Instance().OnSpecialCamEffect.Remove(
        {this, &SimulationBattleCameraRunning::OnSpecialEffect});
  }

 private:
  // Ignores the given position: the slide always goes to the offset set in the template.
  Vec3 SlideTo(Vec3) const override { return attackOffset; }
  void OnSpecialEffect() {
    // Switched off first, so that a blur still showing from the last blow starts afresh.
    blurEffect.SetActive(false);
    blurEffect.SetActive(true);
  }

  Setting<Vec3> attackOffset{this, "curTargetPos"};
  Maybe<Node> blurEffect{this, "blurEffect"};
};

class SimulationBattleCamera : public BattleCameraBase {
  AllStates States() const override { return {entranceLogic, runningLogic, resultLogic}; }

  Needs<BattleCameraEntrance> entranceLogic{this};
  Needs<SimulationBattleCameraRunning> runningLogic{this};
  Needs<HugeBossBattleCameraResult> resultLogic{this};
};

Class<SimulationBattleCamera> simulationCameraEntry{"SimulationBattleCamera"};
Class<SimulationBattleCameraRunning> simulationRunningEntry{"SimulationBattleCameraRunning"};
}
