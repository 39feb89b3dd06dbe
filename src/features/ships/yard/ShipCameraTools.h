#pragma once
#include "engine/cameras/Camera.h"
#include "engine/templates/Links.h"

enum class ShipCameraType { None, MainPageCamera, ShipCamera, WharfPage };

// How the yard is seen from one of its pages.
struct ShipCameraTrans {
  ShipCameraType t{};
  Handle<Node> trans{};  // where the camera stands
  float fov = 45;        // on a wide screen
  using Fields = FieldList<&ShipCameraTrans::t, &ShipCameraTrans::trans, &ShipCameraTrans::fov>;
};

// The camera of the shipyard: it stands where a page needs it, or follows the states of its own animator.
class ShipCameraTools : public Component {
 public:
  void Initialize() { ActiveCamera(true); }
  void UnInitialize() { ActiveCamera(false); }
  void ActiveCamera(bool isActive) { shipCamera->SetEnabled(isActive); }

  void SwitchCamera(ShipCameraType type, bool isForce);  // else it glides there
  void ResetCamera() { SwitchCamera(ShipCameraType::None, true); }
  void PlayShipAnim(std::string_view aniName, float normalizeTime = 0);
  void ForceTrans();                                           // ends a glide at its goal
  void OnShipCameraRotate(const Node& target, float degrees);  // in the free view alone
  static float getFov(float fov);                              // a narrow screen sees as far to the sides

  void OnFrame() override;

  Ui<Camera> shipCamera{this, "shipCamera"};

 private:
  const ShipCameraTrans* Find(ShipCameraType type) const;

  struct Glide {
    Handle<Node> to;
    float toFov = 45, passed = 0;
    Vec3 from;
    Quat fromTurn;
    float fromFov = 45;
  };
  Links<std::vector<ShipCameraTrans>> shipCameraTransInfo{this, "shipCameraTransInfo"};
  Setting<float> animDuration{this, "animDuration", 0.5f};
  ShipCameraType cameraType = ShipCameraType::None;
  std::optional<Glide> glide;
};
extern template ClassInfo& ClassInfo::Of<ShipCameraTools>();
