/*
 * Declares the list of chapters in three layers: the list, a row of two, and a single card. Data
 * goes down through them as BloodChapterListviewItemData. A click does not come back up the same
 * way, but goes from the card straight to the shared state.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

struct BloodChapterListviewItemData {
  // These are views, so the texts behind them must outlive the data.
  std::string_view BG, hero;  // pictures
  bool finish = false, boss = false, mask = false, selectLight = false;
  int chapterId = 0;
};

class BloodChapterListviewItem : public Component {
 public:
  void SetData(const BloodChapterListviewItemData& value);
  void PlayEffect();

 private:
  void OnClickThis();

  Ui<Button> card{this, "card", &BloodChapterListviewItem::OnClickThis};
  Ui<TextureKit> BG{this, "BG"}, hero{this, "hero"};
  Ui<Text> titleNum{this, "titleNum"};
  Ui<Node> finish{this, "finish"}, boss{this, "boss"}, mask{this, "mask"}, selectLight{this, "selectLight"};
  Ui<Node> effect{this, "effect"};
  // Kept from the last SetData, so that a click selects the chapter now on the card.
  int chapterId = 0;
};
extern template ClassInfo& ClassInfo::Of<BloodChapterListviewItem>();

// Two chapters, which lie left and right of the way.
class BloodChapterListviewItemGroup : public Component {
 public:
  void Show(std::span<const BloodChapterListviewItemData> chapters);
  // Only odd or even counts, so it takes a place in the row as well as an index in the whole
  // chain.
  BloodChapterListviewItem& ItemOf(int index) const { return index % 2 == 0 ? *upItem : *downItem; }

 private:
  Ui<BloodChapterListviewItem> upItem{this, "upItem"}, downItem{this, "downItem"};
};
extern template ClassInfo& ClassInfo::Of<BloodChapterListviewItemGroup>();

// The chain of chapters, as far as the player may see ahead.
class BloodChapterListview : public Component {
 public:
  void RefreshUI();
  void Effect(int index);  // on the card of one chapter, counted from 0
  void SetSelectItemPosition();

 private:
  static std::vector<BloodChapterListviewItemData> GetDatas();
  Ui<InfiniteList> father{this, "father"};
};
extern template ClassInfo& ClassInfo::Of<BloodChapterListview>();
