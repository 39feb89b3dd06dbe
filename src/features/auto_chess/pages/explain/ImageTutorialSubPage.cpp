/*
 * Shows one tutorial picture with its node at a time, and sets its texture when its tab is opened.
 */
#include "features/auto_chess/pages/explain/ImageTutorialSubPage.h"

#include "base/Text.h"
#include "tables/TableConfig.h"

static Class<ImageTutorialSubPage> imageTutorialEntry{"ImageTutorialSubPage",
                                                      {{"OpenTab", &ImageTutorialSubPage::OpenTab}}};

void ImageTutorialSubPage::OpenTab(int tabIdx) {
  const auto imageNames = text::Split(TableConfig::autoChessExplainPageTutorialImages, ";");
  // A tab needs a node, a picture and a name: with 5, 5 and 4 of them, index 4 falls back to 0.
  const int known = std::min({std::ssize(tutorialContent), std::ssize(textureKits), std::ssize(imageNames)});
  if (tabIdx < 0 || tabIdx >= known) tabIdx = 0;
  shown = tabIdx;
  for (int i = 0; const auto& content : tutorialContent) content->SetActive(i++ == tabIdx);
  for (int i = 0; const auto& picture : textureKits) picture->node.SetActive(i++ == tabIdx);
  // With nothing known, index 0 would lie outside the lists.
  if (known > 0) textureKits[tabIdx].SetTexture(std::string(imageNames[tabIdx]));
}
