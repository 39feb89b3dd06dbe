#pragma once
#include "engine/looks/CommandBuffer.h"

struct SimplifyCameraInitArgs {
  Vec2 resolution{};
  Color clearColor = Color::clear;
  RenderTexture::Wrap wrapMode = RenderTexture::Wrap::Repeat;
  bool useSimpleShader = false;      // draws with unlit copies of the materials
  bool importantReflection = false;  // which get an alpha of 0 where the shader is `importantShaderStr`
  std::string importantShaderStr{};
  bool useGaussain = false;
  bool DepthMode = false;
  bool onlyRenderVisable = false;
  int downSample = 0, iterations = 0;  // of the blur: how often its width is halved, how often it runs
  float blurRadius = 0;
  std::string Name{};
  bool freeMemoryWhenUnAttach = false;
  bool renderGameObjectInactive = false;
};

// Draws some renderers into a texture, from a view of its own, in the course of a real camera's work: for reflections,
// depth and chosen bloom, at a part of what a second camera would cost.
class SimplifyCamera : public Object {
 public:
  using Renderers = std::vector<Handle<Renderer>>;

  SimplifyCamera(Camera* bindingCamera, CameraEvent bindingEvent)
      : BindingCamera(bindingCamera), m_bindingEvent(bindingEvent) {}
  ~SimplifyCamera() override { ReleaseCamera(); }

  void Init(SimplifyCameraInitArgs args);
  // Shared with the effect: those that cannot be drawn leave the list for good.
  void UpdateTargetRenderers(std::shared_ptr<Renderers> rendererList) { m_targetRenders = std::move(rendererList); }
  void UpdateCameraTransform(const Vec3& position, const Vec3& forward, const Vec3& up, const Vec3& right);
  void UpdateReflectionProperties(const Node& myPlane, float offset);  // the camera's view, mirrored in that plane
  void Render();                                                       // records; the camera draws it from now on
  void UnAttachCommandBuffer();
  void ReleaseCamera();

  void DestroySimpleMatMap() { m_SimpleMatMap.clear(); }
  static bool UseSimpleShader(std::string_view shaderName);
  void InitLight();

  Handle<Camera> BindingCamera;
  std::shared_ptr<::RenderTexture> RenderTexture;

 private:
  void DetachBuffer();
  void RequestLooks();
  void TakeBlurShader(const std::shared_ptr<Shader>& shader);
  void TakeUnlitShader(const std::shared_ptr<Shader>& shader) { m_SimpleUnlitShader = shader; }
  bool HasTargets() const { return m_targetRenders && !m_targetRenders->empty(); }
  bool IsValid(const Renderer* renderer) const;
  std::shared_ptr<Material> MaterialFor(const Renderer& renderer);
  std::shared_ptr<Material> Replacement(const Material& source, std::string_view shaderName);
  void RecordBlur();

  CameraEvent m_bindingEvent;
  SimplifyCameraInitArgs m_initArgs;
  std::shared_ptr<Renderers> m_targetRenders;
  Mat4 m_V, m_P;
  std::shared_ptr<CommandBuffer> m_cb;
  bool m_isAttached = false;

  std::shared_ptr<Shader> m_SimpleUnlitShader;
  std::shared_ptr<Material> m_gaussainMat, m_depthMat;
  std::unordered_map<uint64_t, std::shared_ptr<Material>> m_SimpleMatMap;  // by the serial of the source
};
