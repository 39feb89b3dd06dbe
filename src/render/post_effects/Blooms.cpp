/*
 * Makes bright parts of the picture glow by shrinking, enlarging and adding them back.
 * FastMobileBloom takes the bright parts from the whole picture, while CommandBufferBloom first
 * draws the listed renderers aside and lets only these glow. Both call BloomChain::Prepare before
 * Draw, as Draw relies on the material made there, and copy the picture unchanged when Prepare
 * returns null. The list of glowing renderers is shared by all instances.
 */
#include "render/post_effects/Blooms.h"

#include "data/settings/GameSettingData.h"
#include "engine/templates/Class.h"
#include "render/tools/ShaderLoadHelper.h"

namespace {
struct PostProcessController : Component {
  Maybe<FastMobileBloom> fastMobileBloom{this, "fastMobileBloom"};
  Maybe<Camera> fightCamera{this, "fightCamera"};
};
Class<PostProcessController> postProcessControllerEntry{"PostProcessController"};
Class<FastMobileBloom> fastMobileBloomEntry{"FastMobileBloom"};
Class<CommandBufferBloom> commandBufferBloomEntry{"CommandBufferBloom"};
Class<RenderBloom> renderBloomEntry{"RenderBloom"};

struct Glowing {
  std::shared_ptr<RendererList> needBloomRenderer = std::make_shared<RendererList>();
};
RendererList& GlowingRenderers() { return *The<Glowing>().needBloomRenderer; }

float GammaToLinear(float value) {
  // Follows the sRGB curve, which is a straight line near black; from 1 upwards a plain power of
  // 2.2 takes over for bright values.
  if (value <= 0.04045f) return value / 12.92f;
  return value < 1 ? std::pow((value + 0.055f) / 1.055f, 2.4f) : std::pow(value, 2.2f);
}
}

bool BloomChain::IsAllowed() {
  return PerformanceSettings().openPostProcess && !PerformanceSettings().disablePostProcess;
}

Material* BloomChain::Prepare(RenderTexture& picture) {
  // An iteration of 0 has to stop here, since Draw asks for one step fewer than that.
  if (iteration == 0 || intensity == 0) return nullptr;
  // The material is made once and kept, while the numbers below are set at every call so that
  // changed settings show at once.
  if (!_bloomMat) {
    const auto shader = ShaderLoadHelper::FindOrBuiltIn(bloomShaderPath);
    if (!shader) return nullptr;
    _bloomMat = std::make_shared<Material>(shader);
  }
  const float limit = GammaToLinear(threshold), knee = limit * softThreshold;
  // The knee softens the cut around the limit. A limit of 0.5 and a softThreshold of 0.5 give a
  // knee of 0.25 and the vector {0.5, 0.25, 0.5, 1}. The small lower bound avoids dividing by zero
  // when there is no knee.
  _bloomMat->SetVector("_Filter", {limit, limit - knee, 2 * knee, 0.25f / std::max(knee, 1e-5f)});
  _bloomMat->SetNumber("_BloomIntensity", intensity);
  _bloomMat->SetNumber("_Spread", spread);
  _bloomMat->SetNumber("_Clamp", GammaToLinear(65472));
  _bloomMat->SetTexture("_SourceTex", picture.shared_from_this());
  return _bloomMat.get();
}

void BloomChain::Draw(const RenderTexture& bright, Vec2 size, RenderTexture& to) const {
  // The prefilter already halves the size, which is why one step is taken off below. At 1920 by
  // 1080 with an iteration of 4 the chain starts at 960 by 540, then goes 3 steps down and 3 up.
  BlitChain chain(bright, int(size.x) / 2, int(size.y) / 2, _bloomMat.get(), prefilterPassIdx);
  chain.Halve(iteration - 1, *_bloomMat, downSamplePassIdx).Double(iteration - 1, *_bloomMat, upSamplePassIdx);
  Blit(*chain.picture, to, _bloomMat.get(), combinePassIdx);
}

void FastMobileBloom::OnCreate() {
  SetEnabled(BloomChain::IsAllowed());
  if (auto* camera = node.Get<Camera>()) camera->SetHdr(Enabled());
}

