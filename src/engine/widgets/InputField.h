#pragma once
#include "engine/widgets/Selectable.h"

class Text;

class InputField : public Selectable {
 public:
  Event<std::string> onChange{this, "onChange"};
  Event<std::string> onEnd{this, "onEnd"};  // the player has finished
  Event<std::string>& MainEvent() { return onEnd; }

  const std::string& GetText() const { return text; }
  void SetText(std::string value);
  void SetMain(std::string value) { SetText(std::move(value)); }
  int Limit() const { return limit; }  // characters; 0: none
  void SetLimit(int value) { limit = value; }
  bool Hidden() const { return hidden; }  // shows dots, for passwords

  void Focus();
  void EndEditing();
  static constexpr std::string_view ChooseAll = "\1";  // what Ctrl+A types; the next key replaces all
  void Type(std::string characters);                   // as a keyboard does
  void Erase();                                        // the last character

  void OnClick(PointerEvent& event) override;
  void OnDeselect(PointerEvent& event) override;
  void OnSubmit(PointerEvent& event) override;
  void OnEnable() override {
    Selectable::OnEnable();
    ShowText();
  }
  void OnDisable() override;
  static void Blank(Node& node);

 private:
  void ShowText();
  void Choose(bool all);

  Setting<std::string> text{this, "text"};
  Setting<int> limit{this, "limit"};
  Setting<bool> hidden{this, "hidden"};
  Maybe<::Text> label{this, "label"}, hint{this, "hint"};
  Maybe<Graphic> caret{this, "caret"};
  bool focused = false, allChosen = false;
};
extern template ClassInfo& ClassInfo::Of<InputField>();
