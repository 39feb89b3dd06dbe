#pragma once
#include "engine/layout/Groups.h"
#include "engine/widgets/Plate.h"
#include "features/collections/medals/MedalPanel.h"
#include "ui/animation/UGUISpriteAnimation.h"

// Sets: each brings several things of the other kinds.
class MedalContent : public MedalPanel {
 public:
  MedalContent() : MedalPanel(msg::MedalType::MEDAL) {}

 private:
  void RefreshRight() override;
  Ui<Text> infoText1{this, "infoText1"};
  UiList<Text> infoTexts{this, "infoTexts", 3};
};

// A bubble with the corners that a medal adorns.
class MedalChatSide : public Component {
 public:
  struct Dress {
    std::string_view sprite, color;
    std::array<int, 5> effects;  // left top, right top, left bottom, right bottom, middle
    Padding padding;
  };
  void Show(const Dress& dress);
  void OnDestroy() override { Clear(); }

 private:
  void Clear();
  void PlayOn(int effectId, Node& anchor);

  Ui<Plate> chatKit{this, "chatKit"};
  Ui<Text> chatText{this, "chatText"};
  UiList<Node> anchors{this, "anchors", 5};
  std::vector<CommonEffectManager::Effect> effects;
};

// How the player's words look: in a chat, to others, and over the player's head.
class MedalChatContent : public MedalPanel {
 public:
  MedalChatContent() : MedalPanel(msg::MedalType::MEDAL_CHAT) {}
  void OnCreate() override { ShowPreview(false); }

 private:
  void RefreshRight() override;
  void OnleftArrowBtn() { ShowPreview(false); }
  void OnrightArrowBtn() { ShowPreview(true); }
  void ShowPreview(bool isOverHead);

  Ui<MedalChatSide> own{this, "own"}, opposite{this, "opposite"}, bubble{this, "bubble"};
  Ui<Node> inChat{this, "inChat"}, overHead{this, "overHead"};  // one is shown
  Ui<Button> leftArrowBtn{this, "leftArrowBtn", &MedalChatContent::OnleftArrowBtn};
  Ui<Button> rightArrowBtn{this, "rightArrowBtn", &MedalChatContent::OnrightArrowBtn};
};

// What stands above the player's words.
class MedalTitleContent : public MedalPanel {
 public:
  MedalTitleContent() : MedalPanel(msg::MedalType::MEDAL_TITLE) {}
  void OnDestroy() override { LoadEffect(0); }

 private:
  void RefreshRight() override;
  void LoadEffect(int effectId);

  Ui<GroupSpriteKit> titleKit{this, "titleKit"};
  Ui<UGUISpriteAnimation> spriteAnimation{this, "spriteAnimation"};
  Ui<Node> titleEffectParent{this, "titleEffectParent"};
  CommonEffectManager::Effect commonTitleEffect;
};

// How the player's arrival is announced.
class MedalMarqueeContent : public MedalPanel {
 public:
  MedalMarqueeContent() : MedalPanel(msg::MedalType::MEDAL_MARQUEE) {}

 private:
  void RefreshRight() override;
  Ui<TextureKit> marqueeKit{this, "marqueeKit"};
};
