/*
 * Joins the panels, buttons and effect anchors of the match screen in one page. Buttons are bound
 * to their handlers where they are declared, while the handlers for match events are registered
 * when the page opens. Pages that should clear the board's panels are opened through Cover, and
 * SwitchCurPanel holds the rules for what may stay open together.
 */
#pragma once
#include "features/auto_chess/ACPlayerData.h"
#include "features/auto_chess/panels/ACChessInfoPanel.h"
#include "features/auto_chess/panels/groups/ACGroupPanel.h"
#include "features/auto_chess/panels/players/PlayerInfoListPanel.h"
#include "features/auto_chess/panels/players/PlayerInfoPanel.h"
#include "features/auto_chess/panels/players/ProfitDescPanel.h"
#include "features/auto_chess/panels/players/RoundStatePanel.h"
#include "features/auto_chess/panels/SampleBoard.h"
#include "features/auto_chess/panels/shop/ShipGridPanel.h"
#include "features/auto_chess/states/AutoChessModeState.h"
#include "ui/pages/QXPage.h"

// A forward declaration is enough, because this header only uses a pointer to it.
class GridUnit;

// What may lie over the board. Some leave no room for others.
enum class ACMainPagePanelType { None, Shop, ChessInfo, ProfitInfo, BuffInfo, PlayerListInfo, OtherCover };

// Lies over the field for the whole of a match: what the watched player has, what the shop offers, and who else plays.
class AutoChessMainPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:btn";  // what was folded out is folded again
  static void Sample() { LaySampleBoard(); }

  void DoOpen() override;
  void DoClose(bool immediately) override;
  void SwitchCurPanel(ACMainPagePanelType panel);

 private:
  using Self = AutoChessMainPage;
  void RegisterMsg();
  void Begin();

  void UpdatePlayerInfo(int64_t guid);
  void SwitchOnePlayer(int64_t guid);
  void RefreshGroupInfo();
  void OnStateToAdjust(msg::AutoChessStateType state);
  void OnStateUpdate(AutoChessModeState state);
  void OnRefreshUIHP(int64_t guid);
  // The area is not read: the shop's items, the fighter count and the groups are refreshed
  // whatever it says.
  void OnInBattleChessUpdate(GridType area);
  void SetShopPanelState(bool isOpen);
  void OnCheckChessInfo(int chessId);
  void OnSelectChess(GridUnit* cell);
  void OnIncomeMsg(const msg::SCAutoChessGoldIncome& income);
  void OnPlayerUIEffect(CommonEffectResId effect);
  void OnPlayEffectMeteor();
  void OnShipLvUp(bool isUpgrade);
  void OnMulityKill(const ACPlayerData& player);

  void ClickAddHero();
  void OnSellBtn();
  void ClickLevelUp();
  void ReturnOrLeave();
  // Starts the routine from a plain button handler. ReturnOrLeave ends up here too once the player
  // is out.
  void Exist() { Run(Leave()); }
  // Static, so the waiting routine holds no pointer to the page and does not depend on it staying
  // open.
  static Routine Leave();
  void ClickVoice();
  void ClickPlayerList() { Cover("AutoChessPlayerListPage"); }
  void ClickDesc() { Cover("Chess_ExplainPage"); }
  void OnClickFightRecordBtn() { Cover("ChessFightRecordPage"); }
  // Opened without Cover, so the panels over the board stay as they are.
  void OnClickProbability() { OpenPage("AutoChessProbability"); }
  // The parameter may be left out for pages that need none.
  void Cover(const std::string& page, Any param = {});

  Ui<PlayerInfoListPanel> playerListInfo{this, "playerListInfo"};
  Ui<PlayerInfoPanel> playerInfo{this, "playerInfo"};
  Ui<RoundStatePanel> stateInfo{this, "stateInfo"};
  Ui<ShipGridPanel> shopGridInfo{this, "shopGridInfo"};
  Ui<ACGroupPanel> groupInfo{this, "groupInfo"};
  Ui<ACChessInfoPanel> chessInfo{this, "chessInfo"};
  Ui<ProfitDescPanel> profitDescInfo{this, "profitDescInfo"};
  Ui<TweenerCtrl> tweeCtr{this, "tweeCtr"};
  // levelText carries the caption of the leave or return button, not a level. sellText carries the
  // price of the selected piece, such as "+3".
  Ui<Text> levelText{this, "levelText"}, sellText{this, "sellText"};
  Ui<Node> coinPos{this, "coinPos"}, uiEffectRoot{this, "uiEffectRoot"};
  // The first anchor gets an effect each time OnShipLvUp runs, the second only on an upgrade.
  Ui<Node> lvUpBtnTrans{this, "lvUpBtnTrans"}, lvUpHpTrans{this, "lvUpHpTrans"};

  Ui<Button> addHeroBtn{this, "addHeroBtn", &Self::ClickAddHero};
  Ui<Button> sellBtn{this, "sellBtn", &Self::OnSellBtn};
  Ui<Button> levelUpBtn{this, "levelUpBtn", &Self::ClickLevelUp};
  // Leads a living player back to their own field, whereas existBtn asks about quitting straight
  // away.
  Ui<Button> leaveBtn{this, "leaveBtn", &Self::ReturnOrLeave};
  Ui<Button> existBtn{this, "existBtn", &Self::Exist};
  Ui<Button> voiceBtn{this, "voiceBtn", &Self::ClickVoice};
  Ui<Button> playerListBtn{this, "playerListBtn", &Self::ClickPlayerList};
  Ui<Button> descBtn{this, "descBtn", &Self::ClickDesc};
  Ui<Button> fightRecordBtn{this, "fightRecordBtn", &Self::OnClickFightRecordBtn};
  Ui<Button> probabilityBtn{this, "probabilityBtn", &Self::OnClickProbability};
};
