#pragma once
#include "engine/nodes/Component.h"
#include "render/page_models/HeldAsset.h"

// Models that stand below a node, by the paths that they are loaded from. Those that are no longer wanted stay until
// the new ones have come, so that the place is never bare.
class HeldModels : public Component {
 public:
  void Show(std::vector<std::string> paths);
  void Clear() { Show({}); }
  Node* ModelOf(const std::string& path) const;  // none until it has come
  std::vector<Node*> Models() const;

  Callback<void(Node& model)> onLoaded;

  void OnFrame() override;
  void OnDestroy() override { Clear(); }

 private:
  struct Model {
    HeldAsset asset;
    Handle<Node> node;
    bool isOver = false;  // it has come, or there is none
  };
  void DropUnwanted();

  std::vector<std::string> wanted;
  std::map<std::string, Model> held;
};
