#pragma once
#include "render/models/ModelRenderKit.h"
#include "render/models/ModelTaskManager.h"

// Which of a model's outfits, weapons and spare parts are shown. Each is a renderer on a node of its own.
class ModelSkinRenderCtrl : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override { ResetRender(); }
  void UnInitialize() override;
  void Tick() override { taskManager.Tick(); }

  const SkinnedRenderers& allRenders() const { return *modelRenderKit.allRenderes; }
  SkinnedRenderer* GetRenderer(std::string_view skinName) const { return modelRenderKit.GetRenderer(skinName); }
  bool IsSkinDefault(std::string_view skinName) const;  // one without a row is

  void ResetRender();
  void ChangeRender(const std::vector<std::string>& onRenders, const std::vector<std::string>& offRenders);  // off wins
  void ResetSecretPlaceFightResultRender();  // undoes a hiding that was done on the renderers themselves

  void SetFunctionValid(bool isValid) { isFunctionValid = isValid; }  // while not, tasks neither start nor stop
  void DoSkinTransTask(const ModelTask& task);
  void StopSkinTransTask(const ModelTask& task);
  void StopAllTask();

  SkinnedRenderers curRenders;  // those that are switched on

 private:
  void Switch(SkinnedRenderer& renderer, bool on);

  bool isFunctionValid = true;
  _ModelTaskManager taskManager;
};
