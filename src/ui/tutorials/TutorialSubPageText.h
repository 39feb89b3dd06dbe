#pragma once
#include "ui/shared_pages/ExplainPage.h"

// A lesson in words.
class TutorialSubPageText : public Component {
 public:
  void SetText(std::string_view textTableId);

 private:
  Ui<Node> contentRoot{this, "contentRoot"};
  Cell<ExplainPageLine> paragraphTemplate{this, "paragraphTemplate"};
};

// One in a picture.
class TutorialSubPageImage : public Component {};
