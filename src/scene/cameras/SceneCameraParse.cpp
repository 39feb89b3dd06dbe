/*
 * Reads a camera pose from text and applies it to its own node and, if there is one, the camera on
 * it.
 */
#include "scene/cameras/SceneCameraParse.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/cameras/Camera.h"
#include "engine/templates/Class.h"

static Class<SceneCameraParse> sceneCameraParseEntry{"SceneCameraParse", {{"Parse", &SceneCameraParse::Parse}}};

// By its place alone: the keys are not looked at.
static float PoseValue(std::string_view pose, size_t section, size_t index) {
  const auto sections = text::Split(pose, "#", text::Empty::Drop);
  const auto entries = text::Split(section < sections.size() ? sections[section] : "", "&");
  const std::string_view entry = index < entries.size() ? entries[index] : "";
  // Without a '=' `find` gives npos, and adding 1 wraps to 0, so the whole entry is read: "fov=45"
  // and "45" both give 45.
  const auto value = text::Parse<float>(entry.substr(entry.find('=') + 1));
  if (!value || !std::isfinite(*value)) throw BadArgument(fmt::format("'{}' is no pose of a camera", pose));
  return *value;
}

void SceneCameraParse::Parse(const std::string& str) {
  const auto triple = [&](size_t at) {
    return Vec3{PoseValue(str, at, 0), PoseValue(str, at, 1), PoseValue(str, at, 2)};
  };
  // All seven numbers are read before the node is touched, so a throw cannot leave a half-applied
  // pose.
  const Vec3 position = triple(0), rotation = triple(1);
  const float fov = PoseValue(str, 2, 0);
  node.SetPosition(position);
  node.SetEuler(rotation);
  if (auto* camera = node.Get<Camera>()) camera->SetFov(fov);
}
