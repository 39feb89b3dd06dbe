/*
 * Binds the widgets around a war chess board to the handlers that keep them in step with the game.
 * Work that has to wait for an answer is a Routine with a small starter method for its button; the
 * rest is done in the handler itself. Events of the board come in through private handlers, while
 * the drag methods are open to the code that follows the pointer. The string given to each Ui
 * member is the name it is bound under, so odd spellings have to be kept on both sides.
 */
#pragma once
#include "features/war_chess/operation/WarChessPkContent.h"
#include "features/war_chess/operation/WCSkillCtrl.h"
#include "features/war_chess/pages/heroes/WCHeroDictPageHeroInfoPanel.h"
#include "features/war_chess/pages/team/WCHeroSelectPanel.h"
#include "framework/effects/EffectInPlace.h"
#include "ui/effects/UIEffect.h"
#include "ui/pages/QXPage.h"

class WCUnitGrid;

// All around the board of a copy: first the heroes who may take the field, then the rounds and what a piece can do.
class WarChessMainPage : public QXPage {
 public:
  void DoOpen() override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;

  // A hero who is dragged over the board; the last answers whether they were dropped out of the team.
  void OnBeginDragSceneActor(int heroId);
  // Only moves the icon; OnBeginDragSceneActor must have shown it and chosen its picture before.
  void OnDragSceneActor(const PointerEvent& event);
  bool OnEndDragSceneActor(const PointerEvent& event);
  // The page calls this itself too: on opening, when a battle begins, when a round changes during
  // the fight and before a fight is shown.
  void HideHeroInfoPanel() { heroInfoPanel.SetActive(false); }

 private:
  using Team = std::vector<msg::Ref<msg::WarChessHeroGrid>>;
  // Takes no argument and reads the turn from the shared state, so DoOpen can call it for the
  // first filling as well.
  void OnRoundChanged();
  void SetFightContent();
  void OnTeamMemberCountChanged();
  void SpawnParticles();
  void ClearParticles();

  // The team is ready.
  static Team InitHerosReadyToFight();
  // A button takes a method that returns nothing, so the coroutine is started through Run.
  void OnClickBeginBattle() { Run(BeginBattle()); }
  Routine BeginBattle();
  void OnClickSkipButton() { Run(SkipChapter()); }
  // Static because it touches no widget of the page: the copy, the tables and the item count are
  // enough.
  static Routine SkipChapter();

  // The player's round.
  void OnGridClick(WCUnitGrid* grid);
  void ShowGridInfo(const WCUnitGrid& grid);
  void OnClickSkillGrid(WCUnitGrid* grid);
  void BeginNormalAttack();
  void OnClickRoundEnd() { Run(EndRound()); }
  Routine EndRound();

  // What is being shown.
  void OnWCReleaseSkill(const msg::SCWarChessOperateChess& operated, int mapId, Vec3 place);
  void OnWCAIReleaseSkill(const msg::SCWarChessOperateChess& operated);
  void OnSinglePKReady(const std::vector<int64_t>& unitIds);
  void OnSinglePKEnd(bool isSinglePk);
  void OpenHeroDescPanel(const WCHeroParam& param);

  void SetupAccelerateIcon();
  void ShowSpeed();
  void OnClickAccelerateButton();
  void OnClickDangerousArea();
  // The node's own state is what gets flipped, so there is no separate flag that could disagree
  // with it.
  void OnActorType() { actorTypePanel.SetActive(!actorTypePanel->Active()); }
  void LeaveCopy() { Run(Quit()); }
  Routine Quit();
  void OnClickSetting() { OpenPage("WCSettingPage"); }
  void OnClickExplain();
  void OnClickWinCondition();
  void OnClickFormation() { OpenPage("WarChessFightFormationPage"); }

  using Self = WarChessMainPage;
  // One of these is on according to the ready state, but fightStage is also off while a fight is
  // being shown.
  Ui<Node> preparationStage{this, "preparationStage"}, fightStage{this, "fightStage"};
  Ui<Node> prepareContent{this, "prepareContent"}, fightContent{this, "fightContent"};
  Ui<Node> bottomContent{this, "bottomContent"};
  Ui<Text> round{this, "round"}, inTeamMemberCountText{this, "inTeamMemberCountText"};
  Ui<Node> enemyRoundText{this, "enemyRoundText"}, playerRoundText{this, "playerRoundText"};

  // The strip comes with the first click on a grid; the description inside the click's answer
  // depends on whether that grid has a buff row.
  Ui<Node> strip{this, "strip"}, gridDescObj{this, "gridDescObj"};
  Ui<GroupSpriteKit> gridIcon{this, "gridIcon"};
  Ui<Text> gridName{this, "gridName"}, gridDesc{this, "gridDesc"};

  Ui<WarChessPkContent> normalAttackContent{this, "normalAttackContent"};
  Ui<WCSkillCtrl> skillCtrl{this, "skillCtrl"};
  Ui<WCHeroSelectPanel> heorSelectPanel{this, "heorSelectPanel"};
  Ui<WCHeroDictPageHeroInfoPanel> heroInfoPanel{this, "heroInfoPanel"};
  Ui<TextureKit> dragIcon{this, "dragIcon"};
  // Only its rectangle matters: OnEndDragSceneActor tests the point of release against it.
  Ui<Rect> substitudeArea{this, "substitudeArea"};
  Ui<Node> actorTypePanel{this, "actorTypePanel"};
  Ui<Node> prepareParticleRoot{this, "prepareParticleRoot"}, outParticleRoot{this, "outParticleRoot"};

  Ui<Button> beginBtn{this, "beginBtn", &Self::OnClickBeginBattle};
  Ui<Button> formationBtn{this, "formationBtn", &Self::OnClickFormation};
  Ui<Button> skipButton{this, "skipButton", &Self::OnClickSkipButton};
  Ui<Button> roundEndBtn{this, "roundEndBtn", &Self::OnClickRoundEnd};
  Ui<Button> accelerateBtn{this, "accelerateBtn", &Self::OnClickAccelerateButton};
  Ui<Button> dangerBtn{this, "dangerBtn", &Self::OnClickDangerousArea};
  Ui<Button> actorTypeBtn{this, "actorTypeBtn", &Self::OnActorType};
  Ui<Button> winConditionBtn{this, "winConditionBtn", &Self::OnClickWinCondition};
  Ui<Button> explainBtn{this, "explainBtn", &Self::OnClickExplain};
  Ui<Button> settingBtn{this, "settingBtn", &Self::OnClickSetting};
  Ui<Button> quitBtn{this, "quitBtn", &Self::LeaveCopy};

  // Kept as members so that ClearParticles can end them while the page is still open. They are
  // empty if the page was opened after the preparation.
  EffectInPlace<UIEffect> outParticle, prepareParticle;
  bool isShowingGridInfo = false;  // since the page was opened
};
