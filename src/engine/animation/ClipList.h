#pragma once
#include "engine/animation/Clip.h"
#include "engine/animation/Playback.h"

// Plays single clips by name. While it is disabled its states can be moved by hand, backward too, and shown by
// `Sample`.
class ClipList : public Playback {
 public:
  struct State {
    std::string name;
    std::shared_ptr<const Clip> clip;
    float time = 0, speed = 1;
    bool playing = false;
    float Length() const { return clip->length; }
  };

  void Add(std::shared_ptr<const Clip> clip);  // the first one is the default
  std::vector<State>& States();
  State* Find(std::string_view name);  // "" is the default clip

  bool Play(std::string_view name = {});             // from the start, unless it is playing; others stop
  bool IsPlaying(std::string_view name = {}) const;  // "": any
  void Stop();                                       // all, back at their start
  void Sample();

  // Until it is set, each clip says itself whether it loops.
  void SetLoop(bool value) { loop = value; }

  Setting<bool> playAtStart{this, "playAtStart", true};

  void OnStart() override;
  void Step() override;

 private:
  bool Loops(const State& state) const { return loop.value_or(state.clip->loop); }
  void Move(State& state, float seconds);

  Setting<std::vector<std::shared_ptr<const Clip>>> clips{this, "clips"};
  std::vector<State> states;  // of the clips, in their order
  std::optional<bool> loop;
};
extern template ClassInfo& ClassInfo::Of<ClipList>();
