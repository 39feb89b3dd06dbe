/*
 * Turns an actor's asset name into the paths its clip has to load, by the kind of data beside its
 * creator. Prefabs of the cutscene come from its own folder, other models from the shared ones.
 */
#include "story/cutscene/CutsceneData.h"

#include "assets/AssetPrefixes.h"
#include "engine/templates/Class.h"
#include "scene/views/ModelLook.h"

static Class<CutsceneData_Camera> cameraDataEntry{"CutsceneData_Camera"};
static Class<CutsceneData_Effect> effectDataEntry{"CutsceneData_Effect"};
static Class<CutsceneData_SimpleModel> simpleModelDataEntry{"CutsceneData_SimpleModel"};
static Class<CutsceneData_Animator> animatorDataEntry{"CutsceneData_Animator"};

std::optional<PlotClipModel> CutsceneData_Camera::FindModel(const std::string& assetName,
                                                            std::string_view plotName) const {
  return PlotClipModel{fmt::format("{}{}/prefabs/{}", AssetPrefixes::plotCutscenePrefix, plotName, assetName)};
}

std::optional<int> CutsceneData_Effect::GetRuntimeLayer() const {
  // The cutscene's suns are masked to models and ships, so the second layer keeps an effect out of
  // their light. Simple models inherit this choice.
  return receiveLight ? layers::Models : layers::ModelsOutOfPlotLight;
}

std::optional<PlotClipModel> CutsceneData_SimpleModel::FindModel(const std::string& assetName, std::string_view) const {
  constexpr std::string_view ending = "_model";
  // "wolf_model" becomes "wolf", and a name without the ending stays whole.
  const std::string name =
      assetName.ends_with(ending) ? assetName.substr(0, assetName.size() - ending.size()) : assetName;
  return PlotClipModel{ModelLook::OfSimpleModel(name).modelPath};
}

std::optional<PlotClipModel> CutsceneData_Animator::FindModel(const std::string& assetName,
                                                              std::string_view plotName) const {
  // With an override the asset name and the controller name play no part.
  if (overrideModel) return PlotClipModel::Find(*overrideEntityId, useSceneEntity);
  return PlotClipModel{
      fmt::format("{0}{1}/{1}_model", AssetPrefixes::modelPrefix, assetName),
      fmt::format("{}{}/AnimControllers/{}", AssetPrefixes::plotCutscenePrefix, plotName, *animControllerName)};
}
