#pragma once
#include "base/Callback.h"
#include "base/Date.h"
#include "framework/core/Singleton_Plano.h"

// Timers with numbers, in whole milliseconds:
//   timer = TimerManager::Instance().CreateAndStart(1000, {this, &MatchPage::Tick}, {.needLoop = true});
// What was made or removed changes at the end of a step. A timer also ends with the object that it calls.
class TimerManager : public Singleton_Plano<TimerManager> {
 public:
  struct Kind {
    bool needLoop = false;
    bool useEnjinTime = false;  // the game's time, which may be slowed down or stopped
    bool autoDestruct = false;  // gone once it has stopped after firing
  };
  using Handler = Callback<void(const std::string& userData)>;

  TimerManager();

  int Create(int interval, Handler handler, Kind kind);  // at least 100 ms
  int CreateAndStart(int interval, Handler handler, Kind kind);
  void Start(int id);
  void Stop(int id);
  void Remove(int id);

  bool IsRunning(int id) const;
  int64_t GetTimePassed(int id) const;
  std::string GetUserData(int id) const;
  void SetUserData(int id, std::string data);

  void Init();  // steps itself from now on
  void Update();
  // Numbers start at 1 again: owners forget theirs.
  void Shutdown();

  static Date GetCurrServerTime(int64_t seconds);  // since 1970, on the player's clock face

 private:
  struct TTimerData {
    Handler handler;
    Kind kind;
    int64_t interval = 0, duration = 0, elapse = 0;
    bool enabled = false;
    bool active = false, removed = false;  // from the end of the next step on
    std::string userData{};
  };
  std::map<int, TTimerData> timers;
  int index = 1;
  int shutdowns = 0;

  TTimerData* Find(int id);
  const TTimerData* Find(int id) const { return const_cast<TimerManager*>(this)->Find(id); }
  void Step(bool enjinTime, int64_t delta);
  void Fire(int id, TTimerData& timer);
};
