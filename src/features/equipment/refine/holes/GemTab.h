#pragma once
#include "data/heroes/EquipData.h"
#include "engine/lists/InfiniteList.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "ui/icons/CommonIcon.h"

class GemTab;

// Gems of one kind that the player has.
class GemItemPref : public Component {
 public:
  void SetItem(int itemId, int64_t num, GemTab& tab);
  void Choose() { mount(); }

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> gemName{this, "gemName"}, gemProps{this, "gemProps"};
  Ui<Button> mountBtn{this, "mountBtn", &GemItemPref::Choose};
  Callback<void()> mount;
};

// The tab that sets gems into the holes of a piece.
class GemTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override;
  void Mount(int gemId) { Run(PutIn(gemId)); }
  void UnMount(int hole) { Run(TakeOut(hole)); }
  void OpenCard(int gemId, int button, std::function<void(GemTab&)> deed);  // which the button does
  static std::string WordsOf(int gemId);                                    // what a gem adds

 private:
  void UpdateList();
  void RefreshSelectHole();
  Routine PutIn(int gemId);
  Routine TakeOut(int hole);
  void Show(const msg::Ref<msg::Item>& equipment);
  bool CheckIsCanMount(int gemId, int hole) const;
  void OnBuyGem();

  Ui<InfiniteList> scrollView{this, "scrollView"};
  Ui<Node> emptyHint{this, "emptyHint"};
  Ui<Button> buyGemBtn{this, "buyGemBtn", &GemTab::OnBuyGem};
  std::shared_ptr<EquipData> data;
};
extern template ClassInfo& ClassInfo::Of<GemItemPref>();
