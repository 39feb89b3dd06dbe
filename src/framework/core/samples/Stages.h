/*
 * Takes three stages through a component's life: creation sets up the manager, adds the stages and
 * asks for Boot, the start asks for Login, frames step the manager, and destruction takes it down.
 */
#pragma once
#include "engine/nodes/Component.h"
#include "framework/core/StageManager.h"

enum class YourStageType { Boot, Login, Main };

// Three stages, and a component that takes them through a scene's life.
class YourStage : public StageBase<YourStageType> {
 public:
  void OnInit() override {}
  void OnEnter() override { Log::Info("进入了Stage{}", text::NameOf(stageType)); }
  void OnLeave() override { Log::Info("离开了Stage{}", text::NameOf(stageType)); }
  void OnDestroy() override { Log::Info("销毁了Stage{}", text::NameOf(stageType)); }
};

class StageTest : public Component {
 public:
  void OnCreate() override {
    stageManager.InitStageManager();
    // One class serves all three types, and its log lines tell them apart by stageType. They are
    // added before the first ChangeStage, so that Boot is there to be changed to.
    for (auto type : {YourStageType::Boot, YourStageType::Login, YourStageType::Main}) {
      stageManager.AddStage<YourStage>(type);
    }
    stageManager.ChangeStage(YourStageType::Boot);
  }
  void OnStart() override { stageManager.ChangeStage(YourStageType::Login); }
  void OnFrame() override { stageManager.UpdateStageManager(); }
  void OnDestroy() override { stageManager.DestroyStageManager(); }

  StageManager<YourStageType> stageManager;
};
