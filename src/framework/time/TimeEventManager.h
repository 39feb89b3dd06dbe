#pragma once
#include <limits>
#include <memory>
#include <vector>

#include "base/Callback.h"

// One event of a time line; its maker keeps it as a handle.
struct TimeEventHandler {
  enum class State { Create, Doing, Pause, Death };  // new or to be put in order again, in order, waiting, over

  Callback<void()> handler, endHandler;
  double triggerTime = 0, spaceTime = 0, remainderTime = 0;
  bool repeats = false;
  int count = 0;  // of calls left; 0 or less never ends
  State state = State::Create;
};

// Calls things on a time line that its owner moves on. Handlers may make, pause and change events at will: they move
// between the lists at the start of an update only, so a repeating event fires in every second update at most.
class TimeEventManager {
 public:
  using Event = std::shared_ptr<TimeEventHandler>;
  static constexpr double DMaxValue = std::numeric_limits<double>::max();

  void Start();                     // anew, without events
  void StartDoNotClearEventList();  // anew, with the events in order and their times
  void Stop();
  void OrderUpdate(double deltaTime);

  Event CreateEvent(Callback<void()> handler, double delay);
  Event CreateEvent(Callback<void()> handler, double delay, double spaceTime);
  Event CreateEvent(Callback<void()> handler, Callback<void()> endHandler, double delay, double spaceTime, int count);

  void Pause(const Event& event) const;
  void Continue(const Event& event) const;
  static void Delete(const Event& event);
  double GetEventRemainTime(const Event& event) const;  // DMaxValue: never
  void ChangeEventRemainFactor(const Event& event, double factor);
  void AddEventRemainTime(const Event& event, double time);
  int GetCurrentEventCount() const { return static_cast<int>(eventList.size()); }

 private:
  using List = std::vector<Event>;
  List eventList, pauseList, cacheList;
  double timeLine = 0;
  bool paused = false, needReSort = false;

  void Reset(bool stop);
  void Insert(const Event& event);
  void MoveBetweenLists();
  void FireDue();
  static void Fire(TimeEventHandler& event);
};
