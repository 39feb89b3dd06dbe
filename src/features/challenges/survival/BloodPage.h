/*
 * Declares the page that joins the chapter list, the chapter's detail and the fight. Events from
 * the network and from other pages enter through handlers bound in DoOpen, while the fight reports
 * back through a callback. The detail, the fight and the sign that all chapters are won take turns
 * on screen.
 */
#pragma once
#include "features/challenges/survival/BloodChapterDetail.h"
#include "features/challenges/survival/BloodChapterListview.h"
#include "features/challenges/survival/BloodFight.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"

// The survival challenge: its chapters on the left; on the right the chosen one, or the fight.
class BloodPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void Begin();
  void SCOpen();
  void ChangeChapter();
  void Fight_SC();
  void OneKeyFight_SC();
  void Play(const BloodFightAnimationDataSource& fight, bool isWon, Callback<void()> ended);
  void OnFightAnimationEnd();
  void OnOneKeyFightAnimationEnd();
  void ShowAwards(const ItemList& awards);
  // The common way back to the detail, after both kinds of fight and after news from the server.
  void ReturnToDetail();
  Routine AfterAwardPageIfAuto();
  Routine SlideIn();

  void OnClickClose();
  void OnClickReset();
  Routine Reset();

  Ui<BloodChapterListview> chapterListview{this, "chapterListview"};
  Ui<BloodChapterDetail> chapterDetail{this, "chapterDetail"};
  Ui<BloodFight> fightPnl{this, "fightPnl"};
  Ui<Node> allChapterFinish{this, "allChapterFinish"}, left{this, "left"}, right{this, "right"};
  // Shown during the automatic wait when there is no awards page.
  Ui<Node> autoAddHeroMask{this, "autoAddHeroMask"};
  Ui<Button> closeBtn{this, "closeBtn", &BloodPage::OnClickClose};
  Ui<Button> resetBtn{this, "resetBtn", &BloodPage::OnClickReset};
};
