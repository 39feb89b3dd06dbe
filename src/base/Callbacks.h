#pragma once
#include "base/Callback.h"
#include "base/LocalShared.h"

// A list of callbacks of one kind. It may change, and go, while it is walked.
class CallbackList {
 public:
  void Add(CallbackData callback);
  bool Remove(const CallbackData& callback);  // the last equal one
  void Clear() { list = {}; }
  size_t Count() const { return list ? list->size() : 0; }
  bool Has(const CallbackData& callback) const;

 protected:
  using Visit = void (*)(const CallbackData&, void* arguments);
  void Each(Visit visit, void* arguments) const;
  void EachGuarded(std::string_view where, Visit visit, void* arguments) const;

 private:
  void Part();
  LocalShared<std::vector<CallbackData>> list;
};

// Listeners in the order of adding, doubles kept. It may change while it runs: who is taken off hears nothing more, who
// is added hears the next call.
template <class... A>
class Callbacks : private CallbackList {
 public:
  using Entry = Callback<void(A...)>;

  void Add(Entry callback) { CallbackList::Add(std::move(callback)); }
  bool Remove(const Entry& callback) { return CallbackList::Remove(callback); }
  bool Has(const Entry& callback) const { return CallbackList::Has(callback); }
  using CallbackList::Clear;
  using CallbackList::Count;

  void operator()(A... arguments) const {
    std::tuple<A&...> all(arguments...);
    Each(Call, &all);
  }
  // What one of them throws is logged with `where`, and the others still hear.
  void Guarded(std::string_view where, A... arguments) const {
    std::tuple<A&...> all(arguments...);
    EachGuarded(where, Call, &all);
  }

 private:
  static void Call(const CallbackData& callback, void* arguments) {
    std::apply([&](A&... each) { Entry::Call(callback, each...); }, *static_cast<std::tuple<A&...>*>(arguments));
  }
};
