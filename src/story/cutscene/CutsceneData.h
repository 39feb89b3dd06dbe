#pragma once
#include "scene/cutscenes/ActorCreator.h"
#include "story/cutscene/PlotClipModel.h"

// Stands beside an `ActorCreator` and says what kind of actor that one wants.
class CutsceneData : public ActorAnchorCustomData {
 public:
  Setting<bool> enableShadow{this, "enableShadow"}, enableReflection{this, "enableReflection"};

  virtual std::optional<PlotClipModel> FindModel(const std::string& assetName, std::string_view plotName) const = 0;
};

// These two come from the cutscene's own folder.
class CutsceneData_Camera : public CutsceneData {
 public:
  std::optional<PlotClipModel> FindModel(const std::string& assetName, std::string_view plotName) const override;
};

class CutsceneData_Effect : public CutsceneData_Camera {
 public:
  Setting<bool> receiveLight{this, "receiveLight", true};
  std::optional<int> GetRuntimeLayer() const override;
};

// A thing or a beast that moves as it always does.
class CutsceneData_SimpleModel : public CutsceneData_Effect {
 public:
  std::optional<PlotClipModel> FindModel(const std::string& assetName, std::string_view plotName) const override;
};

// Somebody with movements of the cutscene's own.
class CutsceneData_Animator : public CutsceneData {
 public:
  Setting<bool> overrideModel{this, "overrideModel"}, useSceneEntity{this, "useSceneEntity"};
  Setting<std::string> overrideEntityId{this, "overrideEntityId"};  // "Player", "Npc:100101": see `PlotClipModel`
  Setting<std::string> animControllerName{this, "animControllerName"};

  std::optional<PlotClipModel> FindModel(const std::string& assetName, std::string_view plotName) const override;
  std::optional<int> GetRuntimeLayer() const override { return layers::Models; }
};
