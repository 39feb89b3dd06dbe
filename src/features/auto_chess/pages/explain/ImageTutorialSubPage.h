#pragma once
#include "ui/pages/SubContentBase.h"
#include "ui/pictures/TextureKit.h"

enum class ImageTutorialType { AutoChess };

// The pictures that explain a feature, one after the other.
class ImageTutorialSubPage : public TabContent {
 public:
  void OnShowTab() override { OpenTab(shown); }
  void OpenTab(int tabIdx);

 private:
  Setting<ImageTutorialType> tutorialType{this, "tutorialType"};
  UiList<Node> tutorialContent{this, "tutorialContent"};
  UiList<TextureKit> textureKits{this, "textureKits"};  // one for each of them
  int shown = 0;
};
