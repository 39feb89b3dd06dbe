#pragma once
#include <set>

#include "data/LoginDataOf.h"
#include "features/collections/review/ReviewUnit.h"

struct PokedexReviewState {
  std::vector<msg::Ref<msg::CollectionChapterInfo>> collectionChapterInfo;
  std::vector<msg::Ref<msg::GetRedPointState>> allRedState;
  std::set<int> activatedChapters;

  // The bar that the worth of the collection fills.
  int barShowCurValue = 0, barShowTotalValue = 0;  // now, and what the next step takes
  int curBarId = 0, nextBarId = 1;                 // the step that was claimed last, and the next one
  bool isEnd = false;                              // there is none

  ReviewUnit unit;               // the hero or ship that is looked at
  int activeChapterId = 0;       // the chapter that was activated last
  bool isActiveChapter = false;  // it has yet to be celebrated
};

// The collection of heroes and ships, by chapter. Whoever owns all members of a chapter can activate it, and all that a
// member grows to can be claimed; both make the collection worth more.
class PokedexReviewData : public LoginDataOf<PokedexReviewState> {
 public:
  static PokedexReviewData& Instance() { return Data<PokedexReviewData>(); }

  // Of a chapter.
  static std::vector<int> MembersOf(int chapterId, int unitType);
  static bool IsOwned(int unitType, int id);
  bool IsActivated(int chapterId) const { return activatedChapters.contains(chapterId); }
  bool CheckIfCanActive(int chapterId) const;
  bool GetChapterRed(int chapterId) const {
    return GetChapterRed(chapterId, ReviewUnit::Hero) || GetChapterRed(chapterId, ReviewUnit::Ship);
  }
  bool GetChapterRed(int chapterId, int unitType) const;
  bool IsRed(int chapterId, int unitType, int id) const;
  bool CheckOverallRedState() const;

  void Look(int unitType, int id, int chapterId);  // at a hero or a ship: `unit` is theirs from now on
  void LookAgain() { unit.Refresh(claimed); }      // which may have grown

  void Listen() override;

 private:
  void Receive(const msg::SCGetCollectionInfo& reply);
  void Claim(const std::vector<int>& unitRows, int collectionValue);
  void GetBarShowValue();
  std::vector<int> ClaimedOf(const ReviewUnit& wanted) const;

  std::vector<int> claimed;  // of `unit`
};
