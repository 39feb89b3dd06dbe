#pragma once
#include "engine/device/ScriptModule.h"
#include "startup/scripts/LambdaObjectPool.h"
#include "ui/events/UIEventListener.h"

namespace HotFixPage {
// What a script-run page keeps with its view, by key: any values, and the holders of its widgets' actions.
class UIViewBase : public Component {
 public:
  template <class T>
  using ListenerObject = LambdaObject<Handle<UIEventListener>, T>;

  Any Get(std::string_view key) const;  // none for an absent key
  void Set(const std::string& key, Any value) { properties[key] = std::move(value); }
  void RemoveObject(const std::string& key) { properties.erase(key); }

  template <class T>
  T& GetObject(const std::string& key) {  // made at its first use; throws where the key holds something else
    if (Get(key).IsNone()) Set(key, std::make_shared<T>());
    return *Get(key).template Get<std::shared_ptr<T>>();
  }

  // The holder under a key; none where that holds something else. Only a new one fills in what the widget shall call.
  std::shared_ptr<LambdaObject<>> AddEvent(const std::string& key, Callback<void()>* forWidget);
  template <class T>
  std::shared_ptr<ListenerObject<T>> AddEvent(const std::string& key, UIEventListener::VoidDelegate* forWidget) {
    return Holder<ListenerObject<T>>(key, [&](auto& holder) {
      *forWidget = [held = Handle(&holder)](UIEventListener& listener) {
        if (held) held->template ExecuteWith<0>(listener);
      };
    });
  }
  void AddEvent(const std::string& key, Callback<void()> listener);  // in place of the one before

  template <class T>
  void RemoveLister(const std::string& key) {
    if (Get(key).Is<std::shared_ptr<ListenerObject<T>>>()) Set(key, {});
  }

  // For scripts: a press of the widget calls the function, and no earlier one of this key.
  void AddScriptEvent(const std::string& key, Component& widget, const ScriptObject& function);

 private:
  template <class H, class F>
  std::shared_ptr<H> Holder(const std::string& key, F whenNew) {
    if (Get(key).IsNone()) {
      const auto holder = LambdaObjectPool<H>::Instance().Get();
      Set(key, holder);
      whenNew(*holder);
    }
    return Get(key).template GetOr<std::shared_ptr<H>>(nullptr);
  }

  std::map<std::string, Any, std::less<>> properties;
};
}
