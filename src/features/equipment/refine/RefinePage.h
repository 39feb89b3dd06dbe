#pragma once
#include "features/equipment/refine/ForgePiece.h"
#include "features/equipment/refine/RefineEquipBag.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/QXPage.h"

class RefineTabTemplete;

// The forge. Its tabs share a list of equipment, in which the player chooses what to work on, the piece that was chosen
// and the money bar; what each of them shows stands in ForgeTab.cpp. A tab asks the server by itself.
class RefinePage : public QXPage {
 public:
  using Parameter = RefinePageParam;

  void OnCreate() override;
  void DoOpen() override;
  void OnDisable() override { SetFightPowerShow(false); }
  void DoRefresh() override { SetFightPowerShow(true); }
  void DoReturn() override;
  void DoReopen() override;
  void DoClose(bool immediately) override;

  void OnTabClick(RefineTabType type);  // goes on with the piece that is shown
  void ShowList();                      // forgets it
  void OpenPiece(int64_t equipGuid);    // on the open tab

  RefineTabType TabType() const { return tabType; }
  int64_t Guid() const { return guid; }

  // For the tabs.
  void SetEquipInfo(int64_t equipGuid);
  std::shared_ptr<EquipData> UpdateOneEquip(const msg::Ref<msg::Item>& item);  // from a reply; none if that has none
  ForgePiece& Header() const { return *equipRoot; }
  RefineEquipBag& List() const { return *equipBag; }
  void SetMoneyShow(bool isGoldShow, bool isDiamondShow, bool reidentityItemShow, bool expandHoleItemShow);
  void UpdateMoney();
  void HoldBack(float seconds);  // no second request meanwhile
  void ShowChuiZiEffect(bool isShow) { ShowHammer(isShow, UIEffectResId::EffectId_RefineChuiZi); }
  void ShowChuiZiEffectShort(bool isShow) { ShowHammer(isShow, UIEffectResId::EffectId_RefineChuiZiShort); }

  // While it lives, only the open tab takes presses:
  //   const RefinePage::Lock lock(*page);
  class Lock {
   public:
    explicit Lock(RefinePage& page) : page(page) { page.SetMask(true); }
    Lock(const Lock&) = delete;
    ~Lock() {
      if (page) page->SetMask(false);
    }

   private:
    Handle<RefinePage> page;
  };

 private:
  void Begin();
  void HideTabs();
  RefineTabTemplete* GetRefineTab(RefineTabType type);
  void ShowHammer(bool isShow, int effectId);
  void SetMask(bool isOn);
  void LetGo() { cdMask.SetActive(false); }
  void SetFightPowerShow(bool isOpen);
  void OnClickPrevious() { OpenPiece(equipBag->Neighbour(guid, -1)); }
  void OnClickNext() { OpenPiece(equipBag->Neighbour(guid, 1)); }

  UiList<Toggle> toggleList{this, "toggleList", 14};
  Ui<RefineEquipBag> equipBag{this, "equipBag"};
  Ui<Node> workRoot{this, "workRoot"}, listBar{this, "listBar"}, tabRoot{this, "tabRoot"};
  Ui<ForgePiece> equipRoot{this, "equipRoot"};
  Ui<Button> equipListBtn{this, "equipListBtn", &RefinePage::ShowList};
  Ui<Button> leftArrow{this, "leftArrow", &RefinePage::OnClickPrevious};
  Ui<Button> rightArrow{this, "rightArrow", &RefinePage::OnClickNext};
  Ui<Text> goldNum{this, "goldNum"}, lockDiamondNum{this, "lockDiamondNum"};
  Ui<Text> reidentityItem{this, "reidentityItem"}, expandStoneNum{this, "expandStoneNum"};
  Ui<Node> cdMask{this, "cdMask"}, tabsMask{this, "tabsMask"}, pieceMask{this, "pieceMask"}, barMask{this, "barMask"};

  RefineTabType tabType = RefineTabType::Refine;
  int64_t guid = 0;  // of the piece that is shown, or 0
  bool isOpenFromFormation = false;
  std::map<RefineTabType, Handle<RefineTabTemplete>> tabDict;  // those that were made so far
  UIEffectManager::Effect chuiziEff;
};
