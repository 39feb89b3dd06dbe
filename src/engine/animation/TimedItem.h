#pragma once
#include "engine/animation/Cutscene.h"

// Something that a cutscene does from a moment on, for a while or at once. Each call is given the group's actor, or
// none.
class TimedItem : public Component {
 public:
  virtual void Prepare(Node*) {}  // before the cutscene plays
  virtual void Trigger(Node*) {}
  virtual void UpdateTime(Node*, float /*sinceStart*/, float /*delta*/) {}  // each frame while it lasts
  virtual void End(Node*) {}
  virtual void SetTime(Node*, float /*sinceStart*/, float /*delta*/) {}  // after a jump, which may lead outside of it
  virtual void ReverseTrigger(Node*) {}                                  // backward past its start
  virtual void ReverseEnd(Node*) {}                                      // backward past its end
  virtual void Stop(Node*) {}

  // What to put back once the cutscene has stopped. Asked before it plays.
  virtual std::vector<std::function<void()>> CacheState() { return {}; }

  float FireTime() const { return fireTime; }
  void SetFireTime(float value) { fireTime = value; }
  float Duration() const { return duration; }
  void SetDuration(float value) { duration = value; }
  float EndTime() const { return fireTime + duration; }

  ::Track* Track() const { return node.GetAbove<::Track>(); }
  TrackGroup* Group() const { return node.GetAbove<TrackGroup>(); }
  ::Cutscene* Cutscene() const { return node.GetAbove<::Cutscene>(); }

 private:
  Setting<float> fireTime{this, "fireTime"};
  Setting<float> duration{this, "duration"};
};
