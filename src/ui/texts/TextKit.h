#pragma once
#include "base/Text.h"
#include "engine/text/Text.h"
#include "tables/TableTextBlo.h"

// A label that its template names by the key of its text.
class TextKit : public Component {
 public:
  Setting<std::string> textId{this, "textId"};

  Text* GetText();
  void SetText(const std::string& value) { Show(value); }
  template <class... A>
  void SetStringFormat(std::string_view key, const A&... values) {
    Show(text::Format(TableTextBlo::GetText(text::Trim(key)), values...));
  }
  template <class... A>
  void SetModuleStringFormat(std::string_view key, const A&... values) {
    Show(text::Format(TableTextBlo::GetModuleText(text::Trim(key)), values...));
  }

  void OnStart() override;

 private:
  void Show(const std::string& value);
  Maybe<Text> txt{this, "txt"};
};
extern template ClassInfo& ClassInfo::Of<TextKit>();
