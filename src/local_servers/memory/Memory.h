#pragma once
#include <typeindex>

#include "base/TypeName.h"
#include "local_servers/memory/PlayerFile.h"

template <class T>
consteval Span SpanOf() {
  if constexpr (requires { T::span; }) {
    return T::span;
  } else {
    return ForGood;
  }
}

// By which name the players' files know it. A class that is renamed says its earlier one:
//   static constexpr auto keptAs = "sample::Old";
template <class T>
std::string KeptName() {
  if constexpr (requires { T::keptAs; }) {
    return T::keptAs;
  } else {
    return TypeName<T>();
  }
}

// What a server remembers for its answers, which may hold it by reference. It is there again after the client's next
// start, or for as long as is said. Plain values need a name, others are known by their class, which may also say how
// long it lasts (`static constexpr Span span = ForToday;`):
//   auto& deepest = server.Keep("deepest layer", 2);
//   auto& feast = server.Keep(Feast(), ForDays(7));
class Memory {
 public:
  template <class T>
  T& Keep(const std::string& name, T value, Span span = ForGood) {
    return file.Save(name, KeepForNow(std::move(value)), span);
  }
  template <class T>
  T& Keep(T value, Span span = SpanOf<T>()) {
    static_assert(saved_text::Named<T>, "give it a name: server.Keep(\"deepest layer\", 2)");
    if constexpr (SpanOf<T>().kind == Span::Now) {
      return KeepForNow(std::move(value));
    } else {
      return Keep(KeptName<T>(), std::move(value), span);
    }
  }
  template <class T>
  T& KeepForNow(T value) {  // what rightly begins anew with the next client
    return *static_cast<T*>(kept.emplace_back(std::make_shared<T>(std::move(value))).get());
  }
  template <class T, class Server>
  T& Shared(this Server& server) {  // the one T that the answers of several files work on
    void*& place = server.shared[typeid(T)];
    if (!place) {
      if constexpr (std::constructible_from<T, Server&>) {
        place = &server.Keep(T(server));
      } else {
        place = &server.Keep(T());
      }
    }
    return *static_cast<T*>(place);
  }

  // Sets a day's or a week's counts back that stand in what lasts longer, also for who plays on past midnight.
  void EachDay(std::function<void()> begin) { file.EachDay(std::move(begin)); }
  void EachWeek(std::function<void()> begin) { file.EachWeek(std::move(begin)); }

  int64_t PutRight(int64_t time) const { return file.PutRight(time); }  // one to come, told by a clock that was ahead

  // Of what lasts for some hours or days:
  int64_t EndOf(const auto& event) const { return file.EndOf(&event); }
  int64_t BeganOf(const auto& event) const { return file.BeganOf(&event); }
  int DayOf(const auto& event) const { return file.DayOf(&event); }  // 1 on the day on which it began
  // What is done at its end finds it as it was. It begins anew at once, also for who plays on:
  //   server.WhenOver(season, [&] { server.Shared<Post>().deliver(PrizeOf(season)); });
  void WhenOver(const auto& event, std::function<void()> deed) { file.WhenOver(&event, std::move(deed)); }

  PlayerFile file;

 protected:
  std::vector<std::shared_ptr<void>> kept;
  std::unordered_map<std::type_index, void*> shared;
};
