#pragma once
#include "assets/AssetReference.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/ModelTaskManager.h"

// Keeps a stack of materials for each renderer, whose top is shown, and runs the tasks that push and take them.
//   materials.DoTask(ModelMaterialTransTaskFactory::CreateModelMaterialTransTask(materials, "hit", 0.3f));
class ModelMaterialKit : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;
  using Shared = std::shared_ptr<Material>;

  void Initialize() override;
  void UnInitialize() override;
  void Tick() override;

  void DoTask(const ModelTask& task) { taskManager.DoTask(task); }
  void StopTask(const ModelTask& task) { taskManager.StopTask(task); }
  void StopAllTask() { taskManager.StopAll(); }
  void OnBodyAnimationPlay(std::string_view aniName);  // the tasks of earlier animations run on
  void Wear(std::string_view materialTransInfo);       // in place of all tasks, as long as the model is shown
  const ModelTasks& GetLastPlayAnimModelTasks() const { return lastAnimPlayModelTasks; }

  void ResetAllMaterial();  // ends the tasks; what is left on the stacks shows again with the next change
  void ResetMaterial(SkinnedRenderer& renderer);

  // These two only change a stack; the other four show the result.
  void SwitchMaterial(SkinnedRenderer& renderer, const Shared& material);
  void RemoveMaterial(SkinnedRenderer& renderer, const Shared& material);
  void SwitchCommonMaterial(const Shared& material);
  void RemoveCommonMaterial(const Shared& material);
  void SwitchModelMaterial(const std::vector<std::string>& skinMeshName, std::string_view materialName);
  void RemoveModelMaterial(const std::vector<std::string>& skinMeshName, std::string_view materialName);
  void OnMaterialChange();  // nothing while the model is invincible or transparent

  Shared GetDefaultMaterial(std::string_view skinMeshName) const;
  Shared GetMaterial(std::string_view materialName) const { return modelRenderKit.GetMaterial(materialName); }
  SkinnedRenderer* GetMeshRenderer(std::string_view renderName) const { return modelRenderKit.GetRenderer(renderName); }

 private:
  using StackChange = void (ModelMaterialKit::*)(SkinnedRenderer&, const Shared&);
  void ChangeAll(StackChange change, const Shared& material);
  void ChangeNamed(StackChange change, const std::vector<std::string>& names, std::string_view materialName);
  void LoadTransitions();

  _ModelTaskManager taskManager;
  ModelTasks lastAnimPlayModelTasks;
  std::vector<AssetReference> materialTransInfoCache;
  std::string nextWorn;
  std::optional<AssetReference> worn;
  std::unordered_map<Handle<SkinnedRenderer>, Renderer::MaterialList> switchMaterialCache;
};
