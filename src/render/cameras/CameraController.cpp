/*
 * Places and turns the follow camera in each late frame, from settings that the other methods
 * change. While autoUpdateOffset is on the node follows the character; otherwise it takes its
 * steps from a queue, kept within bounds. Modes put the settings on a stack, from which
 * PopCurrentState brings them back. Apart from this, PlayCameraAnim loads an opening animation,
 * StartCameraAnim runs it, and a delayed call ends it, frees it and lets the fight begin.
 */
#include "render/cameras/CameraController.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "features/union_fight/managers/UnionFightInteractionManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "framework/events/EventManager.h"
#include "render/Events.h"
#include "ui/tweens/UGUITweens.h"

static Class<CameraController> cameraControllerEntry{"CameraController"};

namespace {
struct Framing {
  std::optional<Vec3> offset;  // else that of the scene's own camera
  Vec3 idlePosition;
  bool isLookAt;
};

constexpr Framing FramingOf(ControlCameraModel model) {
  switch (model) {
    case ControlCameraModel::UnionFight: return {Vec3{0, 20, -19}, {}, false};
    case ControlCameraModel::SeaArea: return {Vec3{20, 19, -12}, {}, true};
    default: return {{}, {0, 0, 7}, true};
  }
}

void TakeOneTurn(std::queue<Quat>& turns, Node& node) {
  if (turns.empty()) return;
  // The turn is applied to the forward direction as a whole, so its axes are those of the world
  // and not the node's own.
  node.SetForward(turns.front() * node.Forward());
  turns.pop();
}
}

void CameraController::OnCreate() {
  instance = this;
  // ownOffset stays as it is from here on, so that the default model can return to it after
  // another has replaced ParrentOffset.
  cachedBaseParrentOffset = ownOffset = ParrentOffset;
  cachedBaseIdelLookHeight = idleLookHeight;
  cachedBaseLookHeight = lookHeight;
  isReCaculateWhenTouched = false;
}

void CameraController::SwitchCameraModel(ControlCameraModel model) {
  const Framing framing = FramingOf(model);
  _cameraModel = model;
  // The cached offset changes too, so that RestCamera goes back to this model's offset and not to
  // that of the model before.
  ParrentOffset = cachedBaseParrentOffset = framing.offset.value_or(ownOffset);
  idlePosition = framing.idlePosition;
  isLookAt = framing.isLookAt;
}

void CameraController::RestCamera() {
  ParrentOffset = cachedBaseParrentOffset;
  lookHeight = cachedBaseLookHeight;
  idleLookHeight = cachedBaseIdelLookHeight;
  isReCaculateWhenTouched = false;
  isLookAt = true;
}

void CameraController::SetCamera(Camera& camera) {
  if (camera.node.Parent() != cameraHandler.Get()) camera.node.SetParent(cameraHandler);
  camera.node.SetLocalPosition({});
  camera.node.SetLocalRotation({});
  lookCamera = camera;
  // Starts at the base height; BlendZoom works it out anew from the scale.
  curlookHeight = cachedBaseLookHeight;
}

void CameraController::SetTransformPosition(const Vec3& pos) {
  if (character) node.SetPosition(pos);
}

void CameraController::SetScale(float toScale, bool passive) {
  if (passive) {
    vectorScale = std::clamp(toScale, PassiveScaleMin, PassiveScaleMax);
  } else if (CanScale) {
    // A request for 0.3 ends at 0.6 here, while the passive branch lets it through.
    vectorScale = std::clamp(toScale, ScaleMin, ScaleMax);
  }
}

void CameraController::CalcRotate(float degrees, const Vec3& axis) {
  if (!character) return;
  const Vec3 arm = GetCharactorOffset();
  // Adds just the difference that the turn makes. An arm of (0, 7, -6) turned by 180 degrees about
  // the up axis becomes (0, 7, 6), so the offset grows by (0, 0, 12).
  ParrentOffset.Change() += Quat::AngleAxis(degrees, axis) * arm - arm;
}

void CameraController::FovDelta(float by) {
  if (lookCamera) lookCamera->SetFov(lookCamera->Fov() + by);
}

