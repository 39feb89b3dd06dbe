/*
 * Two glow effects share one set of settings and one drawing routine, a `BloomChain` that each of
 * them holds by value. `FastMobileBloom` is a plain component with nothing besides the chain.
 * `CommandBufferBloom` is attached to cameras, keeps a render texture of its own and takes
 * renderers through static functions. `RenderBloom` sits on the things themselves and passes their
 * renderers on to those functions, so it needs no pointer to the effect.
 */
#pragma once
#include "render/pipeline/SimplifyCameraAttacher.h"
#include "render/post_effects/ImageEffect.h"

enum class BloomDebugMode { None, Prefilter, Downsample, Upsample };

// What both blooms are set by, and how they draw.
class BloomChain {
 public:
  static constexpr const char* bloomShaderPath = "halvoran/FastMobileBloom";
  // Numbered from 0 by position, so `combinePassIdx` is 3; an entry put in or moved changes the
  // numbers of those after it.
  enum Pass { prefilterPassIdx, downSamplePassIdx, upSamplePassIdx, combinePassIdx, prefilterDebugPassIdx };
  static bool IsAllowed();  // by the player and the device's tier

  // The settings are bound to the component that holds the chain, not to the chain, so their names
  // must not clash with the owner's other settings. Only the default of `spread` differs between
  // the two blooms: 1 and 2.
  template <class C>
  BloomChain(C* owner, float usualSpread)
      : threshold(owner, "threshold", 1.5f),
        softThreshold(owner, "softThreshold", 0.5f),
        intensity(owner, "intensity", 5.f),
        spread(owner, "spread", usualSpread),
        iteration(owner, "iteration", 4),
        debugMode(owner, "debugMode"),
        loadShaderDirectly(owner, "loadShaderDirectly") {}

  Material* Prepare(RenderTexture& picture);  // none where there is nothing to add
  void Draw(const RenderTexture& bright, Vec2 size, RenderTexture& to) const;

  Setting<float> threshold, softThreshold, intensity, spread;
  Setting<int> iteration;
  Setting<BloomDebugMode> debugMode;
  Setting<bool> loadShaderDirectly;

 private:
  std::shared_ptr<Material> _bloomMat;
};

// Lets all that is bright in its camera's picture glow.
class FastMobileBloom : public Component {
 public:
  BloomChain bloom{this, 1};
  void OnCreate() override;
  void OnImageDone(RenderTexture* from, RenderTexture* to) override;
};

// Lets only the things glow that have a `RenderBloom`.
class CommandBufferBloom : public SimplifyCameraAttacher {
 public:
  static void AddToNeedBloomRendererList(Renderer& renderer);
  static void RemoveFromNeedBloomRendererList(Renderer& renderer);

  BloomChain bloom{this, 2};
  void OnCreate() override;
  void OnLateFrame() override;
  // The camera is ignored and the late-frame work is run again, so that work can happen more than
  // once in a frame.
  void OnWillRenderObject(Camera&) override { OnLateFrame(); }
  void OnImageDone(RenderTexture* from, RenderTexture* to) override;
  void OnDisable() override;
  void OnDestroy() override;

 protected:
  bool CheckUpdate(Camera&, SimplifyCamera&) override;
  std::shared_ptr<SimplifyCamera> OnAddAttachmentToCamera(Camera& cam) override;
  void OnAttachmentUpdate(Camera& cam, SimplifyCamera& attach, bool isValid) override;

 private:
  Maybe<Camera> targetCamera{this, "targetCamera"};
  Setting<float> RTResolutionRatio{this, "RTResolutionRatio", 0.3f};
  Setting<bool> editorForceEnable{this, "editorForceEnable"};
  std::shared_ptr<RenderTexture> bloomNeededObjectsRT;
};

class RenderBloom : public RenderToTargetTexture {
 public:
  void AddRendererToTargetList(Renderer& renderer) override {
    CommandBufferBloom::AddToNeedBloomRendererList(renderer);
  }
  void RemoveRendererFromTargetList(Renderer& renderer) override {
    CommandBufferBloom::RemoveFromNeedBloomRendererList(renderer);
  }
};
