#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"
#include "ui/animation/UGUIPlayTween.h"

// Something that lies over a cutscene for a while.
class PlotUIItem : public Component {
 public:
  void Show(float duration);  // in seconds; 0 is without an end
  void Hide();

 private:
  Setting<bool> removeAfterHide{this, "removeAfterHide"};  // else it is used again
};

class PlotSubtitle : public PlotUIItem {
 public:
  Ui<Text> subTitleLabel{this, "subTitleLabel"};
};

// Keeps to a point of an actor, or of anything else in the scene. Without one it stays where it is.
class PlotUITargetiveItem : public PlotUIItem {
 public:
  void SetTarget(Node* value, const Vec3& offset);
  void OnLateFrame() override;

 private:
  Handle<Node> target;
  Vec3 targetOffset;
};

// Spreads its text over lines that hold so many characters each. What is too much is left out.
class PlotChatBubble_Generic : public PlotUITargetiveItem {
 public:
  Setting<std::vector<int>> maxChars{this, "maxChars"};  // of each line
  void SetText(std::string_view text);

 private:
  UiList<Text> lines{this, "lines", 1};
};

enum class PlotUITweenerStyle { Default, ScaleIn, ScaleInElastic, FadeIn };

class PlotImage : public PlotUITargetiveItem {
 public:
  void SetPicture(std::shared_ptr<Surface> texture, PlotUITweenerStyle style);

 private:
  Ui<RawImage> image{this, "image"};
};
