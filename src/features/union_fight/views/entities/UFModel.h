#pragma once
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"
#include "render/page_models/HeldAsset.h"

// A model with its animations: held in memory from the start, and shown when its owner wants it.
class UFModel {
 public:
  explicit UFModel(const std::string& start);  // "Models/crab/crab", of the files
  UFModel(const UFModel&) = delete;
  ~UFModel();

  bool IsLoaded() const { return model.IsLoaded() && motions.IsLoaded(); }  // or known to be missing
  Node* Create(Node& parent, int modelId);                                  // none where there is no art

  Node* Root() const { return root; }
  ModelRenderKit* Kit() const { return root ? root->Get<ModelRenderKit>() : nullptr; }
  SailorAnimation* Animation() const { return root ? root->Get<SailorAnimation>() : nullptr; }
  Animator* Motions() const { return root ? root->Get<Animator>() : nullptr; }

 private:
  const std::string motionsPath;
  HeldAsset model, motions;
  Handle<Node> root;
};
