#pragma once
#include "engine/nodes/Component.h"
#include "render/page_models/UIExternalInfo.h"

class UGUIAtlas;

// Dresses what it lies on for the festival that is on: other sprites, and pictures and effects that are added. What a
// festival brings lies in its folder below "AltasPage/": an atlas, and a `UIExternalInfo` by the name of this node.
//   .topLeft size=(0,0) name="FestivalPageDress" +FestivalActivityUILoader
class FestivalActivityUILoader : public Component {
 private:
  void OnStart() override;
  void OnDestroy() override;
  void LoadUIPicInfo(const UIExternalInfo& info, const UGUIAtlas& atlas, const std::string& folder);
  template <class T>
  auto Load(const std::string& path);
  Node* At(const std::string& hierarchyPath) const;  // "." is what this lies on

  std::vector<std::string> loadedPath;
};