void CameraController::OnLateFrame() {
  // The opening animation moves this node itself; following the character would overwrite its
  // pose.
  if (_cameraModel == ControlCameraModel::UnionFight && isPlayeAnim) return;
  // A fixed camera keeps its place and does not zoom, but still turns towards the character while
  // isLookAt is set.
  if (isFixed) {
    UpdateRotate(true);
    if (lookCamera) lookCamera->SetFov(BusyFov);
    return;
  }
  if (autoUpdateOffset) {
    Follow();
  } else if (!m_OffsetQueue.empty()) {
    SetCameraOffsetWithBound(m_OffsetQueue.front());
    m_OffsetQueue.pop();
  }
  // Has to come between the move and the turn: UpdateRotate aims from the new place and needs the
  // curlookHeight set here.
  BlendZoom();
  UpdateRotate(autoUpdateRotate);
}

void CameraController::Follow() {
  if (!character) return;
  if (lookCamera && !isShaken && _cameraModel != ControlCameraModel::UnionFight) {
    lookCamera->node.SetLocalPosition({widthOffset, 0, 0});
  }
  node.SetPosition(character->Position() + *ParrentOffset);
}

void CameraController::BlendZoom() {
  // A scale of 1 gives 0, the busy values. At 0.6 it is 0.4, which with an idlePosition of (0, 0,
  // 7) puts the handler at (0, 0, 2.8).
  const float nearness = 1 - vectorScale;
  curlookHeight = Lerp(lookHeight, idleLookHeight, nearness);
  cameraHandler->SetLocalPosition(Lerp(Vec3{}, *idlePosition, nearness));
  if (lookCamera) lookCamera->SetFov(Lerp(BusyFov, IdleFov, nearness));
}

void CameraController::UpdateRotate(bool autoUpdate) {
  if (!autoUpdate) {
    TakeOneTurn(m_RotationQueue, node);
    TakeOneTurn(m_SubCamRotationQueue, *cameraHandler);
  } else if (character && isLookAt) {
    const Vec3 feet = character->Position();
    // The node turns first, since the handler hangs below it and is carried along; only then can
    // the handler aim from its final place.
    node.LookAt(feet);
    cameraHandler->LookAt(feet + Vec3::up * curlookHeight);
    if (FULL_CAMERA_DEBUG) m_cachedY = feet.y;
  }
}

void CameraController::PopCurrentState() {
  if (m_CamParamStack.empty()) return;
  // Applied before the pop, which destroys the entry.
  m_CamParamStack.back().ApplyToCameraController(*this);
  m_CamParamStack.pop_back();
}

const CameraControllerParams* CameraController::PeekCurrentState() const {
  return m_CamParamStack.empty() ? nullptr : &m_CamParamStack.back();
}

void CameraController::ChangeToFreeLookCameraMode() {
  // Steps still queued from an earlier mode would otherwise move the camera in this one.
  PushCurrentState();
  m_OffsetQueue = {};
  m_RotationQueue = m_SubCamRotationQueue = {};
}

void CameraController::ChangeToSlideMode(const Vec3& orign, const Vec3& nearPos, Node& follow, const Vec3& center,
                                         Vec2 bound) {
  // Comes first, so that the saved state is the one before the changes below.
  ChangeToFreeLookCameraMode();
  isLookAt = autoUpdateOffset = false;
  autoUpdateRotate = true;
  character = follow;
  idlePosition = nearPos;
  // Placed before it is turned, as SetCameraPosition aims from where the node stands. With
  // isLookAt off, later frames leave that direction alone.
  node.SetPosition(follow.Position() + orign);
  SetCameraPosition(follow);
  m_MaxWidth = bound.x;
  m_MaxHeight = bound.y;
  m_CentralPoint = center;
}

void CameraController::SetCameraOffsetWithBound(const Vec3& offset) {
  // The height is unbounded, and the second bound limits z. With the centre at 0 and a width of
  // 10, a step of 3 from x = 9 ends at 10.
  const Vec3 reach{m_MaxWidth, INFINITY, m_MaxHeight};
  node.SetPosition(Box{m_CentralPoint - reach, m_CentralPoint + reach}.Closest(node.Position() + offset));
}

void CameraController::RotateCameraTween(const Vec3& targetPos, Callback<void()> act, EaseMethod method) {
  // Both ends are fixed now, so later changes of the offset do not bend the glide.
  const Vec3 from = node.Position(), to = targetPos + *ParrentOffset;
  auto* running = node.Get<UGUITweenValue>();
  auto& glide = running ? *running : node.Add<UGUITweenValue>();
  glide.onUpdate.Add([this, from, to, act = running ? nullptr : act](UGUITweenValue& tween, float value) {
    node.SetPosition(Lerp(from, to, value));
    if (value < 1) return;
    DestroyNow(&tween);  // first, so that the callback may begin the next glide
    act();
  });
  if (running) {
    glide.ResetToBeginning();
    glide.duration = 2.f;
    glide.PlayForward();
  } else {
    glide.duration = 1.5f;
    glide.method = method;
  }
}

