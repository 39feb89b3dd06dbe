#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

struct TableItem;

// A thing that friends like to get, each so many times.
class GiftItem : public Component {
 public:
  using Given = Callback<void(int itemId, int haveTimes)>;
  void SetData(const TableItem& item, int sendTimes, bool isClosest, Given given);
  void OnClickGiveBtn();

 private:
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> itemName{this, "itemName"}, itemDes{this, "itemDes"}, num{this, "num"};
  Ui<Button> giveBtn{this, "giveBtn", &GiftItem::OnClickGiveBtn};

  int itemId = 0, haveTimes = 0;
  int64_t haveNum = 0;
  bool isClosest = false;  // no gift could bring them closer
  Given give;
};
