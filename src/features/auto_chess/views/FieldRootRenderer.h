#pragma once
#include "assets/load_events/LoadEventManager.h"
#include "features/auto_chess/AutoChessConfig.h"
#include "features/auto_chess/views/RendererPool.h"

class ActionQueueCtr;
class AutoChessManager;
class FieldOperationHelper;
class FieldRoot;
class Template;

// The field in the world, and the heartbeat of the mode: each frame steps the manager, then the connected field.
class FieldRootRenderer : public Component {
 public:
  static FieldRootRenderer* Ins() { return ins; }  // none outside of a match

  FieldRootRenderer();
  ~FieldRootRenderer() override;

  void Init(AutoChessManager& autoChessManager);
  void OnLoadedSceneConfig(const std::shared_ptr<Template>& asset);
  void Release();

  void OnConnect(FieldRoot* gameModeField);
  void OnDisconnect() { gameField = nullptr; }

  HeroUnitRenderer* GetHeroUnitRenderer();
  ShipRenderer* GetShipRenderer();
  void RefreshGameFieldMapGrid();
  void RefreshHeroUnit();
  void RefreshRenderer();
  void DestroyHeroShipUnitRenderer();
  void DestroyHeroShipHidedUnitRenderer();

  void OpenDuanPage();        // after the match: the grade, with its effect before
  void OpenResultListPage();  // and then the list of all players

  Node* GridUnitRoot() const { return gridUnitRoot; }
  Node* HeroUnitRoot() const { return heroUnitRoot; }
  Node* ShipUnitRoot() const { return shipUnitRoot; }
  Node* SceneEffectRoot() const { return sceneEffectRoot; }
  AutoChessConfig* SceneConfig() const { return sceneConfig; }  // none until it has been loaded
  FieldOperationHelper* InputCtr() const { return operationHelper.get(); }
  ActionQueueCtr& ActionCtr() const { return *actionCtr; }

  bool SwitchCameraToUI = false;  // the shop is open: fingers touch what the pages' camera sees
  LoadEventManager loadEventManager;

  void OnCreate() override { ins = this; }
  void OnFrame() override;

 private:
  void RegisterShopGridRoot(bool upDown, const std::vector<Node*>& roots);
  Routine OpenDuaninPage();

  static inline Handle<FieldRootRenderer> ins;
  AutoChessManager* acMger = nullptr;
  Handle<FieldRoot> gameField;
  Handle<Node> gridUnitRoot, heroUnitRoot, shipUnitRoot, sceneEffectRoot;
  Handle<AutoChessConfig> sceneConfig;
  RendererPool renderPool;
  std::unique_ptr<FieldOperationHelper> operationHelper;
  std::unique_ptr<ActionQueueCtr> actionCtr;
  Running duanPage;
};
