#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/activity.h"
#include "ui/pictures/TextureKit.h"

// How far the player is with a chapter of the adventure, as the server says it.
enum class ChapterState { canReceive = 1, timeNotReached, previousNotFinished, canDo, finished };

inline bool IsLocked(int state) {
  return state == int(ChapterState::timeNotReached) || state == int(ChapterState::previousNotFinished);
}

// The button of a chapter.
class PlotChallengePageItem : public Component {
 public:
  Callback<void(PlotChallengePageItem&)> itemClickAction;
  void InitItem(const msg::AdventureChapterBreif& chapter);
  void SetHighLighten(bool isChosen);  // but never a locked one
  int ChapterId() const { return chapterId; }
  Node& ParticleTransform() const { return *particleTransform; }  // where the mark of the chosen one lies

 private:
  void OnItemClick() { itemClickAction(*this); }

  Ui<Button> itemBtn{this, "itemBtn", &PlotChallengePageItem::OnItemClick};
  Ui<Text> chapterText{this, "chapterText"};
  Ui<TextureKit> chaptIconTexKit{this, "chaptIconTexKit"};
  Ui<Node> particleTransform{this, "particleTransform"};
  Ui<Node> lockImg{this, "lockImg"}, clearImg{this, "clearImg"}, acceptableImg{this, "acceptableImg"};
  Ui<Node> highLightenImg{this, "highLightenImg"}, normalLightenImgImg{this, "normalLightenImgImg"};
  int chapterId = 0, state = 0;
};
