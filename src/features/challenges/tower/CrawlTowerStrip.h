#pragma once
#include "features/challenges/tower/CrawlTowerInfo.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

struct TableCrawlTowerChapter;

// A chapter on the way up.
class CrawlTowerChapterItem : public Component {
 public:
  void SetData(const TableCrawlTowerChapter& row, Vec2 place, bool isNext);

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> normalItem{this, "normalItem"}, iconItem{this, "iconItem"}, effectRoot{this, "effectRoot"};
  Ui<Text> chapterName{this, "chapterName"};
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerChapterItem>();

// The way from one chapter to the next.
class CrawlTowerLine : public Component {
 public:
  void Draw(Vec2 from, Vec2 to);
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerLine>();

// The part of the tower around the next chapter, and what waits there. Clouds hide what lies below its foot and above
// its top.
class CrawlTowerStrip : public Component {
 public:
  void InitChapter(int chapterId, bool isFirstPass);
  void MoveTowerInterface(int chapterId, bool isFirstPass);  // from the one that was shown last

 private:
  void ShowChapters(int chapterId);
  void InitClouds(int chapterId);
  Routine Move(int from, int to, bool isFirstPass);

  Ui<Node> content{this, "content"}, cloudParent{this, "cloudParent"}, inputMask{this, "inputMask"};
  Cell<CrawlTowerLine> line{this, "line"};
  Cell<CrawlTowerChapterItem> chapterItem{this, "chapterItem"};
  Ui<CrawlTowerInfo> info{this, "info"};
  Running moving;
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerStrip>();
