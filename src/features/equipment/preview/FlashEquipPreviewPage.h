/*
 * Declares the preview page, its list entry and its parameter, whose type decides which of the two
 * other fields is read.
 */
#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"

enum class PreviewType { EQUIP, ITEM };

struct ItemPreviewParam {
  PreviewType type = PreviewType::EQUIP;
  ItemList itemList{};             // ITEM: these
  // May be empty; the list then holds just the table's rows, with none marked.
  std::vector<int> highRateIds{};  // EQUIP: all that the draw can give, and these more often
};

class PreviewEquipItem : public Component {
 public:
  void SetItem(int id, int itemType, bool isOften);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> equipName{this, "equipName"};
  Ui<Node> highRate{this, "highRate"};
};

// What can be won.
class FlashEquipPreviewPage : public QXPage {
 public:
  using Parameter = ItemPreviewParam;
  static ItemPreviewParam Sample();
  void DoOpen() override;

 private:
  struct Prize {
    int id, itemType;
    // Stays false for given items and for the table's other rows, which hides their highRate mark.
    bool isOften = false;
  };
  static std::vector<Prize> Pool(const std::vector<int>& highRateIds);

  Ui<B3LoopVerticalScrollRect> list{this, "list"};
};
