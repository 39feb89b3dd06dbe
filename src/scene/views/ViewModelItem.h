#pragma once
#include <memory>

#include "base/Callback.h"
#include "scene/views/ModelLook.h"
#include "scene/views/ViewObject.h"

class Animator;
class ModelRenderKit;

// The model of one scene object, from the moment when it is first shown.
class ViewModelItem : public Object {
 public:
  explicit ViewModelItem(Callback<void(Node&)> onLoaded) : onLoaded(std::move(onLoaded)) {}

  const ModelLook& Look() const { return look; }
  void SetLook(ModelLook value, Node& under);
  bool IsShown() const { return isShown; }
  void SetShown(bool shown);
  void Unload();

  Node* Model() const { return view ? view->node.Get() : nullptr; }
  Animator* GetAnimator() const { return animator; }
  ModelRenderKit* GetModelRenderKit() const { return kit; }  // things have none
  void Play(std::string_view animation);                     // one that the model lacks changes nothing
  // One for each number, at the place "bone#x,y,z" of the same index.
  void PlayParticles(std::span<const int> ids, std::span<const std::string_view> places);
  void TurnSmoothly(const Vec3& direction, float seconds);  // its object faces that way at once

  bool IsWanted() const { return isShown && !view && !look.modelPath.empty(); }
  void Load();

 private:
  void AskForLoad();

  Callback<void(Node&)> onLoaded;
  ModelLook look;
  Handle<Node> parent;
  std::unique_ptr<ViewObject> view;
  Handle<Animator> animator;
  Handle<ModelRenderKit> kit;
  std::optional<float> shownYaw;
  float turnLeft = 0;  // degrees
  bool isShown = false;
};
