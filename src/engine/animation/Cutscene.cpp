#include "engine/animation/Cutscene.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/animation/AudioItem.h"
#include "engine/animation/Shot.h"
#include "engine/templates/Class.h"

static Class<Cutscene> cutsceneEntry{"Cutscene"};
static Class<TrackGroup> groupEntry{"TrackGroup"};
static Class<Track> trackEntry{"Track"};
static Class<ShotTrack> shotTrackEntry{"ShotTrack"};
static Class<Shot> shotEntry{"Shot"};
static Class<AudioItem> audioEntry{"AudioItem"};

std::vector<TimedItem*> Track::Items() const { return node.GetAllBelow<TimedItem>(true); }

namespace {

template <class Call>
void Tell(const Handle<TimedItem>& item, Call call) {
  if (!item) return;
  TrackGroup* group = item->Group();
  Guarded(item->Class().name, [&] { call(*item, group ? group->Actor() : nullptr); });
}

}

void Cutscene::Play() {
  const bool forward = speed >= 0;
  if (state == State::Stopped && (forward ? time >= Duration() : time <= 0)) time = forward ? 0 : Duration();
  Prepare();
  state = State::Playing;
}

void Cutscene::Pause() {
  if (state == State::Playing) state = State::Paused;
}

void Cutscene::Stop() {
  End();
  time = 0;
}

void Cutscene::OnDisable() {
  Playback::OnDisable();
  End();
}

float Cutscene::Duration() const {
  if (duration > 0) return duration;
  float last = 0;
  for (const TimedItem* item : node.GetAllBelow<TimedItem>(true)) last = std::max(last, item->EndTime());
  return last;
}

void Cutscene::Prepare() {
  if (std::exchange(prepared, true)) return;
  items.clear();
  for (TimedItem* item : node.GetAllBelow<TimedItem>(true)) items.emplace_back(*item);
  std::ranges::stable_sort(items, {}, [](const auto& item) { return item->FireTime(); });
  fresh = true;
  for (const auto& item : items) {
    Guarded(item->Class().name, [&] { std::ranges::move(item->CacheState(), std::back_inserter(putBack)); });
  }
  for (const auto& item : std::vector(items)) Tell(item, [](TimedItem& it, Node* actor) { it.Prepare(actor); });
}

void Cutscene::End() {
  state = State::Stopped;
  if (!std::exchange(prepared, false)) return;
  for (const auto& item : std::exchange(items, {})) Tell(item, [](TimedItem& it, Node* actor) { it.Stop(actor); });
  const auto undo = std::exchange(putBack, {});
  for (auto each = undo.rbegin(); each != undo.rend(); ++each) Guarded("Cutscene", *each);
}

void Cutscene::SetTime(float value) {
  Prepare();
  const float from = std::exchange(time, std::clamp(value, 0.f, Duration()));
  fresh = time == 0;
  for (const auto& item : std::vector(items)) {
    Tell(item, [&](TimedItem& it, Node* actor) { it.SetTime(actor, time - it.FireTime(), time - from); });
  }
}

void Cutscene::Step() {
  if (state != State::Playing) return;
  const float from = time, to = std::clamp(from + TheClock().delta * speed, 0.f, Duration());
  time = to;
  Pass(from, to);
  if (state == State::Playing && (speed >= 0 ? to >= Duration() : to <= 0)) End();
}

// Starts and ends that lie between two times are called in their order. At one moment what is left comes before what is
// entered, and an item without a duration is entered and left.
void Cutscene::Pass(float from, float to) {
  struct Moment {
    float time;
    bool start;
    int rank;
    Handle<TimedItem> item;
  };
  const bool forward = speed >= 0, first = std::exchange(fresh, false);
  const auto passes = [&](float at) {
    return forward ? (at > from || (first && at == from)) && at <= to : (at > to || to <= 0) && at <= from;
  };
  std::vector<Moment> moments;
  for (const auto& item : items) {
    const auto add = [&](float at, bool start) {
      const bool enters = start == forward;
      if (passes(at)) moments.push_back({forward ? at : -at, start, enters ? 1 : item->Duration() > 0 ? 0 : 2, item});
    };
    if (!item) continue;
    add(item->FireTime(), true);
    add(item->EndTime(), false);
  }
  std::ranges::stable_sort(moments, {}, [](const Moment& m) { return std::pair(m.time, m.rank); });
  for (const auto& moment : moments) {
    Tell(moment.item, [&](TimedItem& item, Node* actor) {
      if (forward) {
        if (moment.start) {
          item.Trigger(actor);
        } else {
          item.End(actor);
        }
      } else {
        if (moment.start) {
          item.ReverseTrigger(actor);
        } else {
          item.ReverseEnd(actor);
        }
      }
    });
  }
  for (const auto& item : std::vector(items)) {
    if (!item || item->FireTime() > to || item->EndTime() <= to || (!forward && to <= 0)) continue;
    Tell(item, [&](TimedItem& it, Node* actor) { it.UpdateTime(actor, to - it.FireTime(), to - from); });
  }
}

template ClassInfo& ClassInfo::Of<Cutscene>();
template ClassInfo& ClassInfo::Of<Track>();
template ClassInfo& ClassInfo::Of<TrackGroup>();
