#pragma once
#include "data/items/BagCell.h"
#include "engine/layout/Groups.h"
#include "engine/widgets/Choices.h"
#include "features/bag/GemPropInfoList.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/bag/ItemUseHelper.h"
#include "features/heroes/info/DetailPage.h"
#include "ui/icons/CommonIcon.h"
#include "ui/texts/TextKit.h"

namespace msg {
struct Hole;
}

// The buttons of the card, in the order of its outline.
enum ItemFunButtom {
  UseBtn = 1,
  AutoBtn,
  ComposeBtn,
  ConsignSaleBtn,
  BagRecycleBtn,
  AffirmBtn,
  GemInsetBtn,
  RecyclePutInBtn,
  RecycleGetOutBtn,
  GetPathBtn,
  BindBtn,
  Face2FaceBtn,
  WarehoursePutInBtn,
  WarehourseGetOutBtn,
  MedicineItemBtn,
  MedicineItemCancle,
  GemUnequip,
  MonthItemBtn,
  PickItemBtn
};

// The card of one item, currency or ship: what it is, how many there are, and what can be done with it. It is opened
// as a page, or another page holds one and feeds it by `DoOpenByResourcesLoad`.
// ItemTipsPage.cpp shows it, ItemTipsButtons.cpp chooses its buttons, ItemTipsActions.cpp has what they do.
class ItemTipsPage : public QXPage {
 public:
  int64_t playerGuid = 0;  // whom a medicine is for

  void OnCreate() override;
  static ItemTipsPageParam Sample();
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void NotifyCoverPageRemove() override;

  void DoOpenByResourcesLoad(ItemTipsPageParam value, bool hideBtn = false);
  void DoOpenByResourcesLoad(ItemTipsType tipsType, int itemId, int itemBaseType, bool hideBtn);
  void DoOpenByResourcesLoad(ItemTipsType tipsType, std::shared_ptr<BagCell> cell);
  void ShowMask() { mask->SetActive(true); }
  void HideMask() { mask->SetActive(false); }
  void SetGem_UI_Info(int gemId);  // in place of the description
  void SetTop_UI_Lock(bool locked) { lock->SetActive(locked); }
  static bool CheckHole(const std::vector<msg::Ref<msg::Hole>>& holes);  // whether any holds a gem

  void EventClick(int buttonNumber);
  void RecyclePutInClick() { EventClick(RecyclePutInBtn); }
  void GemUnEquip() { EventClick(GemUnequip); }
  void CloseCurPanel();  // unless the bag or the medicine page holds it

 private:
  // What a cell or the tables say.
  struct ItemInfoCheck {
    std::string name = {}, intro = {};
    int64_t num = 0;
    std::string_view frame = {}, getPathIndex = {};
    int itemSubType = 0;
  };
  struct MonthParams {
    int chosenday = 0, attribute = 0;
    int totalRepair = 0, totalFreeRepairTimes = 0;  // late sign-ins so far, and the free ones of them
    bool IsMissed() const { return attribute == 2; }
  };

  void Dismiss();
  void DismissIfEmpty();
  void TakeSubject();
  bool HasStack() const { return cellData && cellData->isFill; }
  bool ShowsStack() const;  // as it lies in its cell, not as the tables know it
  ItemInfoCheck FromCell() const;
  ItemInfoCheck FromTable() const;
  ItemInfoCheck OfItem() const;
  ItemInfoCheck OfEquipment() const;
  ItemInfoCheck OfCurrency() const;
  ItemInfoCheck OfShip() const;
  void ShowInfo(const ItemInfoCheck& info);
  void ShowIcon(bool isChip);
  void ShowLimits(const CellInfo* stack);
  void ShowRecyclePrice();
  static std::string Thousands(int64_t amount);

  using Buttons = std::vector<int>;
  Buttons ButtonsToShow() const;
  Buttons BagButtons() const;
  void ShowButtons(const Buttons& shown);

  void Consign();
  Routine Recycle();
  void GemClick();
  Routine Move(int targetBag);
  Routine BuyBack();
  void ShowWays();
  Routine Bind();
  void Store();
  Routine StoreElsewhere(int warehouse);
  Routine UseMedicine();
  Routine SignInLate();
  void Collect();

  Ui<Node> mask{this, "mask"}, lock{this, "lock"}, itemRoot{this, "itemRoot"};
  Ui<GroupSpriteKit> frame{this, "cardFrame"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> precious{this, "precious"};
  Ui<TextKit> preciousLabel{this, "preciousLabel"};
  Ui<Text> title{this, "title"}, count{this, "count"}, desc{this, "itemDesc"}, bagGetPath{this, "bagGetPath"};
  Ui<Text> useCd{this, "useCd"}, sellCd{this, "sellCd"}, minPrice{this, "minPrice"};
  Ui<Node> recycle{this, "recycle"};
  Ui<GroupSpriteKit> priceIcon{this, "priceIcon"};
  Ui<Text> price{this, "price"};
  Ui<GemPropInfoList> gems{this, "gemInfo"};
  Maybe<DetailPage> detailPage{this, "detailPage"};
  Choices<Button> buttons{this, "Btns", PickItemBtn, &ItemTipsPage::EventClick, 1};
  Needs<ItemUseHelper> itemUseFunc{this};

  ItemTipsPageParam param;
  std::shared_ptr<BagCell> cellData;
  HeldItem medicine;  // the same, wherever it is by the time that it is taken
  MonthParams monthParams;
  bool hideOKBtn = false;
  Running changingWarehouse;
};

namespace CommonMethod {
// Puts the card of an item, a currency or a piece of equipment below `trans`; heroes have none.
void ResourseLoadTip(const msg::ItemBase& item, Node& trans, bool showMask);
}
