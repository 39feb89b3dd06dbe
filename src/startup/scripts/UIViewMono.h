#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"
#include "startup/scripts/UIViewBase.h"

namespace HotFixPage {
// The widgets and curves that a template names for its script. A key without its value is out of range.
class UIViewMono : public UIViewBase {
 public:
  Component* GetValueByKey(std::string_view key) const;
  template <class T>
  T* GetValueByKey(std::string_view key) const {
    return dynamic_cast<T*>(GetValueByKey(key));
  }
  const Curve* GetCurveValueByKey(std::string_view key) const;

 private:
  Setting<std::vector<std::string>> keys{this, "keys"}, curveKeys{this, "curveKeys"};
  UiList<Component> values{this, "values", 0};
  Setting<std::vector<Curve>> curveValues{this, "curveValues"};
};

// The same for numbers and texts.
class UIViewMonoEx : public UIViewBase {
 public:
  Setting<Curve> curve{this, "curve"};

  Any GetValueByKey(std::string_view key) const;
  template <class T>
  std::optional<T> GetValueByKey(std::string_view key) const {
    const Any value = GetValueByKey(key);
    return value.Is<T>() ? std::optional<T>(value.Get<T>()) : std::nullopt;
  }

 private:
  Setting<std::vector<std::string>> keys{this, "keys"};
  Setting<std::vector<Any>> values{this, "values"};
};
}
