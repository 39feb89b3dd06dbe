/*
 * Lets the player choose one reward of a choice box and how many boxes to open. DoOpen reads the
 * param, sets the slider's range and builds the rows; a row's toggle leads to SetSelectItemNum,
 * which switches between the empty and the chosen state. The slider leads to OnSliderChanged, and
 * the opener hears of the choice through OnSelectNumChange. Confirm closes the page and hands the
 * chosen positions and the count to the opener's callback.
 */
#include "features/shops/items/SelectReardPage.h"

#include "data/items/BagData.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "queries/TableEquipmentBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<SelectItem> selectItemEntry{"SelectItem"};
static PageClass<SelectReardPage> selectReardPageEntry{"ExchangeItemPage", PopUp};

static std::string NameOfReward(const msg::ItemBase& reward) {
  // An id of 0 stands for something named by its type alone: type 3 looks up "itemBaseCoinType3".
  if (reward.id == 0) return T(fmt::format("itemBaseCoinType{}", int{reward.type}));
  return CommonMethod::GetItemBaseNameNew(reward.id, reward.type);
}

void SelectItem::SetData(const msg::Ref<msg::ItemBase>& itemBase, Callback<void(bool)> heard) {
  data = itemBase;
  // Dropped before the toggle is reset, so a row used again can't report for the reward it had
  // before.
  onToggle = nullptr;
  toggle->SetQuiet(false);
  onToggle = std::move(heard);
  icon->Refresh(*data, data->num, false);
  itemName = NameOfReward(*data);
  specilTxt.SetActive(Account().isClassicServer && Role().CheckIsShipAndHave(data->id));
}

SelectReardPageParam SelectReardPage::Sample() {
  for (const auto& cell : Bag().GetNormalItemList()) {
    const auto* row = cell->isFill ? TableItemBlo::GetTableItem(cell->cellInfo->itemId) : nullptr;
    if (row && row->extendParams.contains(':')) return {.bagCell = cell};
  }
  return {};
}

void SelectReardPage::DoOpen() {
  QXPage::DoOpen();
  param = Param<SelectReardPageParam>();
  const int have = param.bagCell ? std::max(param.bagCell->Count, 1) : 1;
  SelectSlider->SetMin(1);
  SelectSlider->SetMax(static_cast<float>(have));
  SelectSlider->SetValue(1);
  LeftNumText = 1;
  RightNumText = have;
  CreateItem();
  // Begins with nothing chosen and tells the opener so; param must have been read by now, as its
  // callback is called.
  SetSelectItemNum(false, {});
}

// "1:1001,20001,2;1001,20002,5": how many may be picked, and of what.
void SelectReardPage::CreateItem() {
  const auto* row =
      param.bagCell && param.bagCell->isFill ? TableItemBlo::GetTableItem(param.bagCell->cellInfo->itemId) : nullptr;
  const auto parts = text::Split(row ? row->extendParams : std::string_view(), ":");
  if (parts.size() < 2) Log::Error("SelectReardPage.SetSelectItemNum数据异常！str:{}", text::Join(parts, ":"));
  // For the text above, the part behind the colon gives two rewards, "1001,20001,2" and
  // "1001,20002,5", and so two rows.
  cell.Show(CommonMethod::ParseItemBase(parts.size() < 2 ? "" : parts[1]),
            [this](SelectItem& item, const auto& reward) {
              item.SetData(reward, [this, reward](bool isOn) { SetSelectItemNum(isOn, *reward); });
            });
}

SelectItem* SelectReardPage::Chosen() const {
  for (SelectItem* item : cell.Shown()) {
    if (item->IsOn()) return item;
  }
  return nullptr;
}

void SelectReardPage::SetSelectItemNum(bool isSelect, const msg::ItemBase& reward) {
  PickPropTip.SetActive(!isSelect);
  NotAvailableBtn.SetActive(!isSelect);
  ExchangeProp.SetActive(isSelect);
  SurBtn.SetActive(isSelect);
  m_CurSelectItemID.reset();
  if (!isSelect) return param.OnSelectNumChange(0, 0);
  m_CurSelectItemID = reward.id;
  perNum = reward.num;
  const IconParseInfo look = CommonMethod::IconParse(reward.id, reward.type);
  ShowPicture(*CostIcon, look.type, look.iconName);
  // The slider hasn't moved, so its handler is called by hand to draw the cost and tell the opener
  // about the new reward.
  OnSliderChanged(SelectSlider->Value());
}

void SelectReardPage::OnSliderChanged(float) {
  const int count = Count();
  selected = count;
  tip = T("ExchangeItemPage_CostText", count);
  // Three boxes at 5 each read "*15".
  CostNumText = fmt::format("*{}", perNum * count);
  if (m_CurSelectItemID) param.OnSelectNumChange(*m_CurSelectItemID, count);
}

// A ship that the player has already, or more than one of a kind, would be wasted.
bool SelectReardPage::NeedsShipConfirmation() const {
  const SelectItem* chosen = Chosen();
  if (!chosen || !Account().isClassicServer) return false;
  const int id = chosen->Data().id;
  // With a ship not yet owned, one box passes without a question and two ask; a ship already owned
  // asks even for one.
  return Role().CheckIsShipAndHave(id) || (Role().CheckIsShipItem(id) && Count() > 1);
}

Routine SelectReardPage::Confirm() {
  if (NeedsShipConfirmation() &&
      !co_await ::Confirm(
          {.title = T("ShipConfirmTitle"), .content = T("ShipConfirmContent"), .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  std::vector<std::string> indexes;
  // Positions in the list are handed on, not item ids: the second row gives "1".
  for (size_t i = 0; i < cell.Shown().size(); ++i) {
    if (cell.Shown()[i]->IsOn()) indexes.push_back(fmt::to_string(i));
  }
  // Taken before Close, so that what follows doesn't depend on the closed page.
  const auto chosen = param.callback;
  const int count = Count();
  Close();
  chosen(indexes, count);
}

void SelectReardPage::OnClickCancelBtn() {
  param.OnSelectNumChange(0, 0);
  Close();
}
