/*
 * Leads a camera along moves between two poses. ExecuteCameraAnimation reads the moves, chains
 * their start times and prepares them; DoPrepare turns both ends into world poses through PoseAt,
 * and Place sets the camera between them as the controller updates. The anchors are looked up in
 * preparation, so one that walks off later does not bend a move already prepared. DoPrepare has to
 * run before Place, which reads start and goal.
 */
#include "story/dialogs/animations/DialogCameraAnimation_Move.h"

#include "base/EnumText.h"
#include "base/Parse.h"
#include "render/tweeners/ArtTweener.h"
#include "story/dialogs/animations/DialogAnimationUtils.h"
#include "story/dialogs/DialogUtils.h"

bool DialogAnimationTransformParam::UpdateTransformParam() {
  using enum DialogAnimationTransformEntityType;
  std::optional<DialogUtils::Anchor> anchor;
  const auto number = text::Parse<int>(entityId);
  switch (entityType) {
    case None: return true;
    case SA: anchor = number ? DialogUtils::SceneAreaToTransform(*number) : std::nullopt; break;
    case Npc: anchor = number ? DialogUtils::NpcToTransform(*number) : std::nullopt; break;
    case RaidCopyUnit: anchor = DialogUtils::RaidCopyUnitToTransform(entityId); break;
  }
  // Nothing is written before the lookup has succeeded. PoseAt relies on this: it ignores the
  // result and goes on with the position that was there.
  if (!anchor) return false;
  pos = anchor->pos;
  dir = anchor->dir;
  isRelative = false;
  return true;
}

std::string DialogAnimationTransformParam::ToString() const {
  const auto spelled = [](const Vec3& at) { return fmt::format("({}, {}, {})", at.x, at.y, at.z); };
  return fmt::format("实体类型:{}, 实体id:{}, 坐标:{}, 朝向:{}, 是否是相对坐标:{}", text::NameOf(entityType), entityId,
                     spelled(pos), spelled(dir), isRelative ? "YES" : "NO");
}

DialogCameraAnimation_Move::Pose DialogCameraAnimation_Move::PoseAt(End& end) const {
  auto& anchor = end.tranParam;
  anchor.UpdateTransformParam();
  if (anchor.entityType == DialogAnimationTransformEntityType::None) {
    // Without an anchor the end is the camera's present place plus the offset, its rotation stays,
    // and the angles are not used.
    return {camera->node.Position() + end.offset, camera->node.Rotation()};
  }
  const Quat turn = Quat::AngleAxis(end.horiAngle, Vec3::up) * Quat::AngleAxis(end.vertAngle, Vec3::right);
  // The offset is added along the world's axes and not turned with the anchor: an anchor at (10,
  // 0, 5) with an offset of (0, 1.5, 0) gives (10, 1.5, 5).
  return {anchor.pos + end.offset, LookRotation(anchor.dir) * turn};
}

void DialogCameraAnimation_Move::DoPrepare() {
  if (!camera) return;
  start = PoseAt(from);
  goal = PoseAt(to);
}

void DialogCameraAnimation_Move::DoUpdate(float time) {
  if (time < startTime) return;
  // A duration of zero counts as over, which also keeps it out of the division below. With a start
  // of 2 and a duration of 4, time 3 is a progress of 0.25.
  isDone = duration <= 0 || time > startTime + duration;
  if (!isDone) Place((time - startTime) / duration);
}

void DialogCameraAnimation_Move::Place(float progress) {
  if (!camera) return;
  // A bend is added on top of the straight way: a curve value of 2 with a curveScale of 1.5 shifts
  // the camera by 3, and the default scale of 0 keeps the way straight.
  const auto bend = [&](const std::optional<Curve>& curve) { return curve ? curve->At(progress) * curveScale : 0; };
  const Vec3 way = goal.position - start.position;
  camera->node.SetPosition(start.position + way * progress + Vec3{bend(curveX), bend(curveY), bend(curveZ)});
  camera->node.SetRotation(Lerp(start.rotation, goal.rotation, progress));
}

std::string DialogCameraAnimation_Move::ToString() const {
  return fmt::format("类型={}, 时长={}, 轨迹缩放倍率={}, 位置参数1='{}', 位置参数2='{}'", "Move", duration, curveScale,
                     from.tranParam.ToString(), to.tranParam.ToString());
}

bool DialogCameraController::ExecuteCameraAnimation(std::string_view cameraArgs) {
  isDone = false;
  animations.clear();
  if (!dialogCamera) return false;
  for (ArtTweener* tween : dialogCamera->node.GetAll<ArtTweener>()) Destroy(tween);
  const auto data = DialogAnimationUtils::DeserializeCameraAnimation(cameraArgs);
  if (!data) return false;

  for (const auto& animation : data->animList) {
    const auto move = std::dynamic_pointer_cast<DialogCameraAnimation_Move>(animation);
    if (!move) continue;
    // Durations of 2 and 4 let the second move start at 2 and a third at 6, if the first starts at
    // 0.
    if (!animations.empty()) move->startTime = animations.back()->startTime + animations.back()->duration;
    move->SetCamera(dialogCamera);
    animations.push_back(move);
  }
  for (const auto& move : animations) move->DoPrepare();  // all from where the camera stands now
  return true;
}
