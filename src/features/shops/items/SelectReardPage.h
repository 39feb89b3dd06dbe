#pragma once
#include "engine/widgets/Slider.h"
#include "features/bag/ItemUseHelper.h"
#include "ui/icons/CommonIcon.h"

// One of the things that a choice box may turn into.
class SelectItem : public Component {
 public:
  void SetData(const msg::Ref<msg::ItemBase>& itemBase, Callback<void(bool isOn)> onToggle);
  bool IsOn() const { return toggle->On(); }
  const msg::ItemBase& Data() const { return *data; }

 private:
  void ToggleSelect(bool isOn) { onToggle(isOn); }

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
  Ui<Node> specilTxt{this, "specilTxt"};  // a ship that the player has already
  Ui<Toggle> toggle{this, "toggle", &SelectItem::ToggleSelect};
  msg::Ref<msg::ItemBase> data;
  Callback<void(bool)> onToggle;
};

// Opens choice boxes of the bag: the player picks what comes out of them, and how many to open.
class SelectReardPage : public QXPage {
 public:
  using Parameter = SelectReardPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void CreateItem();
  void SetSelectItemNum(bool isSelect, const msg::ItemBase& reward);
  void OnSliderChanged(float value);
  void OnAddBtn() { SelectSlider->SetValue(SelectSlider->Value() + 1); }
  void OnMinusBtn() { SelectSlider->SetValue(SelectSlider->Value() - 1); }
  void Click() { Run(Confirm()); }
  Routine Confirm();
  bool NeedsShipConfirmation() const;
  void OnClickCancelBtn();
  SelectItem* Chosen() const;
  int Count() const { return static_cast<int>(SelectSlider->Value()); }

  Cell<SelectItem> cell{this, "cell"};
  Ui<Text> tip{this, "tip"}, selected{this, "selected"};
  Ui<Node> PickPropTip{this, "PickPropTip"}, ExchangeProp{this, "ExchangeProp"};
  Ui<TextureKit> CostIcon{this, "CostIcon"};
  Ui<Text> CostNumText{this, "CostNumText"}, LeftNumText{this, "LeftNumText"}, RightNumText{this, "RightNumText"};
  Ui<Slider> SelectSlider{this, "SelectSlider", &SelectReardPage::OnSliderChanged};
  Ui<Button> add{this, "add", &SelectReardPage::OnAddBtn}, minus{this, "minus", &SelectReardPage::OnMinusBtn};
  Ui<Button> SurBtn{this, "SurBtn", &SelectReardPage::Click};
  Ui<Button> NotAvailableBtn{this, "NotAvailableBtn"};
  Ui<Button> cancel{this, "cancel", &SelectReardPage::OnClickCancelBtn};

  SelectReardPageParam param;
  std::optional<int> m_CurSelectItemID;
  int64_t perNum = 0;  // of the chosen reward, out of one box
};
