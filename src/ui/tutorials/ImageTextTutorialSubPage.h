#pragma once
#include "ui/pages/SubContentBase.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tutorials/TutorialSubPageTab.h"
#include "ui/tutorials/TutorialSubPageText.h"

enum class ImageTextTutorialType { SeaArea };

// The lessons of a feature, each in words or as a picture, below tabs of their own.
class ImageTextTutorialSubPage : public TabContent {
 public:
  void OnShowTab() override;
  void OpenTab(int tabIdx);

 private:
  void InitContent();

  Setting<ImageTextTutorialType> tutorialType{this, "tutorialType"};
  Cell<TutorialSubPageTab> tabPrefab{this, "tabPrefab"};
  Cell<TutorialSubPageText> textContentPrefab{this, "textContentPrefab"};
  Cell<TextureKit> imageContentPrefab{this, "imageContentPrefab"};
  std::vector<Handle<Node>> allContents;
};
