/*
 * Records the drawing of a shared list of renderers into a texture as a command buffer, which a
 * camera then replays at a chosen event. Init makes the buffer and the texture and asks for
 * shaders; a renderer list and a view must follow before Render has something to record. Both view
 * methods write the same two matrices, so the later call counts. The recording stays as it is
 * until Render runs again, which detaches, refills and attaches the same buffer.
 */
#include "render/cameras/attachers/SimplifyCamera.h"

#include "assets/AssetManager.h"
#include "render/tools/CommonMathMethod.h"
#include "render/tools/ShaderLoadHelper.h"

namespace {
constexpr Color enjin_SHAColor{0, 0, 0, 0.82f};
constexpr Vec4 enjin_Pos{0, 0, 1, 0};

std::shared_ptr<Material> CopyWith(std::shared_ptr<Shader> shader, const Material& source) {
  auto copy = std::make_shared<Material>(std::move(shader));
  copy->CopyValues(source);
  return copy;
}
}

void SimplifyCamera::Init(SimplifyCameraInitArgs args) {
  // This has to precede the new buffer below: once m_cb is replaced, the old one could no longer
  // be taken off the camera.
  DetachBuffer();
  m_initArgs = std::move(args);
  if (RenderTexture) RenderTexture->Release();
  m_cb = std::make_shared<CommandBuffer>();
  RequestLooks();

  const Vec2 size = m_initArgs.resolution;
  RenderTexture = std::make_shared<::RenderTexture>(static_cast<int>(size.x), static_cast<int>(size.y));
  RenderTexture->wrap = m_initArgs.wrapMode;
  RenderTexture->name = m_initArgs.Name;
  DestroySimpleMatMap();
}

// Each for itself: a reflection may be both blurred and simple.
void SimplifyCamera::RequestLooks() {
  // Shaders arrive through callbacks, so Render copes with their absence: without the blur
  // material it leaves out the blur.
  if (m_initArgs.useGaussain)
    ShaderLoadHelper::AutoFind("Hidden/GaussianBlur", {this, &SimplifyCamera::TakeBlurShader});
  if (m_initArgs.useSimpleShader) {
    ShaderLoadHelper::AutoFind("halvoran/Unlit/Texture", {this, &SimplifyCamera::TakeUnlitShader});
  }
  if (m_initArgs.DepthMode && !m_depthMat) {
    const std::string path = "restobundle/Materials/depthMaterial";
    m_depthMat = AssetManager::Instance().LoadAssetImmediately<Material>(path);
    if (m_depthMat) AssetManager::Instance().UnloadAsset(path);  // it lives while it is held here
  }
}

void SimplifyCamera::TakeBlurShader(const std::shared_ptr<Shader>& shader) {
  if (shader) m_gaussainMat = std::make_shared<Material>(shader);
}

void SimplifyCamera::UpdateCameraTransform(const Vec3& position, const Vec3& forward, const Vec3& up,
                                           const Vec3& right) {
  if (!BindingCamera) return;
  m_V = CommonMathMethod::GetViewMatrix(position, forward, up, right);
  m_P = BindingCamera->Projection();
}

// Mirrors the eye but keeps its right axis and rebuilds up from it, so the view keeps the usual
// handedness. Over a level plane at height 0, an eye at height 3 goes to -3, and with right (1, 0,
// 0) a forward of (0, -0.6, 0.8) becomes (0, 0.6, 0.8) with up (0, 0.8, -0.6). m_V must be set
// before m_P, whose clip plane is worked out in that view.
void SimplifyCamera::UpdateReflectionProperties(const Node& myPlane, float offset) {
  using namespace CommonMathMethod;
  if (!BindingCamera || !HasTargets()) return;
  const Node& eye = BindingCamera->node;
  const Mat4 mirror = CalculateReflectionMatrix(GetPlane(myPlane));
  const Vec3 forward = mirror.Direction(eye.Forward());
  m_V = GetViewMatrix(mirror.Point(eye.Position()), forward, Cross(forward, eye.Right()), eye.Right());
  m_P =
      GetObliqueMatrix(BindingCamera->Projection(), CameraSpacePlane(m_V, myPlane.Position(), myPlane.Up(), offset, 1));
}

void SimplifyCamera::Render() {
  // Detaching comes before the early return, so that an emptied list also stops the camera from
  // replaying the last recording.
  DetachBuffer();
  if (!HasTargets() || !m_cb) return;
  m_cb->Clear();
  m_cb->name = "SimplifyCamera " + m_initArgs.Name;
  m_cb->SetTarget(RenderTexture);
  m_cb->ClearTarget(true, true, m_initArgs.clearColor);
  m_cb->SetView(m_V, m_P);
  InitLight();

  // From here on the loop and MaterialFor may dereference each renderer and its material.
  // Invisible renderers are only skipped below, so they can return in a later Render.
  std::erase_if(*m_targetRenders, [this](const Renderer* renderer) { return !IsValid(renderer); });
  for (const Renderer* renderer : *m_targetRenders) {
    if (m_initArgs.onlyRenderVisable && !renderer->IsVisible()) continue;
    if (auto material = MaterialFor(*renderer)) m_cb->Draw(*renderer, std::move(material));
  }
  if (m_initArgs.useGaussain && m_gaussainMat) RecordBlur();

  if (BindingCamera) Attach(*BindingCamera, m_bindingEvent, m_cb);
  m_isAttached = true;
}

