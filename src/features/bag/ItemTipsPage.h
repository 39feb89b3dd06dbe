#pragma once
#include "data/items/ItemTipsPageParam.h"
#include "features/bag/BagCell.h"
#include "features/bag/GemPropInfoList.h"
#include "features/bag/ItemUseHelper.h"

// The card of one item, currency or ship: what it is, how many there are, and what can be done with it. Other pages
// may hold one of their own and call `Show`.
class ItemTipsPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void NotifyCoverPageRemove() override;
  void Show(ItemTipsPageParam value, bool hideOKBtn = false);
  void CloseCurPanel();  // unless the bag or the medicine page holds it

  int64_t playerGuid = 0;  // whom a medicine is for

 private:
  // What the tables or a cell say.
  struct Look {
    std::string name = {}, desc = {};
    int64_t count = 0;
    bool isGem = false;
  };
  Look FromCell() const;
  Look FromTable() const;
  void ShowTimes();
  void ShowRecyclePrice();

  // Buttons by their numbers, from 1.
  using Buttons = std::vector<int>;
  Buttons ButtonsToShow() const;
  Buttons BagButtons() const;
  void ShowButtons(const Buttons& shown);

  void Use() { itemUseFunc->UseItem(cell); }
  void Auto() { OpenPage("AutoHpPage"); }
  void Compose() { itemUseFunc->Compose(cell); }
  void Consign();
  void Recycle() { Run(RecycleCell()); }
  void GemClick();
  void MoveToTarget() { Run(Move(param.bagType)); }
  void TakeBack() { Run(BuyBack()); }
  void ShowWays();
  void Bind() { Run(BindCell()); }
  void Face2Face() { EventManager::TriggerEvent(CommonEvent::ON_FACETOFACEDEAL_ITEMINFOPAGE_CLICK); }
  void Store();
  void Unstore();
  void TakeMedicine() { Run(UseMedicine()); }
  void Cancel();
  void SignInLate();
  void Collect();

  Routine RecycleCell();
  Routine Move(int targetBag);
  Routine BuyBack();
  Routine BindCell();
  Routine UseMedicine();

  Ui<Text> title{this, "title"}, desc{this, "desc"}, source{this, "bagGetPath"}, count{this, "count"};
  Ui<Text> activeTime{this, "itemCd"}, sellTime{this, "sellCd"}, recyclePrice{this, "recyclePrice"};
  Ui<GemPropInfoList> gems{this, "gemInfo"};
  Ui<Button> useBtn{this, "Btns/UseBtn", &ItemTipsPage::Use}, autoBtn{this, "Btns/AutoBtn", &ItemTipsPage::Auto};
  Ui<Button> composeBtn{this, "Btns/ComposeBtn", &ItemTipsPage::Compose};
  Ui<Button> consignSaleBtn{this, "Btns/ConsignSaleBtn", &ItemTipsPage::Consign};
  Ui<Button> bagRecycleBtn{this, "Btns/RecycleBtn", &ItemTipsPage::Recycle};
  Ui<Button> affirmBtn{this, "Btns/OKBtn", &ItemTipsPage::CloseCurPanel};
  Ui<Button> gemInsetBtn{this, "Btns/InsetBtn", &ItemTipsPage::GemClick};
  Ui<Button> recyclePutInBtn{this, "Btns/PutInBtn", &ItemTipsPage::MoveToTarget};
  Ui<Button> recycleGetOutBtn{this, "Btns/TakeBackBtn", &ItemTipsPage::TakeBack};
  Ui<Button> getPathBtn{this, "Btns/GetPathBtn", &ItemTipsPage::ShowWays};
  Ui<Button> bindBtn{this, "Btns/BindBtn", &ItemTipsPage::Bind};
  Ui<Button> face2FaceBtn{this, "Btns/OfferBtn", &ItemTipsPage::Face2Face};
  Ui<Button> warehoursePutInBtn{this, "Btns/StoreBtn", &ItemTipsPage::Store};
  Ui<Button> warehourseGetOutBtn{this, "Btns/TakeOutBtn", &ItemTipsPage::Unstore};
  Ui<Button> medicineItemBtn{this, "Btns/TakeBtn", &ItemTipsPage::TakeMedicine};
  Ui<Button> medicineItemCancle{this, "Btns/CancelBtn", &ItemTipsPage::Cancel};
  Ui<Button> gemUnequip{this, "Btns/RemoveBtn", &ItemTipsPage::GemClick};
  Ui<Button> monthItemBtn{this, "Btns/SignInBtn", &ItemTipsPage::SignInLate};
  Ui<Button> pickItemBtn{this, "Btns/CollectBtn", &ItemTipsPage::Collect};
  Needs<ItemUseHelper> itemUseFunc{this};

  ItemTipsPageParam param;
  std::shared_ptr<BagCell> cell;
  bool hideOKBtn = false;
};
