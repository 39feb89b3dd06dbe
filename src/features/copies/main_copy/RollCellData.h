/*
 * Declares one chapter cell of the wheel: a picture that is also a button, a text and an effect
 * node that a timed routine can use.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/Enumerations.h"
#include "ui/pictures/TextureKit.h"

// Only a shared_ptr to it is kept here, and that may point to an incomplete type; code that reads
// the chapter needs the full definition.
class ChapterData;

// A chapter on the wheel.
class RollCellData : public Component {
 public:
  using Chapter = std::shared_ptr<ChapterData>;
  using Difficulty = msg::EpisodeDifficulty;

  void Open(bool open, Chapter chapter);  // without a chapter it is blank
  void OpenPassChapterEffect();
  bool MarkOpened(Difficulty diff);  // true the first time on this device
  void EventCheckEffect(Difficulty diff);

  void OnCreate() override;

 private:
  void ClickImage();
  void HideEffect() { effect.SetActive(false); }
  Routine ShineFor(float seconds);
  void Shade(bool isDark);

  Ui<Button> image{this, "image", &RollCellData::ClickImage};
  Ui<TextureKit> chapterRollBg{this, "chapterRollBg"};
  Ui<Text> content{this, "content"};
  Ui<Node> effect{this, "effect"};
  Chapter chapterData;
  bool isOpen = false;
};
extern template ClassInfo& ClassInfo::Of<RollCellData>();
