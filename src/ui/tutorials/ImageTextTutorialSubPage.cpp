#include "ui/tutorials/ImageTextTutorialSubPage.h"

#include "queries/TableImageTextTutorialConfigBlo.h"

static Class<ImageTextTutorialSubPage> imageTextTutorialEntry{"ImageTextTutorialSubPage"};

void ImageTextTutorialSubPage::OnShowTab() {
  if (allContents.empty()) InitContent();
  if (!tabPrefab.Shown().empty()) tabPrefab.Shown()[0]->Choose();
}

void ImageTextTutorialSubPage::InitContent() {
  constexpr int inWords = 1;
  const auto lessons = TableImageTextTutorialConfigBlo::GetTabConfigDatasByType(std::to_underlying(*tutorialType));
  for (const auto* lesson : lessons) {
    if (lesson->contentType == inWords) {
      auto& words = textContentPrefab.Copy();
      words.SetText(lesson->content);
      allContents.emplace_back(&words.node);
    } else {
      auto& picture = imageContentPrefab.Copy();
      picture.SetTexture(std::string(lesson->content));
      allContents.emplace_back(&picture.node);
    }
    allContents.back()->SetActive(false);
  }
  tabPrefab.Show(lessons, [this](TutorialSubPageTab& tab, const auto* lesson, int index) {
    tab.SetTab(std::string(lesson->tabName), index, {this, &ImageTextTutorialSubPage::OpenTab});
  });
}

void ImageTextTutorialSubPage::OpenTab(int tabIdx) {
  const bool isKnown = tabIdx >= 0 && tabIdx < std::ssize(allContents);
  for (int i = 0; const auto& content : allContents) content->SetActive(i++ == (isKnown ? tabIdx : 0));
}
