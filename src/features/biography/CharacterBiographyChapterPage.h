/*
 * Declares the page that joins the book, its bookmarks, the episode rows and the star detail.
 * `param` holds what the page was opened with and the stars seen so far, while `selectChapterId`
 * follows the player's choice. The static members serve the tutorial, which reaches them without a
 * page at hand.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/biography/BiographyBook.h"
#include "features/biography/CharacterBiographyEpisodeInfo.h"
#include "features/copies/chapters/ChapterButton.h"
#include "features/heroes/bond/InteractionHeartCtrl.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCSailLogChapterInfo;
}

// A hero's biography: its chapters are the bookmarks of a book, and each episode is a fight for three stars.
class CharacterBiographyChapterPage : public QXPage {
 public:
  using Parameter = ChapterPageParam;
  static Parameter Sample();

  static const std::string& FirstEpisode() { return firstEpisode; }  // the name of its node, for the tutorial
  static void SetGuideMode(bool isGui) { isGuide = isGui; }  // the hero may stay ashore, until the page opens again

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  using Chapter = ChapterButton::Chapter;
  using Episode = CharacterBiographyEpisodeInfo::Episode;

  void InitChapterInfo();
  Routine OpenBook();
  void SCSailLogChapterInfoFunc(const msg::SCSailLogChapterInfo& reply);
  void ShowChapter(ChapterButton& button, const Chapter& chapter);
  // Takes the chapter by value: the routine waits a second, and a reference might not last that
  // long.
  Routine UnlockChapter(Chapter chapter);
  void OnSelectChapter(const Chapter& chapter);
  // Expects the chapter that is being left; the one to come must already be in `selectChapterId`.
  void TurnTo(int chapterId);
  // `isGetPicture` is true for a turn of the page: the stars are then lit at once and play no
  // effects.
  void RefreshEpisodeInfo(int chapterId, bool isGetPicture);

  void SetStarEffectState(const Chapter& chapter);
  void PlayedStarEffectState(int episodeId, int star);
  void OnOpenStarDetail(const Episode& episodeInfo);
  void OnClickCloseStarDetail() { starDetail.SetActive(false); }

  void OnFight(int episodeId, bool fullOfStars);
  void AskForHero(int episodeId, bool fullOfStars);
  Routine Send(int episodeId, bool fullOfStars);

  void DoCloseBookAnim() { Run(CloseBook()); }
  Routine CloseBook();
  void ShowBook(bool isShown);

  Ui<Node> book{this, "book"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroDesc{this, "heroDesc"};
  Ui<InteractionHeartCtrl> heart{this, "heart"};
  Ui<InfiniteList> chapters{this, "chapters"}, episodeGrid{this, "episodeGrid"};
  Ui<Node> starDetail{this, "starDetail"};
  UiList<StarConditionCell> stars{this, "stars", 3};
  Ui<Button> closeStarBtn{this, "closeStarBtn", &CharacterBiographyChapterPage::OnClickCloseStarDetail};
  Ui<Button> closeBtn{this, "closeBtn", &CharacterBiographyChapterPage::DoCloseBookAnim};
  Ui<BiographyBook> bookAspect{this, "bookAspect"};

  // Holds the id of the first episode last shown, and keeps its old value when a chapter has no
  // episodes.
  static inline std::string firstEpisode;
  static inline bool isGuide = false;
  // A working copy: changes last beyond this page only after SetParams. Its `selectChapterId`
  // names the chapter whose stars were last taken over.
  ChapterPageParam param;
  int selectChapterId = 0;
};
