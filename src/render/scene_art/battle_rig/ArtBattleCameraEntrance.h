/*
 * Declares the opening moves as a list of records, each for one step, together with the state of
 * their playback. Begin sets the step and clears its time together, and both Play and NextStep go
 * through it. NextStep counts the enum upwards, so the order of its names is the order of play.
 */
#pragma once
#include "engine/animation/Curve.h"
#include "engine/cameras/Camera.h"
#include "engine/templates/Links.h"

// The moves with which a fight opens: from `Enter` on, until a step is missing.
class ArtBattleCameraEntrance : public Component {
 public:
  enum class EntranceStep { None, FirstBack, Enter, Enter2EnemyShow, EnemyShow, EnterWait, End, Done };
  struct ArtEntranceStepInfo {
    float duration = 0;
    Vec3 fromPos{}, endPos{};
    Curve posCurve{};
    Vec3 fromEuler{}, endEuler{};
    Curve eulerCurve{};
    float fromDis = 0, endDis = 0;
    Curve disCurve{};
    float fromFov = 0, endFov = 0;
    Curve fovCurve{};
    EntranceStep step = EntranceStep::None;
  };

  void Play() { Begin(EntranceStep::Enter); }
  // From Enter, 2, it goes to Enter2EnemyShow, 3. A gap in the records stops the play even when
  // later steps have one.
  void NextStep() { Begin(EntranceStep(std::to_underlying(curStep) + 1)); }
  const ArtEntranceStepInfo* GetStepInfo(EntranceStep step) const;

  Links<Handle<Node>> cameraAxis{this, "cameraAxis"}, distanceTrans{this, "distanceTrans"};
  Links<Handle<Camera>> theCamera{this, "theCamera"};
  Setting<std::vector<ArtEntranceStepInfo>> allStepInfos{this, "allStepInfos"};
  EntranceStep curStep = EntranceStep::None;

  void OnFrame() override;

 private:
  void Begin(EntranceStep step);
  void Sample(const ArtEntranceStepInfo& move, float part) const;

  float curStepPassTime = 0;
};
