#pragma once
#include "render/models/parts/ModelSkinRenderCtrl.h"

struct TableSailorModelSkinTrans;

// Switches some skins on and others off after a delay, and back when its time is over or it is stopped.
class ModelSkinTransTask : public _IModelTask {
 public:
  using Names = std::vector<std::string>;
  static constexpr float untilStopped = -1;

  static std::shared_ptr<ModelSkinTransTask> CreateModelSkinTransTask(ModelSkinRenderCtrl& ctrl, Names onRenders,
                                                                      Names offRenders, float startTime = 0,
                                                                      float duration = untilStopped);
  static std::shared_ptr<ModelSkinTransTask> CreateModelSkinTransTask(ModelSkinRenderCtrl& ctrl,
                                                                      const TableSailorModelSkinTrans& dictData);
  ModelSkinTransTask(ModelSkinRenderCtrl& ctrl, Names onRenders, Names offRenders, float startTime, float duration,
                     bool isReset);

  void Start() override;
  void Tick() override;
  void End() override;
  bool IsComplete() const override { return isCompleted; }

 private:
  Handle<ModelSkinRenderCtrl> renderCtrl;
  Names onRenders, offRenders;
  float startTime, duration;
  bool isReset;  // it switches back at the end of its duration
  bool isTransed = false, isCompleted = false;
  float passTime = 0;
};
