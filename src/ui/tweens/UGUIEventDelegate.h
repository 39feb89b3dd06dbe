#pragma once
#include "engine/widgets/Event.h"

// What is called when a tween, an animation or a bar has ended. Code's callbacks stand in it once, and may be there for
// one time only; templates bind operations by name. They may add and remove each other while they run.
//   UGUIEventDelegate onFinished{this, "onFinished"};
class UGUIEventDelegate : private NamedCalls {
 public:
  using Callback = ::Callback<void()>;

  UGUIEventDelegate() = default;  // for code alone
  template <class C>
  UGUIEventDelegate(C* owner, const char* name) {
    DeclareField(owner, static_cast<NamedCalls*>(this), name,
                 [](const void*) -> std::unique_ptr<Field> { return std::make_unique<NamedCallsField>(); });
  }

  void Set(Callback callback);  // in place of all others
  bool Add(Callback callback, bool oneShot = false);
  bool Add(Component& target, const std::string& methodName);  // an operation that its class was entered with
  bool Remove(const Callback& callback);
  void Clear();
  bool IsValid() const;  // whether anybody would hear

  void Execute();       // what is added meanwhile runs too, unless the list was begun anew
  void ExecuteApart();  // what is added meanwhile waits for the next time, and then comes first

 private:
  struct Entry {
    Callback callback;
    bool oneShot;
  };
  using Entries = std::vector<Entry>;
  void Run(Entries& list);
  static bool Erase(Entries& list, const Callback& callback);

  Entries entries, running;
  int clearings = 0;
};
