#pragma once
#include "engine/looks/Renderer.h"

using RendererList = std::vector<Handle<Renderer>>;

// Keeps a list current as its renderers come into any camera's view and leave it.
class IRendererBehaviour : public Component {
 public:
  virtual void UpdateRenderer(Renderer& renderer) = 0;
  virtual void RemoveRenderer(Renderer& renderer) = 0;

 protected:
  void Watch(Renderer& renderer);
  RendererList WatchAllBelow();  // those that are switched on
};

// Beside a renderer: tells those who watch it.
class RenderGameObjetVisible : public Component {
 public:
  void Init(IRendererBehaviour& behaviour, Renderer& renderer);
  void OnVisible() override { Tell(&IRendererBehaviour::UpdateRenderer); }
  void OnHidden() override { Tell(&IRendererBehaviour::RemoveRenderer); }

 private:
  void Tell(void (IRendererBehaviour::*news)(Renderer&)) const;
  Handle<Renderer> m_Renderer;
  std::vector<Handle<IRendererBehaviour>> behaviours;  // a ship is both reflected and seen in the depth
};

// Keeps its own renderer in some list while it is seen.
class RenderToTargetTexture : public IRendererBehaviour {
 public:
  virtual void AddRendererToTargetList(Renderer& renderer) = 0;
  virtual void RemoveRendererFromTargetList(Renderer& renderer) = 0;
  void UpdateRenderer(Renderer& renderer) override { AddRendererToTargetList(renderer); }
  void RemoveRenderer(Renderer& renderer) override { RemoveRendererFromTargetList(renderer); }
  void UpdateRenderer();
  void RemoveRenderer();
  void OnCreate() override;

 private:
  Handle<Renderer> targetRenderer;
};

// Names renderers for other code.
class RendererCollection : public Component {
 public:
  UiList<Renderer> renderers{this, "renderers", 0};
};

inline bool IsListed(const RendererList& list, Renderer& renderer) {
  return std::ranges::count(list, Handle(&renderer)) > 0;
}
