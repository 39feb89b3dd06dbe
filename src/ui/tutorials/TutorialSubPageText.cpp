#include "ui/tutorials/TutorialSubPageText.h"

static Class<TutorialSubPageText> tutorialSubPageTextEntry{"TutorialSubPageText"};
static Class<TutorialSubPageImage> tutorialSubPageImageEntry{"TutorialSubPageImage"};

void TutorialSubPageText::SetText(std::string_view textTableId) {
  if (!textTableId.empty()) ExplainPageLine::AddAll(paragraphTemplate, contentRoot, T(textTableId));
}
