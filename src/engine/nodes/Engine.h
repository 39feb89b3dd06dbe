#pragma once
#include "base/Callbacks.h"
#include "engine/nodes/StepList.h"

// What happens in one frame, in this order.
enum class Step {
  HandOver,   // results of other threads, loads and web requests
  Input,      // becomes UI events
  Start,      // OnStart of all that became active
  Physics,    // as many steps of 0.02 s as the scaled time holds, at most 10
  Frame,      // OnFrame
  Routines,   // delayed calls that are due, then routines
  Animation,  // clips, animators and cutscenes move on and call back
  LateFrame,  // OnLateFrame: cameras, HUD and lists read finished poses
  Layout,     // then graphics are rebuilt
  Draw,
  EndOfFrame,  // routines that wait for it
  Free,        // objects marked for destruction go, memory is freed
  Count
};

// Steps the frame and knows who takes part in which step. Packages of the engine join with `At`.
class Engine {
 public:
  void Frame(double seconds);

  Callbacks<>& At(Step step) { return hooks[static_cast<int>(step)]; }
  Callbacks<> afterPhysicsStep;  // triggers are found here

  void Pause(bool paused) {
    Tell(Call::OnPause, [=](Component& c) { c.OnPause(paused); });
  }
  void Focus(bool focused) {
    Tell(Call::OnFocus, [=](Component& c) { c.OnFocus(focused); });
  }
  void LowMemory() {
    Tell(Call::OnLowMemory, [](Component& c) { c.OnLowMemory(); });
  }
  // All OnQuit come before any OnDestroy of the shut-down.
  void Quit();
  bool IsQuitting() const { return quitting; }

 private:
  friend class Life;
  friend void Destroy(Node* node);
  friend void Destroy(Component* component);
  friend void DestroyAfter(Node* node, float seconds);

  void Join(Component& component, bool started);
  void Leave(Component& component);
  void Tell(Call call, const std::function<void(Component&)>& tell);
  void RunHooks(Step step);
  void StepPhysics();
  void RemoveDestroyed();

  std::array<Callbacks<>, static_cast<int>(Step::Count)> hooks;
  StepList starting, physics, frame, lateFrame;
  std::vector<Handle<Object>> destroyed;
  std::vector<std::pair<double, Handle<Node>>> later;
  double physicsTime = 0;
  bool quitting = false;
};

Engine& TheEngine();
