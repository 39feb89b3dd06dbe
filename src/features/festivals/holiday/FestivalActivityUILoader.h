#pragma once
#include "engine/nodes/Component.h"
#include "render/page_models/UIExternalInfo.h"

class UGUIAtlas;

// Dresses the page that it lies on for the festival that is on: other sprites, and pictures and effects that are added.
// What a festival brings lies in its folder below "AltasPage/": an atlas, and a `UIExternalInfo` by the name of this
// node.
class FestivalActivityUILoader : public Component {
 public:
  bool IsLoading() const { return !loading.Done(); }
  void Destroy();  // takes off what was added

 private:
  void OnStart() override;
  Routine LoadUI(std::string folder, std::string atlas);
  Routine LoadUIPicInfo(std::shared_ptr<const UIExternalInfo> info, std::shared_ptr<const UGUIAtlas> atlas,
                        std::string folder);
  Routine Load(std::string path, AssetType type);
  Node* At(const std::string& hierarchyPath) const;  // "." is what this lies on

  std::vector<Handle<Node>> added;
  std::vector<std::pair<std::string, AssetType>> loadedPath;
  Running loading;
};
