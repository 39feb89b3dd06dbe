#pragma once
#include "render/pipeline/SimplifyCameraAttacher.h"

// Mirrors chosen renderers in a water, where the player's settings allow it; else the water shows a plain colour.
class PlanarReflection : public SimplifyCameraAttacher {
 public:
  void AddToPlanarReflection(Renderer& renderer);
  void RemoveFromPlanarReflection(Renderer& renderer) { std::erase(*m_reflectionObjs, Handle(&renderer)); }
  bool IsAddedToPlanarRefleciton(Renderer& renderer) const { return IsListed(*m_reflectionObjs, renderer); }
  void RemoveAll() { m_reflectionObjs->clear(); }

  Maybe<Node> myPlane{this, "myPlane"};
  Setting<bool> OpenReflection{this, "OpenReflection", true};
  Setting<float> distanceThreshold{this, "distanceThreshold", 30.f};

  void OnCreate() override;
  void OnWillRenderObject(Camera& cam) override;
  void OnHidden() override { UnAttachAll(); }
  void OnDisable() override;

 protected:
  bool CheckUpdate(Camera& cam, SimplifyCamera&) override;
  bool CheckRemoveAttackment(Camera& cam, SimplifyCamera&) override { return !IsAllowed() || !cam.IsActive(); }
  std::shared_ptr<SimplifyCamera> OnAddAttachmentToCamera(Camera& cam) override;
  void OnAttachmentUpdate(Camera&, SimplifyCamera& attach, bool isValid) override;

 private:
  bool IsAllowed() const;
  void Show(const std::shared_ptr<RenderTexture>& reflection) const;  // none: the plain colour

  Setting<float> clipPlaneOffset{this, "clipPlaneOffset", -0.07f}, radito{this, "radito", 0.3f};
  Setting<float> BlurRadius{this, "BlurRadius", 1.f};
  Setting<int> downSample{this, "downSample", 2}, iteration{this, "iteration"}, minLOD{this, "minLOD", 200};
  Setting<Color> ClearColor{this, "ClearColor", Color::clear};
  Setting<Color> SimpleReflectionColor{this, "SimpleReflectionColor", Color::clear};
  Setting<bool> useSimpleMat{this, "useSimpleMat", true}, importantReflection{this, "importantReflection"};
  Setting<std::string> importantReflectionStr{this, "importantReflectionStr", "halvoran/ToonMaskOutlineLow"};
  std::shared_ptr<RendererList> m_reflectionObjs = std::make_shared<RendererList>();
};

// Beside a `PlanarReflection`: names the scenery that it mirrors, and lets what moves find it.
class PlanarReflectionMark : public Component {
 public:
  static void UpdateToAllReflecitonMarks(Renderer& renderer);
  static void RemoveFromRelectionRendererList(Renderer& renderer);
  void AddScenery(Renderer& renderer);  // before its start, and only up to the 40 that are advised
  void CleanAll() { reflection->RemoveAll(); }
  bool CheckRenderers() const;  // for whoever builds a scene; logs what is wrong

  void OnCreate() override;
  void OnStart() override;

 private:
  Needs<PlanarReflection> reflection{this};
  UiList<Renderer> allRenderers{this, "allRenderers", 0};
  Setting<bool> isApplied{this, "isApplied"};
};

// Something that moves, and is mirrored in all marked waters while it is seen.
class ReflectionObject : public IRendererBehaviour {
 public:
  void UpdateRenderer(Renderer& renderer) override { PlanarReflectionMark::UpdateToAllReflecitonMarks(renderer); }
  void RemoveRenderer(Renderer& renderer) override { PlanarReflectionMark::RemoveFromRelectionRendererList(renderer); }
  void OnCreate() override { WatchAllBelow(); }
};
