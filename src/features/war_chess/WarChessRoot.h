/*
 * A scene component that keeps the nodes, loads and marks a running copy needs in the scene. Its
 * frame and destroy hooks tie the copy's ticking and the release of its decoration to the
 * component's life.
 */
#pragma once
#include "assets/load_events/LoadEventManager.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/templates/Ui.h"

class GameObjectLoadEvent;
class WCGuideManager;

// Holds all that a copy puts into the scene.
class WarChessRoot : public Component {
 public:
  static constexpr const char* rootPath = "restobundle/Prefab/WarChess/WarChessRoot";

  Ui<WCGuideManager> guideManager{this, "guideManager"};
  Ui<Node> gridRoot{this, "gridRoot"}, heroRoot{this, "heroRoot"}, resRoot{this, "resRoot"};
  Ui<Node> pathParent{this, "pathParent"};
  Ui<Node> path_begin{this, "path_begin"}, path_corner{this, "path_corner"};
  Ui<Node> path_middle{this, "path_middle"}, path_end{this, "path_end"};
  LoadEventManager loads;  // of the units' models too

  void LoadSceneResources();  // the chapter's decoration
  void UnLoadSceneResources(int dictId);
  void ShowDangerousMesh(std::shared_ptr<Mesh> mesh);
  void HideDangerousMesh() { areaMesh.SetActive(false); }
  bool ShowsDangerousMesh() const { return areaMesh->node.Active(); }

  void OnCreate() override { loads.Initialize(*this); }
  void OnFrame() override;
  void OnDestroy() override;

 private:
  // One loaded piece of decoration. The object stays null until the load is complete and the piece
  // has been spawned.
  struct Decoration {
    GameObjectLoadEvent* load = nullptr;
    Handle<Node> object{};
  };
  Routine Load(int dictId, std::string path);
  static void Release(const Decoration& decoration);

  Ui<MeshRenderer> areaMesh{this, "areaMesh"};
  // An entry means that the piece is still wanted; Load checks it again after waiting, so removing
  // it also cancels a load.
  std::map<int, Decoration> loadPath;  // by the rows' ids
};
// Instantiated once, in the .cpp, so including files do not make their own.
extern template ClassInfo& ClassInfo::Of<WarChessRoot>();
