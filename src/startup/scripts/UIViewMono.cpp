#include "startup/scripts/UIViewMono.h"

#include "startup/scripts/ScriptOperation.h"

namespace HotFixPage {
namespace {
template <class View>
struct ViewClass : Class<View> {
  explicit ViewClass(const char* name) : Class<View>(name, {{"RemoveObject", &View::RemoveObject}}) {
    using Operation = ScriptOperation<View>;
    using Key = const std::string&;
    Operation("GetValueByKey", [](View& view, Key key) { return Any(view.GetValueByKey(key)); });
    Operation("Get", [](View& view, Key key) { return view.Get(key); });
    Operation("Set", [](View& view, Key key, const Any& value) {
      view.Set(key, value);
      return Any();
    });
    Operation("AddEvent", [](View& view, Key key, const Any& widget, const Any& function) {
      view.AddScriptEvent(key, *widget.Get<Component>(), function.Get<ScriptObject>());
      return Any();
    });
  }
};
const ViewClass<UIViewMono> uIViewMonoEntry{"UIViewMono"};
const ViewClass<UIViewMonoEx> entryEx{"UIViewMonoEx"};

template <class Values>
auto* ValueOf(std::string_view key, const std::vector<std::string>& keys, const Values& values) {
  const size_t place = std::ranges::find(keys, key) - keys.begin();
  if (place < keys.size() && place >= values.size()) throw OutOfRange(fmt::format("\"{}\" has no value", key));
  return place < keys.size() ? &values[place] : nullptr;
}
}

Component* UIViewMono::GetValueByKey(std::string_view key) const { return ValueOf(key, keys, values); }
const Curve* UIViewMono::GetCurveValueByKey(std::string_view key) const {
  return ValueOf(key, curveKeys, *curveValues);
}

Any UIViewMonoEx::GetValueByKey(std::string_view key) const {
  const Any* value = ValueOf(key, keys, *values);
  return value ? *value : Any();
}
}
