#pragma once
#include "engine/animation/Playback.h"

class TimedItem;

// A sequence of timed items. They stand in the tree below it: groups, which have an actor, hold tracks, and tracks hold
// items.
class Cutscene : public Playback {
 public:
  enum class State { Stopped, Playing, Paused };

  void Play();  // from where it stands; from its start (backward: its end) when it is over
  void Pause();
  void Stop();
  State Playback() const { return state; }

  float Time() const { return time; }
  void SetTime(float value);  // a jump: no item is entered or left by it
  float Duration() const;
  void SetDuration(float value) { duration = value; }  // 0: until the last item ends
  float Speed() const { return speed; }                // negative: backward
  void SetSpeed(float value) { speed = value; }

  void Step() override;
  void OnDisable() override;

 private:
  void Prepare();
  void Pass(float from, float to);
  void End();

  Setting<float> duration{this, "duration"};
  Setting<float> speed{this, "speed", 1.f};
  State state = State::Stopped;
  float time = 0;
  bool prepared = false, fresh = true;         // nothing has been passed yet
  std::vector<Handle<TimedItem>> items;        // by their start
  std::vector<std::function<void()>> putBack;  // what events changed for as long as it plays
};
extern template ClassInfo& ClassInfo::Of<Cutscene>();

class TrackGroup : public Component {
 public:
  Node* Actor() const { return actor; }  // whom its items act on; none for those that act on the whole scene
  void SetActor(Node* value) { actor = value; }

 private:
  Maybe<Node> actor{this, "actor"};
};
extern template ClassInfo& ClassInfo::Of<TrackGroup>();

class Track : public Component {
 public:
  std::vector<TimedItem*> Items() const;  // in their order in the tree
};
extern template ClassInfo& ClassInfo::Of<Track>();
