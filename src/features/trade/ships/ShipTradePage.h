#pragma once
#include "features/trade/ships/ShipTradeDetailPanel.h"
#include "ui/pages/QXPage.h"
#include "ui/progress/ProgressBar.h"

struct TableWorldMap;

// A region of the world and the voyage that is offered there.
class WorldMapItem : public Component {
 public:
  void SetMapData(const TableWorldMap& row, bool isUnlock);
  void SetTradeData(const ShipTradeData::Trade& trade);
  void Select(bool isSelect) { selectUI.SetActive(isSelect); }
  void MarkLeft(int tradeId) { goOutUI.SetActive(data && data->tradeId == tradeId); }
  void Arrive();  // a new offer
  bool CanGet() const;

  int mapId = -1;
  ShipTradeData::Trade data;
  Callback<void(WorldMapItem&)> onOpen;

 private:
  void ClickMap();

  Ui<Button> btn{this, "btn", &WorldMapItem::ClickMap};
  Ui<TextureKit> mapIcon{this, "mapIcon"}, icon{this, "icon"};
  Ui<Text> mapNameText{this, "mapNameText"}, qualityText{this, "qualityText"};
  Ui<Node> locked{this, "locked"}, offer{this, "offer"}, atSea{this, "atSea"}, isBack{this, "isBack"},
      done{this, "done"};
  Ui<Node> selectUI{this, "selectUI"}, goOutUI{this, "goOutUI"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
};

// The world as ships see it that carry goods: what is offered where, and who is under way.
class ShipTradePage : public QXPage {
 public:
  static constexpr auto Intended = "fight:itemClone";  // the list of voyages comes back at its tab
  static inline std::string GuideHookName;             // the region that a guide leads to
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;

 private:
  void Select(const WorldMapItem* chosen);
  Routine Fetch();
  void ShowTrades();
  Routine ShowNewTrades();
  void On_Refresh_MyStical_Trade();
  void ShowKnown(float part);
  void OnClickMapItem(WorldMapItem& item);
  void OnClickMysticalTradeBtn();
  void MyTradeBtn();
  void Introduction();
  void ExplainLevels();

  Ui<Text> toDayDoneNumText{this, "toDayDoneNumText"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<Node> maxFinishedTip{this, "maxFinishedTip"}, uiMask{this, "uiMask"};
  Cell<WorldMapItem> map{this, "map"};
  Ui<ProgressBar> curProgres{this, "curProgres"};
  std::optional<float> known;  // how full it is; none while the page opens
  Ui<Text> progressText{this, "progressText"};
  Ui<Button> mysticalBtn{this, "mysticalBtn", &ShipTradePage::OnClickMysticalTradeBtn};
  Ui<Button> myTradeBtn{this, "myTradeBtn", &ShipTradePage::MyTradeBtn};
  Ui<Button> levelsBtn{this, "levelsBtn", &ShipTradePage::ExplainLevels};
  Ui<Button> helpBtn{this, "helpBtn", &ShipTradePage::Introduction};
  std::vector<Handle<WorldMapItem>> maps;
};

struct ShipTradeQuickPageParams {
  ShipTradeData::Trade data;  // none: what only the well-informed are offered
};

// Slides in beside the map.
class ShipTradeQuickPage : public QXPage {
 public:
  using Parameter = ShipTradeQuickPageParams;
  static ShipTradeQuickPageParams Sample();
  void DoOpen() override;
  void DoReopen() override { ShowWanted(); }

 private:
  void ShowWanted();
  void ShowMystical();
  void ShowTrade(const ShipTradeData::Trade& trade);
  void UpdateTrade();
  void OnDetailBtn();
  void OnGetRewardBtn() { Run(GetReward()); }
  Routine GetReward();

  Ui<ShipTradeDetailPanel> detailPanel{this, "detailPanel"};
  Ui<Node> mysticalTrade{this, "mysticalTrade"}, FullDetails{this, "FullDetails"};
  Ui<Text> nameText{this, "nameText"}, tradeDescText{this, "tradeDescText"}, infoValDesc{this, "infoValDesc"};
  Ui<Image> progress{this, "progress"};
  Ui<Text> progressValue{this, "progressValue"};
  Ui<CommonIconCreateTools> mysticalRewards{this, "mysticalRewards"};
  Ui<Button> mysticalDetailBtn{this, "mysticalDetailBtn", &ShipTradeQuickPage::OnDetailBtn};
  Ui<Button> mysticalRewardBtn{this, "mysticalRewardBtn", &ShipTradeQuickPage::OnGetRewardBtn};
  ShipTradeData::Trade shown;
};
