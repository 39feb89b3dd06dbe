#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/KeptChoice.h"

struct TableItem;

// A pack from the bag, and how many of it are to be opened. Of some packs the player chooses what comes out.
class UIQuickUsePropItem : public Component {
 public:
  void UpdateData(const TableItem& config, int64_t bagCount);
  std::map<int, int64_t> GetContent() const;  // of one pack, by item id
  int GetSelectCount() const { return m_SelectCount; }

 private:
  bool IsOfChoice() const;
  void UpdateUI();
  void Select(int64_t count);
  void OnClickDecsBtn() { Select(m_SelectCount - 1); }
  void OnClickAddBtn() { Select(m_SelectCount + 1); }
  void OnClickNumPadBtn();
  void OnClickUseBtn();
  void OnChooseTypeNumChange(int itemId, int count);
  void OnChoseTypeUse(const std::vector<std::string>& chosen, int count);
  Routine Use(int count, std::vector<std::string> chosen);

  Ui<CommonIcon> m_Icon{this, "m_Icon"};
  Ui<Text> m_ItemName{this, "m_ItemName"};
  Ui<Node> m_BtnsRoot{this, "m_BtnsRoot"};
  Ui<Button> minus{this, "minus", &UIQuickUsePropItem::OnClickDecsBtn};
  Ui<Button> m_Num{this, "m_Num", &UIQuickUsePropItem::OnClickNumPadBtn};
  Ui<Button> plus{this, "plus", &UIQuickUsePropItem::OnClickAddBtn};
  Ui<Button> use{this, "use", &UIQuickUsePropItem::OnClickUseBtn};

  const TableItem* m_Config = nullptr;
  int64_t m_BagCount = 0;
  KeptCount<int> m_SelectCount{this, &UIQuickUsePropItem::Select};
  int m_CurSelectItemID = 0;
  std::map<int, int64_t> m_PackContent;
};
