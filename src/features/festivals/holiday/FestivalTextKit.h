#pragma once
#include "engine/text/Text.h"

// Shows a text of the festival: `+FestivalTextKit textId="FS_title"` on a label.
class FestivalTextKit : public Component {
 public:
  Text* GetText() const { return label; }

 private:
  void OnStart() override;
  Setting<std::string> textId{this, "textId"};
  Needs<Text> label{this};
};
