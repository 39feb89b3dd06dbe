#include "engine/animation/ClipList.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<ClipList> clipListEntry{"ClipList"};

void ClipList::Add(std::shared_ptr<const Clip> clip) {
  if (!clip) throw MissingArgument("a clip list needs a clip");
  clips.Change().push_back(std::move(clip));
}

std::vector<ClipList::State>& ClipList::States() {
  while (states.size() < clips->size()) {
    const auto& clip = (*clips)[states.size()];
    states.push_back({.name = clip->name, .clip = clip});
  }
  return states;
}

ClipList::State* ClipList::Find(std::string_view name) {
  if (name.empty()) return States().empty() ? nullptr : &states.front();
  const auto found = std::ranges::find(States(), name, &State::name);
  return found == states.end() ? nullptr : &*found;
}

bool ClipList::Play(std::string_view name) {
  State* next = Find(name);
  if (!next) return false;
  for (State& state : states) {
    if (&state != next) state.playing = false;
  }
  if (!next->playing) next->time = next->speed < 0 ? next->Length() : 0;
  return next->playing = true;
}

bool ClipList::IsPlaying(std::string_view name) const {
  return std::ranges::any_of(states, [&](const State& s) { return s.playing && (name.empty() || s.name == name); });
}

void ClipList::Stop() {
  for (State& state : states) {
    state.playing = false;
    state.time = 0;
  }
}

void ClipList::Sample() {
  for (const State& state : states) {
    if (state.playing) state.clip->Pose(node, state.time);
  }
}

void ClipList::OnStart() {
  if (playAtStart && !IsPlaying()) Play();
}

void ClipList::Step() {
  const Handle<ClipList> alive(*this);
  for (size_t i = 0; alive && i < states.size(); ++i) {
    if (states[i].playing) Move(states[i], TheClock().delta * states[i].speed);
  }
}

// The last pose stays; a state that has ended is ready to play again.
void ClipList::Move(State& state, float seconds) {
  const auto clip = state.clip;
  const float from = state.time, length = clip->length;
  float to = from + seconds;
  if (!Loops(state)) {
    to = std::clamp(to, 0.f, length);
    if (seconds > 0 ? to >= length : seconds < 0 && to <= 0) state.playing = false;
  }
  state.time = state.playing ? to : 0;
  clip->Pose(node, to);
  clip->CallEvents(node, from == 0 && seconds > 0 ? -1 : from, to);
}

template ClassInfo& ClassInfo::Of<ClipList>();
