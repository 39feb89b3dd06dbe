#pragma once
#include "engine/cameras/Camera.h"
#include "engine/looks/Renderer.h"

// Points of a camera's work where command buffers can run.
enum class CameraEvent {
  BeforeDepth,
  AfterDepth,
  BeforeOpaque,
  AfterOpaque,
  BeforeSky,
  AfterSky,
  BeforeTransparent,
  AfterTransparent,
  BeforeImageEffects,
  AfterImageEffects,
  AfterEverything
};

// Drawing that is recorded once and runs each time its camera draws. Here the record is all there is of it.
class CommandBuffer : public Object {
 public:
  explicit CommandBuffer(std::string name = "") : name(std::move(name)) {}

  void SetTarget(const std::shared_ptr<RenderTexture>& target);  // none: the camera's own
  void ClearTarget(bool depth, bool color, const Color& to);
  void SetView(const Mat4& view, const Mat4& projection);
  void SetGlobal(PropertyId id, const std::string& value);
  void SetGlobal(PropertyId id, float value) { SetGlobal(id, fmt::format("{}", value)); }
  void SetGlobal(PropertyId id, const Color& value);
  void SetGlobal(PropertyId id, const Vec4& value);
  void GetTemporary(PropertyId id, int width, int height);
  void ReleaseTemporary(PropertyId id);
  void Draw(const Renderer& renderer, const std::shared_ptr<Material>& material, int part = 0, int pass = 0);
  void Blit(const std::string& from, const std::string& to, const std::shared_ptr<Material>& material = nullptr);
  void Clear() { commands.clear(); }

  const std::vector<std::string>& Commands() const { return commands; }  // in words

  std::string name;

 private:
  std::vector<std::string> commands;
};

// Taking off one that is not there does nothing.
void Attach(Camera& camera, CameraEvent event, std::shared_ptr<CommandBuffer> buffer);
void Detach(Camera& camera, CameraEvent event, const std::shared_ptr<CommandBuffer>& buffer);
std::vector<std::shared_ptr<CommandBuffer>> Attached(const Camera& camera, CameraEvent event);
