#pragma once
#include "engine/templates/Ui.h"

// Puts a text by number into the text widget beside it. Templates also know it as ConstTextKit.
class LanguageKit : public Component {
 public:
  Setting<int> id{this, "id"};
  void OnStart() override;
};
extern template ClassInfo& ClassInfo::Of<LanguageKit>();
