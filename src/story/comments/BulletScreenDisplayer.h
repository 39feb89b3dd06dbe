#pragma once
#include <deque>

#include "engine/text/RichText.h"
#include "engine/widgets/Plate.h"

enum class ScrollDirection { RightToLeft, LeftToRight, TopCenter };  // the last ones stand still for a while

// One comment on its way across the screen.
class BulletScreenTextElement : public Component {
 public:
  void Launch(const std::string& content, const Color& color, bool showBox, ScrollDirection way);
  void ResetTextAlpha(float value) { text->SetColor(text->Color().WithAlpha(value)); }
  float TextWidth() const { return text->PreferredWidth(); }

  float end = 0, speed = 0;  // speed: units a second
  double leavesAt = 0;       // for one that stands

 private:
  Ui<RichText> text{this, "text"};
  Ui<Plate> boxNode{this, "boxNode"};
};

// Lets comments cross the screen in lanes, all in the same time, and keeps those of one lane apart where it can.
class BulletScreenDisplayer : public Component {
 public:
  void AddBullet(const std::string& text, const Color& color, bool showBox);
  void ResetScrollDirection(ScrollDirection direction);  // another one clears the screen
  void ResetTextAlpha(float value);
  void StopAllBullets();
  void ClearAllBullets();  // and frees what they were made of
  int BulletNum() const { return static_cast<int>(shown.size()); }

  // The least seconds between the starts of two comments in one lane, by their widths.
  float AheadTime(float earlier, float later) const;
  float BulletScreenWidth() const { return node.rect->Size().x; }

  void OnFrame() override;

  Setting<int> TotalRowCount{this, "TotalRowCount", 2};
  Setting<float> RowHeight{this, "RowHeight", 40.f};
  Setting<float> ScrollDuration{this, "ScrollDuration", 8.f}, TitleBulletDuration{this, "TitleBulletDuration"};
  Setting<float> MinInterval{this, "MinInterval", 20.f};

 private:
  struct BulletTextInfo {
    float textWidth;
    double sendTime;
  };
  int ChooseLane(float width);
  int TakeRandomLane();
  BulletScreenTextElement& Take();

  Cell<BulletScreenTextElement> textPrefab{this, "TextPrefab"};
  std::vector<Handle<BulletScreenTextElement>> shown, idle;
  std::vector<std::optional<BulletTextInfo>> lastInLane;
  std::vector<int> freeLanes;  // to be used without a further look
  ScrollDirection defaultScrollDirection = ScrollDirection::RightToLeft;
  float alpha = 1;
};
