#pragma once
#include "engine/looks/Texture.h"
#include "engine/widgets/Selectable.h"

class Text;

// One of several options, chosen from a list that opens below it.
class Dropdown : public Selectable {
 public:
  struct Option {
    std::string text;
    std::shared_ptr<const Sprite> sprite;
  };
  Event<int> onChange{this, "onChange"};  // only when it changes
  Event<int>& MainEvent() { return onChange; }

  const std::vector<Option>& Options() const { return options; }
  void SetOptions(std::vector<Option> value);
  int Value() const { return value; }
  void SetValue(int wanted);
  void SetMain(int wanted) { SetValue(wanted); }
  bool IsOpen() const { return static_cast<bool>(list); }
  void Open();  // the list is made when it is opened
  void Close();

  void OnClick(PointerEvent& event) override;
  void OnEnable() override {
    Selectable::OnEnable();
    ShowValue();
  }
  void OnDisable() override;
  static void Blank(Node& node);

 private:
  void ShowValue();

  Setting<std::vector<Option>> options{this, "options"};
  Setting<int> value{this, "value"};
  Maybe<::Text> caption{this, "caption"};
  Handle<Node> list;
};
extern template ClassInfo& ClassInfo::Of<Dropdown>();