void CameraController::PlayCameraAnim(const std::string& animCtrol) {
  const std::string path = "Animator/cameraAnim/" + animCtrol;
  // The path goes along a second time as the callback's argument, so that StartCameraAnim knows
  // what to unload later.
  AssetManager::Instance().LoadAssetAsync(path, {this, &CameraController::StartCameraAnim}, path);
}

void CameraController::StartCameraAnim(const std::shared_ptr<Asset>& asset, const Any& path) {
  const auto states = std::dynamic_pointer_cast<Controller>(asset);
  if (!states) {
    AssetManager::Instance().UnloadAsset(path.Get<std::string>());
    // The fight has to open even without its animation.
    return EndOpening();
  }
  // Also cancels the pending end of an earlier animation, which would cut the new one short.
  DropCameraAnim();
  camerAnimbundleURL = path.Get<std::string>();
  isPlayeAnim = true;
  camAnimator = node.GetOrAdd<Animator>();
  camAnimator->SetController(states);
  CallLater(camAnimator->State().length, {this, &CameraController::EndCameraAnim});
}

void CameraController::EndCameraAnim() {
  isPlayeAnim = false;
  if (!camAnimator) return DropCameraAnim();
  if (_cameraModel == ControlCameraModel::UnionFight) {
    if (const auto* base = UnionFightBattleCtrl::Instance().OwnBase()) {
      // The animation leaves the node wherever it ended, so it is put back at its offset from the
      // player's own base, if there is one.
      node.SetPosition(base->position + *ParrentOffset);
      node.LookAt(base->position);
    }
  }
  EndOpening();
  DropCameraAnim();
}

// The player may have left the fight meanwhile.
void CameraController::EndOpening() {
  if (!UnionFightBattleCtrl::Instance().IsEnterUnionFight) return;
  UnionFightInteractionManager::Instance().Init();
  EventManager::TriggerEvent(CommonEvent::UF_StateChangeToBattle);
}

void CameraController::DropCameraAnim() {
  // The path is filled just while an animation is held, so a second call does nothing.
  if (camerAnimbundleURL.empty()) return;
  CancelCall({this, &CameraController::EndCameraAnim});
  DestroyNow(camAnimator);
  // Unloaded after the animator that uses it is gone; the exchange clears the path, so that it is
  // unloaded once.
  AssetManager::Instance().UnloadAsset(std::exchange(camerAnimbundleURL, {}));
}

void CameraController::OnUnionFightUpdate() {
  if (!character) return;
  const auto* unit = character->Get<UnionFightObjBehaviourBase>();
  // Without a unit or its actor there is no facing to go by, so the plain offset is taken at once,
  // without smoothing.
  if (!unit || !unit->_actorRoot) return node.SetPosition(character->Position() + *ParrentOffset);

  const Node& body = *unit->_actorRoot;
  const bool isFortress = dynamic_cast<const UnionFightFortressBehaviour*>(unit);
  // For a fortress the body's own turn cancels out: at 30 degrees it adds 150, so the camera stays
  // on the same side at 180 whichever way the body faces. Other units get 135 degrees to one side,
  // chosen by the sign of the rotation's y.
  const float turn = isFortress ? 180 - body.Euler().y : body.Rotation().y < 0 ? -135 : 135;
  const Vec3 turned = Quat::AngleAxis(turn, Vec3::up) * body.Forward();
  // Keeps the offset's distance on the ground and changes just its direction: (0, 20, -19) stays
  // 19 away and 20 high.
  const Vec2 aside = Normalize(Vec2{turned.x, turned.z}) * std::hypot(ParrentOffset->x, ParrentOffset->z);
  const Vec3 goal = character->Position() + Vec3{aside.x, ParrentOffset->y, aside.y};
  // Covers a share of the remaining way: with smooth at 1, a frame of 0.02 seconds covers 2
  // percent, so the camera slows as it arrives.
  node.SetPosition(Lerp(node.Position(), goal, TheClock().delta * smooth));
}