void FastMobileBloom::OnImageDone(RenderTexture* from, RenderTexture* to) {
  using enum BloomDebugMode;
  if (!from || !to) return;
  const Material* material = bloom.Prepare(*from);
  if (!material) return Blit(*from, *to);
  if (*bloom.debugMode == None) return bloom.Draw(*from, {float(from->width), float(from->height)}, *to);
  if (*bloom.debugMode == Prefilter) return Blit(*from, *to, material, BloomChain::prefilterDebugPassIdx);
  // The other debug modes start from a full-size copy without a prefilter and run one half of the
  // chain, so each can be seen alone.
  BlitChain chain(*from, from->width, from->height, nullptr, 0);
  if (*bloom.debugMode == Downsample) chain.Halve(bloom.iteration, *material, BloomChain::downSamplePassIdx);
  if (*bloom.debugMode == Upsample) chain.Double(bloom.iteration, *material, BloomChain::upSamplePassIdx);
  Blit(*chain.picture, *to);
}

void CommandBufferBloom::AddToNeedBloomRendererList(Renderer& renderer) {
  // The check for duplicates keeps a renderer that is reported twice in the list just once.
  if (BloomChain::IsAllowed() && !IsListed(GlowingRenderers(), renderer)) GlowingRenderers().emplace_back(&renderer);
}

void CommandBufferBloom::RemoveFromNeedBloomRendererList(Renderer& renderer) {
  std::erase(GlowingRenderers(), Handle(&renderer));
}

void CommandBufferBloom::OnCreate() {
  // A camera set beforehand wins over the one on this node.
  if (!targetCamera) targetCamera = node.Get<Camera>();
  if (!targetCamera) {
    Log::Error(
        "错误！CommandBufferBloom 泛光后处理的 targetCamera 为空！请检查脚本上的 targetCamera！有问题的 GameObject：{}",
        node.Name());
  }
  SetEnabled(targetCamera && BloomChain::IsAllowed());
}

void CommandBufferBloom::OnLateFrame() {
  if (targetCamera) SimplifyCameraAttacher::OnWillRenderObject(*targetCamera);
}

// With nothing to glow the update counts as not valid, and OnAttachmentUpdate then detaches the
// command buffer.
bool CommandBufferBloom::CheckUpdate(Camera&, SimplifyCamera&) { return Enabled() && !GlowingRenderers().empty(); }

std::shared_ptr<SimplifyCamera> CommandBufferBloom::OnAddAttachmentToCamera(Camera& cam) {
  return Attach(cam, "[BLOOM_BUFFER]", {.resolution = PartOfScreen(RTResolutionRatio)},
                CameraEvent::BeforeImageEffects);
}

void CommandBufferBloom::OnAttachmentUpdate(Camera& cam, SimplifyCamera& attach, bool isValid) {
  if (!isValid) return attach.UnAttachCommandBuffer();
  RenderAsSeenBy(cam, attach, The<Glowing>().needBloomRenderer);
  // Kept for OnImageDone, which uses it as the bright picture.
  bloomNeededObjectsRT = attach.RenderTexture;
}

void CommandBufferBloom::OnImageDone(RenderTexture* from, RenderTexture* to) {
  if (!from || !to) return;
  // Prepare comes last in the test, so the material is not touched when there is nothing to draw.
  // It gets the full picture as its source, while Draw below starts from the renderers drawn
  // aside.
  if (GlowingRenderers().empty() || !bloomNeededObjectsRT || !bloom.Prepare(*from)) return Blit(*from, *to);
  bloom.Draw(*bloomNeededObjectsRT, PartOfScreen(RTResolutionRatio), *to);
}

void CommandBufferBloom::OnDisable() {
  m_attachCamPairs.clear();
  // Dropped with the attachments, so that enabling again cannot show an old picture.
  bloomNeededObjectsRT = nullptr;
}

void CommandBufferBloom::OnDestroy() {
  SimplifyCameraAttacher::OnDestroy();
  // The list is shared, so this empties it for every instance.
  GlowingRenderers().clear();
}
