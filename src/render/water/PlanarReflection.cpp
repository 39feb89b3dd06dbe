#include "render/water/PlanarReflection.h"

#include "data/settings/GameSettingData.h"
#include "engine/templates/Class.h"
#include "render/water/DepthNeededObject.h"
#include "render/water/RefractionObject.h"
#include "render/water/WaterSurface.h"

static Class<PlanarReflection> planarReflectionEntry{"PlanarReflection"};
static Class<PlanarReflectionMark> planarReflectionMarkEntry{"PlanarReflectionMark"};
static Class<ReflectionObject> reflectionObjectEntry{"ReflectionObject"};

void PlanarReflection::OnCreate() {
  if (auto* ownDepth = node.Get<DepthNeededObject>()) Destroy(ownDepth);
  if (!node.Get<RefractionObject>() && !node.Get<CameraRefraction>())
    node.Add<RefractionObject>().Center = myPlane.Get();
  node.GetOrAdd<CameraDepthNeededObject>();
  if (const auto material = SurfaceMaterialOf(node))
    material->SetColor("_SimpleReflectionColor", SimpleReflectionColor);
}

bool PlanarReflection::IsAllowed() const {
  const auto& settings = PerformanceSettings();
  return OpenReflection && settings.reflectionType >= ReflectionType::LowDynamic &&
         settings.generalQuality != GeneralQualitySetting::QualityLow && TheShaderGlobals().maxDetail >= minLOD;
}

void PlanarReflection::AddToPlanarReflection(Renderer& renderer) {
  if (OpenReflection && !IsAddedToPlanarRefleciton(renderer)) m_reflectionObjs->emplace_back(&renderer);
}

void PlanarReflection::OnWillRenderObject(Camera& cam) {
  if (IsAllowed() && !m_reflectionObjs->empty()) return SimplifyCameraAttacher::OnWillRenderObject(cam);
  UnAttachAll();
  Show(nullptr);
}

void PlanarReflection::OnDisable() {
  m_attachCamPairs.clear();
  Show(nullptr);
}

bool PlanarReflection::CheckUpdate(Camera& cam, SimplifyCamera&) {
  return IsWorthEffects(cam, myPlane, distanceThreshold);
}

std::shared_ptr<SimplifyCamera> PlanarReflection::OnAddAttachmentToCamera(Camera& cam) {
  return Attach(cam, "[REFLECTION]",
                {.resolution = PartOfScreen(radito),
                 .clearColor = ClearColor,
                 .useSimpleShader = useSimpleMat,
                 .importantReflection = importantReflection,
                 .importantShaderStr = importantReflectionStr,
                 .useGaussain = iteration > 0,
                 .downSample = downSample,
                 .iterations = iteration,
                 .blurRadius = BlurRadius});
}

void PlanarReflection::OnAttachmentUpdate(Camera&, SimplifyCamera& attach, bool isValid) {
  if (!isValid) {
    attach.UnAttachCommandBuffer();
    return Show(nullptr);
  }
  attach.UpdateTargetRenderers(m_reflectionObjs);
  attach.UpdateReflectionProperties(*myPlane, clipPlaneOffset);
  attach.Render();
  Show(attach.RenderTexture);
}

void PlanarReflection::Show(const std::shared_ptr<RenderTexture>& reflection) const {
  const auto material = SurfaceMaterialOf(node);
  if (!material) return;
  material->SetKeyword("Reflection_ON", reflection != nullptr);
  material->SetKeyword("FAKE_Reflection", reflection == nullptr);
  material->SetTexture("_ReflectionTex", reflection);
}

static auto& SceneReflectioMarks() {
  auto& marks = The<std::vector<Handle<PlanarReflectionMark>>>();
  std::erase_if(marks, [](const auto& mark) { return !mark; });
  return marks;
}

void PlanarReflectionMark::OnCreate() { SceneReflectioMarks().emplace_back(this); }

void PlanarReflectionMark::OnStart() {
  if (isApplied) return;
  for (const auto& renderer : allRenderers) {
    if (renderer && renderer->Enabled()) reflection->AddToPlanarReflection(*renderer);
  }
}

void PlanarReflectionMark::AddScenery(Renderer& renderer) {
  if (allRenderers.size() >= 40) return;
  std::vector<Handle<Renderer>> all(allRenderers.begin(), allRenderers.end());
  all.emplace_back(renderer);
  allRenderers.Set(std::move(all));
}

void PlanarReflectionMark::UpdateToAllReflecitonMarks(Renderer& renderer) {
  if (!renderer.Enabled()) return;
  for (const auto& mark : SceneReflectioMarks()) mark->reflection->AddToPlanarReflection(renderer);
}

void PlanarReflectionMark::RemoveFromRelectionRendererList(Renderer& renderer) {
  for (const auto& mark : SceneReflectioMarks()) mark->reflection->RemoveFromPlanarReflection(renderer);
}

bool PlanarReflectionMark::CheckRenderers() const {
  if (allRenderers.size() > 40) Log::Error("反射Renderer数量 超过推荐数值");
  bool passes = true;
  for (auto each = allRenderers.begin(); each != allRenderers.end(); ++each) {
    const auto count = std::ranges::count(allRenderers, *each);
    const bool isFirst = std::ranges::find(allRenderers, *each) == each;
    if (!*each) Log::Error("Index :{} 存在(空)", each - allRenderers.begin() + 1);
    if (*each && count > 1 && isFirst) Log::Error("Renderer :{} 存在多份 :{}", (*each)->node.Name(), count);
    passes &= *each && count == 1;
  }
  Log::Info("{}", passes ? "验证成功" : "验证失败");
  return passes;
}
