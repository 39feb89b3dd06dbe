/*
 * Joins the tabs of the chapters to the page that shows the chosen one. A tab reports its chapter
 * through `choose`, the page stores it in curChapterId and redraws, and btnId says whether heroes
 * or ships are listed. The button handlers either redraw at once or start a routine that waits for
 * the server.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "features/collections/review/PokedexReviewData.h"
#include "features/collections/review/ReviewBar.h"
#include "features/collections/review/ShowItem.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/pages/QXPage.h"

struct TableIntimacyChapter;

// The tab of a chapter.
class PokedexReviewTab : public Component {
 public:
  void SetData(const TableIntimacyChapter& chapter);
  void RefreshTabRed();
  // The page calls this on every shown tab with the same id, so one goes on and the others go off.
  void RefreshTabState(int chosen) { card->SetQuiet(chosen == chapterID); }
  void RefreshTabSaoGuang(int activated) { saoguang->SetActive(activated == chapterID); }
  // The page sets this right after SetData; a tab is not usable before that.
  Callback<void(int chapterId)> choose;

 private:
  void OnClickTab(bool isOn) {
    // Going off must not count as a choice, or the tab being left would choose its own chapter
    // again.
    if (isOn) choose(chapterID);
  }

  Ui<Toggle> card{this, "card", &PokedexReviewTab::OnClickTab};
  Ui<Text> chapterName{this, "chapterName"};
  Ui<Node> redPoint{this, "redPoint"}, activeSymbol{this, "activeSymbol"};
  Ui<Node> saoguang{this, "saoguang"}, canActive{this, "canActive"};
  // Set by SetData, and needed by all the refresh methods, which look the chapter up by it.
  int chapterID = 0;
};

// The heroes and ships of these seas, chapter by chapter.
class PokedexReviewPage : public QXPage {
 public:
  void DoOpen() override;
  // Only asks; the redraw follows when the reply raises its event.
  void DoReturn() override { Ask(msg::CSGetCollectionInfo{}); }
  void DoReopen() override;
  void OnFrame() override;

 private:
  void RefreshTab();
  void RefreshPage();
  void RefreshContent(int chapterId);
  void RefreshCharaOrWarShip();
  void RefreshChapterContent();
  Routine OnActiveChapter(int chapterId);
  Routine ActivateChapter();
  Routine GetCollectionReward();

  void OnClickTypeBtn(int unitType);
  void OnClickHeroes(bool on) {
    // Going off is ignored, because the other toggle reports the new choice.
    if (on) OnClickTypeBtn(ReviewUnit::Hero);
  }
  void OnClickShips(bool on) {
    if (on) OnClickTypeBtn(ReviewUnit::Ship);
  }
  // Run starts the routine and the press returns at once; the rest happens as replies arrive.
  void OnClickActiveChapterBtn() { Run(ActivateChapter()); }
  void OnClickGetCollectionRewardBtn() { Run(GetCollectionReward()); }
  void ClickDetail();
  void ClickWenHao();
  void ClosePage();

  Cell<PokedexReviewTab> tabPrefab{this, "tabPrefab"};
  Ui<TextureKit> chapterShowImage{this, "chapterShowImage"};
  Ui<Text> contentName{this, "contentName"}, contentText{this, "contentText"}, contentNum{this, "contentNum"};
  Ui<Node> texiaoParent{this, "texiaoParent"};
  Ui<Button> activeBtn{this, "activeBtn", &PokedexReviewPage::OnClickActiveChapterBtn};
  Ui<Node> chapterCanActiveBtnRed{this, "chapterCanActiveBtnRed"};
  Ui<Node> characBtnRed{this, "characBtnRed"}, shipBtnRed{this, "shipBtnRed"};
  Ui<Toggle> heroes{this, "heroes", &PokedexReviewPage::OnClickHeroes};
  Ui<Toggle> ships{this, "ships", &PokedexReviewPage::OnClickShips};
  Ui<ScrollView> mapScroll{this, "mapScroll"};
  // Holds the members of the current chapter of one kind only, heroes or ships as btnId says.
  Cell<ShowItem> showPrefab{this, "showPrefab"};
  Ui<Node> mapFwd{this, "mapFwd"}, mapBack{this, "mapBack"};
  Ui<ReviewBar> bar{this, "bar"};
  Ui<Button> claimBtn{this, "claimBtn", &PokedexReviewPage::OnClickGetCollectionRewardBtn};
  Ui<Button> detailBtn{this, "detailBtn", &PokedexReviewPage::ClickDetail};
  Ui<Button> infoBtn{this, "infoBtn", &PokedexReviewPage::ClickWenHao};
  Ui<Button> closeBtn{this, "closeBtn", &PokedexReviewPage::ClosePage};

  int btnId = ReviewUnit::Hero;  // whom it shows of a chapter that has both
  // 0 until DoOpen picks the first chapter, and also if there are no chapters.
  int curChapterId = 0;
};
