#pragma once
#include "engine/nodes/Component.h"
#include "scene/tween_actions/TweenActions.h"

// Runs actions side by side, on scaled time:
//   node.GetOrAdd<TweenAction>().RunAction(std::make_shared<TweenActionMove>(node, Vec3::up, 0.5f, false));
class TweenAction : public Component {
 public:
  void RunAction(std::shared_ptr<TweenActionBase> action) { actionList.push_back(std::move(action)); }
  bool IsPlaying() const { return !actionList.empty(); }
  void StopAllActions() { actionList.clear(); }  // where they are

  void OnFrame() override;

 private:
  TweenActionList actionList;
};
