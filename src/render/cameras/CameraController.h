#pragma once
#include <queue>

#include "engine/cameras/Camera.h"
#include "render/cameras/CameraControllerParams.h"
#include "ui/tweens/EaseFunction.h"

class Animator;

enum class ControlCameraModel { Default, UnionFight, SeaArea };

// Lets the scene camera follow the player. Its own node keeps an offset from the character and looks at it; the handler
// below moves in as the player zooms and looks a little higher; the camera hangs below that.
class CameraController : public Component {
 public:
  static constexpr int Order = -1;  // what is pinned to the screen reads the camera's finished pose
  static constexpr float ScaleMin = 0.6f, ScaleMax = 1, PassiveScaleMin = 0.2f, PassiveScaleMax = 1.5f;
  static constexpr float DefualtFov = 45;

  static CameraController* Instance() { return instance; }
  static inline bool isReCaculateWhenTouched = false;  // it turns while the joystick is held
  static inline bool FULL_CAMERA_DEBUG = false;

  ControlCameraModel CameraModel() const { return _cameraModel; }
  void SwitchCameraModel(ControlCameraModel model);
  void RestCamera();  // back to the offsets of its model

  void SetCamera(Camera& camera);
  void SetCharacter(Node* value) { character = value; }
  void SetTransformPosition(const Vec3& pos);
  Vec3 GetCharactorOffset() const { return node.Position() - character->Position(); }

  // 1 is far, less is nearer. `passive`: not by the player's hand, so always allowed and within wider limits.
  void SetScale(float toScale, bool passive);
  void YawDelta(float degrees) { CalcRotate(degrees, Vec3::up); }
  void CalcRotate(float degrees, const Vec3& axis);
  void HeightDelta(float by) { ParrentOffset.Change().y += by; }
  void DistanceDelta(float by) { ParrentOffset.Change().z += by; }
  void UpLookHeight(float by) { curlookHeight += by; }
  void FovDelta(float by);

  void PushCurrentState() { m_CamParamStack.push_back(CameraControllerParams::Of(*this)); }
  void PopCurrentState();
  const CameraControllerParams* PeekCurrentState() const;

  // Both put the present state aside. While it does not follow, the camera takes one of each queue a frame.
  void ChangeToSlideMode(const Vec3& orign, const Vec3& nearPos, Node& follow, const Vec3& center, Vec2 bound);
  void ChangeToFreeLookCameraMode();
  void EnqueueOffset(const Vec3& step) { m_OffsetQueue.push(step); }
  void EnqueueRotation(const Quat& turn) { m_RotationQueue.push(turn); }
  void EnqueueSubCamRotation(const Quat& turn) { m_SubCamRotationQueue.push(turn); }
  void SetCameraOffsetWithBound(const Vec3& offset);
  void SetCameraPosition(const Node& follow) { node.LookAt(follow.Position()); }

  // Glides to its offset from that place. One that takes over from a running glide is slower, and does not call back.
  void RotateCameraTween(const Vec3& targetPos, Callback<void()> act, EaseMethod method);
  void PlayCameraAnim(const std::string& animCtrol);  // the flight that opens a union fight
  void OnUnionFightUpdate();                          // swings round behind the followed unit

  bool IsIdle() const { return m_isIdle; }
  void StartIdle() { m_isIdle = true; }
  void QuitIdle() { m_isIdle = false; }
  void ToidleAnim() { StartIdle(); }
  void TobusyAnim() { QuitIdle(); }

  Handle<Node> character;
  Handle<Camera> lookCamera;
  Ui<Node> cameraHandler{this, "CameraHandler"};

  // The busy values hold at a scale of 1, the idle ones at 0.
  Setting<Vec3> ParrentOffset{this, "ParrentOffset", Vec3{6, 7, -6}};
  Setting<Vec3> idlePosition{this, "idlePosition", Vec3{0, 0, 7}};
  Setting<float> lookHeight{this, "lookHeight", 1.f}, idleLookHeight{this, "idleLookHeight", 1.f};
  Setting<float> BusyFov{this, "BusyFov", DefualtFov}, IdleFov{this, "IdleFov", DefualtFov};
  Setting<float> IdleTime{this, "IdleTime", 2.f}, smooth{this, "smooth", 1.f};
  Setting<float> ShakeFrequency{this, "ShakeFrequency", 0.6f};
  Setting<Vec3> ShakePosition{this, "ShakePosition", Vec3{0.1f, 0.15f, 0}};

  float vectorScale = 1, curlookHeight = 1, lerpMutiplyer = 3;
  float widthOffset = 0;  // sideways, while a page covers half of the screen
  bool CanScale = true, isPassiveScaleMode = false;
  bool isShaken = false;  // a shake places the camera below the handler
  bool isFixed = false, isLookAt = true, autoUpdateRotate = true, autoUpdateOffset = true, isPlayeAnim = false;

  Vec3 cachedBaseParrentOffset;
  float cachedBaseIdelLookHeight = 1, cachedBaseLookHeight = 1, cachedVectorScale = 1, m_cachedY = 0;

  void OnCreate() override;
  void OnLateFrame() override;

 private:
  void Follow();
  void BlendZoom();
  void UpdateRotate(bool autoUpdate);
  void StartCameraAnim(const std::shared_ptr<Asset>& asset, const Any& path);
  void EndCameraAnim();
  static void EndOpening();
  void DropCameraAnim();

  static inline Handle<CameraController> instance;
  ControlCameraModel _cameraModel = ControlCameraModel::Default;
  Vec3 ownOffset;  // as the first scene has it
  bool m_isIdle = false;
  std::vector<CameraControllerParams> m_CamParamStack;
  std::queue<Vec3> m_OffsetQueue;
  std::queue<Quat> m_RotationQueue, m_SubCamRotationQueue;
  Vec3 m_CentralPoint;
  float m_MaxWidth = 0, m_MaxHeight = 0;  // to either side of the centre
  Handle<Animator> camAnimator;
  std::string camerAnimbundleURL;  // of the animation that plays
};