void SimplifyCamera::InitLight() {
  m_cb->SetGlobal("_LightColor0", Color::white);
  m_cb->SetGlobal("_WorldSpaceLightPos0", enjin_Pos);
  for (const char* channel : {"enjin_SHAb", "enjin_SHAg", "enjin_SHAr"}) m_cb->SetGlobal(channel, enjin_SHAColor);
}

bool SimplifyCamera::IsValid(const Renderer* renderer) const {
  if (!renderer || !renderer->SharedMaterial() || !renderer->Enabled()) return false;
  return m_initArgs.renderGameObjectInactive || renderer->node.ActiveInTree();
}

// Looks for parts of the name, with case: "Custom/T4M/Diffuse" keeps its own shader,
// "Custom/Diffuse" becomes unlit.
bool SimplifyCamera::UseSimpleShader(std::string_view shaderName) {
  constexpr std::string_view kept[] = {"WaterBottomWave", "T4M", "Transparent", "Particles", "Shader Forge"};
  return std::ranges::none_of(kept, [&](std::string_view part) { return shaderName.contains(part); });
}

// Null means that the renderer is not drawn this time. DepthMode wins over useSimpleShader, and
// the alpha is set on a copy, so the scene's own material keeps its value.
std::shared_ptr<Material> SimplifyCamera::MaterialFor(const Renderer& renderer) {
  if (m_initArgs.DepthMode) return m_depthMat;
  const auto own = renderer.SharedMaterial();
  if (!m_initArgs.useSimpleShader) return own;

  static const PropertyId alpha = "_AlphaValue";
  const std::string_view shaderName = own->Shader() ? own->Shader()->FullName() : std::string_view();
  const bool isImportant = m_initArgs.importantReflection && shaderName == m_initArgs.importantShaderStr;
  auto replacement = Replacement(*own, shaderName);
  if (replacement) replacement->SetNumber(alpha, isImportant ? 0 : 1);
  return replacement;
}

// Until the unlit shader is there, materials that need it yield null and the others get a fresh
// copy that is not stored. Later each source has one stored copy, which doesn't follow changes to
// the source until the map is cleared.
std::shared_ptr<Material> SimplifyCamera::Replacement(const Material& source, std::string_view shaderName) {
  const bool becomesUnlit = UseSimpleShader(shaderName);
  if (!m_SimpleUnlitShader) return becomesUnlit ? nullptr : CopyWith(source.Shader(), source);
  auto& known = m_SimpleMatMap[source.Serial()];
  if (known) return known;
  known = CopyWith(becomesUnlit ? m_SimpleUnlitShader : source.Shader(), source);
  if (becomesUnlit) known->SetColor("_MainColor", Color::white);
  return known;
}

void SimplifyCamera::RecordBlur() {
  static const PropertyId first = "_Temp1", second = "_Temp2", offsets = "_offsets";
  // Both temporaries are square, sized by the width alone: 1024 with a downSample of 2 gives 256.
  // The clamp keeps the shift in range, and the lower bound of 1 keeps a small texture from
  // shrinking to 0.
  const int side = std::max(RenderTexture->width >> std::clamp(m_initArgs.downSample, 0, 16), 1);
  m_cb->GetTemporary(first, side, side);
  m_cb->GetTemporary(second, side, side);
  m_cb->Blit(RenderTexture, first);
  // Each round blurs along y into the second texture and along x back into the first, so the
  // result is in the first after any number of rounds, even none. The offsets are recorded between
  // the draws because both use one material.
  for (int i = 0; i < m_initArgs.iterations; ++i) {
    m_cb->SetGlobal(offsets, Vec4{0, m_initArgs.blurRadius, 0, 0});
    m_cb->Blit(first, second, m_gaussainMat);
    m_cb->SetGlobal(offsets, Vec4{m_initArgs.blurRadius, 0, 0, 0});
    m_cb->Blit(second, first, m_gaussainMat);
  }
  m_cb->Blit(first, RenderTexture);
  m_cb->ReleaseTemporary(first);
  m_cb->ReleaseTemporary(second);
}

void SimplifyCamera::DetachBuffer() {
  if (BindingCamera && m_cb) Detach(*BindingCamera, m_bindingEvent, m_cb);
}

void SimplifyCamera::UnAttachCommandBuffer() {
  // The flag is cleared only when there is a camera and a buffer, and a repeated call stops here.
  if (!BindingCamera || !m_cb || !std::exchange(m_isAttached, false)) return;
  DetachBuffer();
  if (m_initArgs.freeMemoryWhenUnAttach) RenderTexture->Release();
}

void SimplifyCamera::ReleaseCamera() {
  // Needs the camera and the buffer, so it comes before both are dropped. A second release finds
  // nothing left to do.
  DetachBuffer();
  DestroySimpleMatMap();
  m_gaussainMat = nullptr;
  RenderTexture = nullptr;
  m_cb = nullptr;
  BindingCamera = nullptr;
}
