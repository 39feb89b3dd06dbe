#pragma once
#include "battle/panels/popups/PopupTextArgs.h"
#include "battle/panels/popups/PopupTextLabel.h"
#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// Floats over a unit for a second, and goes back to its pool. Its animator has a state for each way to fly.
class PopupTip : public Component {
 public:
  void SetData(const PopupTextArgs& args);
  void OnFrame() override;

 protected:
  virtual void Fill(const PopupTextArgs& args) = 0;

 private:
  Needs<Animator> curves{this};
  float age = 0;
};

// A number with its sign of fire, poison or a critical hit; or a word; or a picture.
class PopupText : public PopupTip {
 public:
  Ui<PopupTextLabel> textLabel{this, "textLabel"};
  Ui<Image> preKit{this, "preKit"};
  Ui<Text> contentText{this, "contentText"};
  Ui<TextureKit> textureKit{this, "textureKit"};

 private:
  void Fill(const PopupTextArgs& args) override;
  void ShowNumber(const PopupTextArgs& args);
};

class PopupTextSheild : public PopupTip {
  void Fill(const PopupTextArgs& args) override;

  Ui<Node> shieldOn{this, "shieldOn"}, shieldOff{this, "shieldOff"};
  Ui<Text> sheildValue{this, "sheildValue"};
};
