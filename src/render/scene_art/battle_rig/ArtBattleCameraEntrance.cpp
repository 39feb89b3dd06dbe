/*
 * Plays the opening camera moves one step after another. OnFrame adds the passed time, then either
 * samples the step's curves into a pose and a field of view or begins the next step. A step
 * without a record halts the play, since OnFrame then returns before it counts any time.
 */
#include "render/scene_art/battle_rig/ArtBattleCameraEntrance.h"

#include "render/scene_art/battle_rig/ArtCameraArgs.h"

static Class<ArtBattleCameraEntrance> artEntranceEntry{"ArtBattleCameraEntrance"};

auto ArtBattleCameraEntrance::GetStepInfo(EntranceStep step) const -> const ArtEntranceStepInfo* {
  const auto found = std::ranges::find(*allStepInfos, step, &ArtEntranceStepInfo::step);
  return found == allStepInfos->end() ? nullptr : &*found;
}

void ArtBattleCameraEntrance::Begin(EntranceStep step) {
  curStep = step;
  curStepPassTime = 0;
}

void ArtBattleCameraEntrance::OnFrame() {
  const auto* curStepInfo = curStep == EntranceStep::None ? nullptr : GetStepInfo(curStep);
  if (!curStepInfo) return;
  curStepPassTime += TheClock().delta;
  // This also guards the division below: a duration of 0 is already reached here.
  if (curStepPassTime >= curStepInfo->duration) return NextStep();
  Sample(*curStepInfo, curStepPassTime / curStepInfo->duration);
}

void ArtBattleCameraEntrance::Sample(const ArtEntranceStepInfo& move, float part) const {
  // From 10 to 20 with the curve at 0.5 gives 15; a curve above 1 goes past the end value.
  const auto along = [=](auto from, auto to, const Curve& curve) { return from + (to - from) * curve.At(part); };
  const ArtCameraArgs now{along(move.fromPos, move.endPos, move.posCurve),
                          along(move.fromEuler, move.endEuler, move.eulerCurve),
                          along(move.fromDis, move.endDis, move.disCurve)};
  now.Pose(*cameraAxis, *distanceTrans);
  if (*theCamera) (*theCamera)->SetFov(along(move.fromFov, move.endFov, move.fovCurve));
}
